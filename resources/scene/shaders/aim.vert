VARYING vec2 at;

void MAIN()
{
    at = VERTEX.xy / 50.0;
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
    POSITION.z = 0.0; // before everybody
}
