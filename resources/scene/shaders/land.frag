// What lies on the ground, with its shadows and pools of light
VARYING vec3 shown;
VARYING vec2 at;
VARYING float far;
void MAIN() { FRAGCOLOR = vec4(mix(shown * texture(shade, at).rgb * 2.0, air, far), 1.0); }
