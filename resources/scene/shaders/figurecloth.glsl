// Creases that no mesh of this size holds: slopes by the place on the resting body, level between them
vec3 folded(vec3 n, vec3 r, float strength)
{
    float side = sqrt(r.x * r.x + 0.0006); // no seam down the middle
    float a = cos(r.y * 41.0 + side * 58.0 + r.z * 24.0 + 2.3 * sin(r.x * 17.0 + r.y * 11.0)), b = cos(r.x * 71.0 + r.z * 44.0 + 2.0 * sin(r.y * 13.0));
    float drag = a * a * a, hang = b * b * b;
    return normalize(n + strength * vec3(0.10 * drag * clamp(r.x * 25.0, -1.0, 1.0) + 0.12 * hang, 0.15 * drag, 0.06 * hang));
}
