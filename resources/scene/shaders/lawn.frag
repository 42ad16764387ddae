// The grass before a camera that stands low: blades where the baked picture has no points left
VARYING vec2 at;
VARYING vec3 place;

#include "blades.glsl"

void MAIN() { FRAGCOLOR = vec4(texture(pitch, at, -0.55).rgb * grown(place), 1.0); }
