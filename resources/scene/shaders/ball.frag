// A football of twelve dark and twenty white panels, or orange ones in the snow; the German league's has red ones
// with a golden rim
VARYING vec3 place;
VARYING vec3 normal;
VARYING vec3 rest;

#include "light.glsl"

void MAIN()
{
    vec3 p = normalize(rest), a = abs(p), n = normalize(normal), view = normalize(CAMERA_POSITION - place);
    float five = max(max(dot(a, vec3(0.0, 0.52573, 0.85065)), dot(a, vec3(0.52573, 0.85065, 0.0))), dot(a, vec3(0.85065, 0.0, 0.52573)));
    vec4 six = vec4(dot(a, vec3(0.57735)), dot(a, vec3(0.0, 0.93417, 0.35682)), dot(a, vec3(0.35682, 0.0, 0.93417)), dot(a, vec3(0.93417, 0.35682, 0.0)));
    float most = max(max(six.x, six.y), max(six.z, six.w));
    vec4 rest4 = mix(six, vec4(-1.0), step(vec4(most - 0.00001), six));
    float next = max(max(rest4.x, rest4.y), max(rest4.z, rest4.w)), wide = fwidth(five) + 0.004;
    float seam = 1.0 - smoothstep(0.004, 0.010 + wide, most - next);
    vec3 c = mix(mix(vec3(0.78, 0.79, 0.78), vec3(0.95, 0.17, 0.01), orange), vec3(0.22), seam * 0.7 * clamp(0.03 / wide, 0.0, 1.0));
    c = mix(c, vec3(0.025, 0.030, 0.050), smoothstep(0.935 - wide, 0.935 + wide, five));
    float rim = smoothstep(0.900 - wide, 0.900 + wide, five) * (1.0 - smoothstep(0.935 - wide, 0.935 + wide, five));
    c = mix(c, mix(vec3(0.62, 0.025, 0.03), vec3(0.80, 0.50, 0.06), rim), festive * smoothstep(0.900 - wide, 0.900 + wide, five));
    vec3 light = keyLight(n) + skyLightOn(n) * mix(0.6, 1.0, clamp(n.y * 0.5 + 0.6, 0.0, 1.0));
    float shine = pow(max(dot(n, normalize(view + sunDirection)), 0.0), 30.0) * 0.18;
    FRAGCOLOR = vec4(tone(haze(c * light + sunLight * shine, distance(CAMERA_POSITION, place))), 1.0);
}
