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
    if (flesh > 0.7 && flesh < 0.9 && r.z > 0.04 && r.y < 1.735) { // eyes, brows and mouth, as far as one sees them
        float eyes = exp(-pow((side - 0.032) / 0.013, 2.0) - pow((r.y - 1.702) / 0.0060, 2.0));
        float brows = exp(-pow((side - 0.032) / 0.017, 2.0) - pow((r.y - 1.720) / 0.0045, 2.0));
        float lips = exp(-pow(side / 0.020, 2.0) - pow((r.y - 1.637) / 0.0055, 2.0));
        c *= 1.0 - 0.75 * eyes - 0.55 * brows - vec3(0.30, 0.55, 0.50) * lips;
    }
    if (colour.a > 0.5) {
        c = pattern(r, c, linearOf(other), floor(made.z + 0.5), sleeve, arm);
        if (r.z < 0.0 && !sleeve) c = mix(c, linearOf(ink), lookUp(numberAt(r, made.y), r, 0.0).a);
    }
    vec3 light = keyLight(n) * made.w * mix(1.0, made.x, 0.5) + skyLightOn(n) * made.x;
    FRAGCOLOR = vec4(tone(haze(c * light, distance(CAMERA_POSITION, place))), 1.0);
}
