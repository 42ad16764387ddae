// Hair and beards, with strands; their edge thins out into the skin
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
    vec3 r = rest, view = normalize(CAMERA_POSITION - place);
    float far = distance(CAMERA_POSITION, place), near = clamp(1.5 - far * 0.07, 0.0, 1.0);
    float wave = 6.0 * sin(r.y * 47.0 + r.z * 29.0) + 5.0 * sin(r.z * 61.0 - r.x * 43.0 + 1.0) + 3.0 * sin(r.y * 131.0 + r.x * 97.0);
    float strand = sin(r.x * 620.0 + r.z * 170.0 + wave) * 0.55 + sin(r.x * 1130.0 - r.z * 410.0 + r.y * 150.0 + 1.7 * wave) * 0.45;
    strand *= clamp(0.0022 / max(fwidth(r.x) + fwidth(r.z), 0.0004), 0.0, 1.0) * near;
    vec3 hair = hairOf(first.rgb), skin = skinOf(second.rgb);
    float edge = smoothstep(0.15, 0.95, made.y + 0.35 * strand);
    vec3 c = mix(mix(skin, hair, 0.62), hair * (0.86 + 0.34 * strand), edge);
    vec3 n = normalize(normalize(normal) + vec3(0.24 * strand, 0.0, 0.18 * strand));
    vec3 along = normalize(vec3(0.0, 1.0, 0.15) - n * dot(vec3(0.0, 1.0, 0.15), n));
    float t = dot(along, normalize(view + sunDirection)), shine = pow(max(1.0 - t * t, 0.0), 20.0) * 0.55 * edge;
    float sky = made.x * (0.50 + 0.50 * made.y);
    vec3 o = litCloth(c, n, view, sky, made.w, 0.0) + (c * 1.2 + 0.008) * shine * sunLight * made.w * sky;
    FRAGCOLOR = vec4(tone(haze(o, far)), 1.0);
}
