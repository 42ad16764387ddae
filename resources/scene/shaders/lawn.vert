VARYING vec2 at;
VARYING vec3 place;

void MAIN()
{
    place = VERTEX;
    at = VERTEX.xz / vec2(130.0, 104.0) + 0.5;
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
