// Shorts, socks, long sleeves and trousers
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
#include "figurecloth.glsl"

void MAIN()
{
    vec3 r = rest, view = normalize(CAMERA_POSITION - place);
    float far = distance(CAMERA_POSITION, place), side = abs(r.x);
    vec3 c = linearOf(first.rgb), other = linearOf(second.rgb);
    if (r.y < 0.47 && r.y > 0.428 && side < 0.25) c = mix(c, other, 0.85); // the top of a sock
    if (r.y > 0.55 && r.y < 0.90 && side > 0.150 && side < 0.25 && abs(r.z + 0.005) < 0.018) c = mix(c, other, 0.85); // stripe of the shorts
    c *= 1.0 + 0.05 * sin(r.y * 900.0) * clamp(1.0 - far * 0.05, 0.0, 1.0);
    vec3 n = folded(normalize(normal), r, clamp(0.75 - far * 0.015, 0.0, 1.0) * step(0.47, r.y));
    FRAGCOLOR = vec4(tone(haze(litCloth(c, n, view, made.x, made.w, 0.03), far)), 1.0);
}
