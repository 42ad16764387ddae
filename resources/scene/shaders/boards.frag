VARYING vec2 at;
VARYING vec2 lit;
void MAIN() { FRAGCOLOR = vec4(mix(texture(words, at).rgb * lit.x, air, lit.y), 1.0); }
