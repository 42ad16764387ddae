VARYING vec3 shown;
void MAIN() { FRAGCOLOR = vec4(shown, 1.0); }
