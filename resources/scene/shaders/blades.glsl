// How much brighter or darker the grass is by its blades, which only a camera close by sees
float grown(vec3 place)
{
    float near = clamp(1.25 - distance(place, CAMERA_POSITION) * 0.045, 0.0, 1.0) * clamp(3.0 - CAMERA_POSITION.y * 0.5, 0.0, 1.0);
    return 1.0 + bladed * near * (texture(blades, place.xz * 0.62, -1.4).r - 0.5);
}
