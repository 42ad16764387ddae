// The grass before a camera that stands low: blades where the baked picture has no points left
VARYING vec2 at;
VARYING vec3 place;

void MAIN()
{
    vec3 grown = texture(pitch, at, -0.55).rgb;
    float near = clamp(1.25 - distance(place, CAMERA_POSITION) * 0.045, 0.0, 1.0);
    float blade = texture(blades, place.xz * 0.62, -1.4).r - 0.5;
    FRAGCOLOR = vec4(grown * (1.0 + 1.15 * near * blade), 1.0);
}
