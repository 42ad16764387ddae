// Shows a picture as it is: its light is already in it
VARYING vec2 at;

void MAIN() { FRAGCOLOR = vec4(texture(picture, vec2(at.x, 1.0 - at.y)).rgb, 1.0); }
