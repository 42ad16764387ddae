// Cards, flags and cups: the colour comes with the vertices; its alpha tells how much the wind moves them
VARYING vec3 place;
VARYING vec3 normal;
VARYING vec3 colour;

void MAIN()
{
    vec3 p = VERTEX;
    p.z += COLOR.a * 0.05 * sin(seconds * 9.0 + p.x * 14.0 + p.y * 5.0);
    colour = COLOR.rgb;
    normal = normalize(NORMAL_MATRIX * NORMAL);
    place = (MODEL_MATRIX * vec4(p, 1.0)).xyz;
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(p, 1.0);
}
