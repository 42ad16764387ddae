VARYING vec3 shown;
VARYING vec2 at;
void MAIN() { FRAGCOLOR = vec4(shown * texture(grain, at).r * 1.15, 1.0); }
