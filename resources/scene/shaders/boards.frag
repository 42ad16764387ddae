VARYING vec2 at;
VARYING float far;
void MAIN() { FRAGCOLOR = vec4(mix(texture(words, at).rgb * glow, air, far), 1.0); }
