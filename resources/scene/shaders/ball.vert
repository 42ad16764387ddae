VARYING vec3 place;
VARYING vec3 normal;
VARYING vec3 rest;

void MAIN()
{
    rest = normalize(VERTEX);
    normal = normalize(NORMAL_MATRIX * NORMAL);
    place = (MODEL_MATRIX * vec4(VERTEX, 1.0)).xyz;
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
