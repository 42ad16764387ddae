// A whole person some way off
VARYING vec3 rest;
VARYING vec3 place;
VARYING vec3 normal;
VARYING vec4 made;
VARYING vec4 colour;
VARYING vec3 other;
VARYING vec3 ink;
VARYING float flesh;

#include "light.glsl"
#include "figurelight.glsl"
#include "figureprints.glsl"

void MAIN()
{
    vec3 r = rest, n = normalize(normal), view = normalize(CAMERA_POSITION - place);
    float side = abs(r.x), arm = (side - 0.178) * 0.5736 - (r.y - 1.435) * 0.8192;
    bool sleeve = side > 0.20 && arm > 0.05;
    vec3 c = linearOf(colour.rgb);
    if (flesh > 2.5) c = r.y > 0.428 ? linearOf(other) : c;
    else if (flesh > 0.5) c = flesh > 1.5 ? hairOf(colour.rgb) : skinOf(colour.rgb);
    if (colour.a > 0.5) {
        c = pattern(r, c, linearOf(other), floor(made.z + 0.5), sleeve, arm);
        if (r.z < 0.0 && !sleeve) c = mix(c, linearOf(ink), numberAt(made.y, vec2(0.5 - r.x / 0.25, (1.345 - r.y) / 0.235)));
    }
    vec3 light = keyLight(n) * made.w * mix(1.0, made.x, 0.5) + skyLightOn(n) * made.x;
    FRAGCOLOR = vec4(tone(haze(c * light, distance(CAMERA_POSITION, place))), 1.0);
}
