// The circle round a player's feet; from above a disc over him, as on a tactics board
VARYING vec2 at;
VARYING vec3 colour;
VARYING float seen; // close by, one knows who it is
VARYING float disc;

void MAIN()
{
    at = VERTEX.xy;
    colour = INSTANCE_COLOR.rgb;
    disc = INSTANCE_DATA.w;
    vec3 place = INSTANCE_DATA.xyz + vec3(VERTEX.x, 0.0, -VERTEX.y) * mix(0.0100, 0.0320, disc);
    seen = smoothstep(14.0, 26.0, distance(CAMERA_POSITION, place));
    POSITION = VIEWPROJECTION_MATRIX * vec4(place.x, mix(0.018, 2.6, disc), place.z, 1.0);
}
