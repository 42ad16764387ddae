// The circle round a player's feet
VARYING vec2 at;
VARYING vec3 colour;
VARYING float seen; // close by, one knows who it is

void MAIN()
{
    at = VERTEX.xy;
    colour = INSTANCE_COLOR.rgb;
    vec3 place = INSTANCE_DATA.xyz + vec3(VERTEX.x, 0.0, -VERTEX.y) * 0.0100;
    seen = smoothstep(14.0, 26.0, distance(CAMERA_POSITION, place));
    POSITION = VIEWPROJECTION_MATRIX * vec4(place.x, 0.018, place.z, 1.0);
}
