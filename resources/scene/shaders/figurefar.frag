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

// Dark in its middle, soft at its edge
float spot(vec2 at, vec2 middle, vec2 size)
{
    vec2 off = (at - middle) / size;
    float near = max(1.0 - 0.25 * dot(off, off), 0.0);
    return near * near * near * near;
}

void MAIN()
{
    vec3 r = rest, n = normalize(normal), view = normalize(CAMERA_POSITION - place);
    float side = abs(r.x), arm = (side - 0.178) * 0.5736 - (r.y - 1.435) * 0.8192;
    bool sleeve = side > 0.20 && arm > 0.05;
    vec3 c = linearOf(colour.rgb);
    if (flesh > 2.5) c = r.y > 0.428 ? linearOf(other) : c;
    else if (flesh > 0.5) c = flesh > 1.5 ? hairOf(colour.rgb) : skinOf(colour.rgb);
    bool isHead = flesh > 0.7 && flesh < 0.9;
    if (isHead) c = mix(c, hairOf(other), made.z);
    if (isHead && r.z > 0.04 && r.y < 1.735) { // eyes, brows and mouth, as far as one sees them
        vec2 at = vec2(side, r.y);
        float eyes = spot(at, vec2(0.032, 1.702), vec2(0.013, 0.0060));
        float brows = spot(at, vec2(0.032, 1.720), vec2(0.017, 0.0045));
        float lips = spot(at, vec2(0.0, 1.637), vec2(0.020, 0.0055));
        c *= 1.0 - 0.75 * eyes - 0.55 * brows - vec3(0.30, 0.55, 0.50) * lips;
    }
    if (colour.a > 0.5) {
        c = pattern(r, c, linearOf(other), floor(made.z + 0.5), sleeve, arm);
        if (r.z < 0.0 && !sleeve) c = mix(c, linearOf(ink), lookUp(numberAt(r, made.y), r).a);
    }
    vec3 light = keyLight(n) * made.w * mix(1.0, made.x, 0.5) + skyLightOn(n) * made.x;
    FRAGCOLOR = vec4(tone(haze(c * light, distance(CAMERA_POSITION, place))), 1.0);
}
