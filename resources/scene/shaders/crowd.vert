// A card for two neighbours. It turns to the camera, takes up the mood of its side in its own time, and bobs.
#include "light.glsl"
VARYING vec2 at;
VARYING vec2 lit; // brightness, share of haze
void MAIN()
{
    vec3 feet = VERTEX;
    vec3 view = CAMERA_POSITION - feet;
    vec2 across = normalize(vec2(view.z, -view.x));
    float own = fract(COLOR.g * 7.31 + COLOR.b * 3.17);
    // mood: pose, the one before, seconds since, excitement
    float pose = mood.z > COLOR.b * 1.3 ? mood.x : mood.y;
    if (own > 0.86) pose = pose > 2.5 ? 2.0 : pose > 0.5 ? 3.0 - pose : pose; // some always do otherwise
    float leap = pose > 2.5 ? 0.30 : pose > 1.5 ? 0.05 : 0.012;
    float beat = crowdTime * (pose > 2.5 ? 7.0 + 2.5 * COLOR.g : 1.6 + COLOR.g) + COLOR.g * 40.0 + COLOR.b * 17.0;
    feet.y += leap * mood.w * max(0.0, sin(beat)) * step(0.25, own);
    feet.xz += across * (NORMAL.x * 1.25);
    float high = pose == 1.0 ? 0.66 : pose == 3.0 ? 1.0 : 0.88; // of the card: empty points above a head cost as much as the head
    feet.y += NORMAL.y * 2.25 * high;
    float cell = floor(COLOR.g * 23.99);
    float flip = COLOR.b > 0.5 ? 0.5 + NORMAL.x : 0.5 - NORMAL.x;
    at = vec2((cell + mix(0.02, 0.98, flip)) / 24.0, (pose + 1.0 - mix(0.01, 0.99, NORMAL.y * high)) / 4.0);
    lit = vec2(COLOR.r * (0.82 + 0.30 * own), 1.0 - exp(-length(view) * hazeLight.a));
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(feet, 1.0);
}
