// Arms and legs; the gloves of keepers
VARYING vec3 rest;
VARYING vec3 restNormal;
VARYING vec3 place;
VARYING vec3 normal;
VARYING vec4 made;
VARYING vec4 first;
VARYING vec4 second;
VARYING vec4 third;

#include "light.glsl"
#include "figurelight.glsl"

void MAIN()
{
    vec3 r = rest, n = normalize(normal), view = normalize(CAMERA_POSITION - place);
    float far = distance(CAMERA_POSITION, place), arm = (abs(r.x) - 0.178) * 0.5736 - (r.y - 1.435) * 0.8192;
    if (first.w > 0.5 && abs(r.x) > 0.2 && r.y > 0.75 && arm > 0.02 && arm < 0.49) discard; // under long sleeves
    vec3 skin = skinOf(first.rgb);
    float blotch = sin(r.x * 90.0 + 3.0 * sin(r.y * 60.0)) * sin(r.y * 80.0 + 2.0 * sin(r.z * 90.0));
    vec3 c = skin * (1.0 + 0.04 * blotch);
    float knuckles = smoothstep(0.60, 0.66, arm) * step(0.20, abs(r.x));
    c = mix(c, c * vec3(1.05, 0.84, 0.78), knuckles * 0.6);
    float knee = exp(-pow((r.y - 0.505) / 0.035, 2.0)) * step(abs(r.x), 0.25) * step(0.0, r.z);
    c = mix(c, c * vec3(1.03, 0.86, 0.80), knee * 0.7);
    vec3 o = litSkin(c, n, view, made.x, made.w, 0.045);
    if (first.w > 1.5 && arm > 0.50 && abs(r.x) > 0.2) { // 2: gloves
        vec3 glove = arm < 0.555 ? linearOf(second.rgb) * 0.7 : restNormal.x * sign(r.x) > 0.1 ? vec3(0.80, 0.82, 0.80) : vec3(0.10, 0.11, 0.13);
        o = litCloth(glove, n, view, made.x, made.w, 0.04);
    }
    FRAGCOLOR = vec4(tone(haze(o, far)), 1.0);
}
