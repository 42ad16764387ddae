VARYING vec2 at;
void MAIN() { FRAGCOLOR = vec4(texture(pitch, at, -0.55).rgb, 1.0); }
