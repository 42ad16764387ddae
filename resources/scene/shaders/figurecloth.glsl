// Folds that no mesh of this size holds: slopes by the place on the resting body
vec3 folded(vec3 n, vec3 r, float strength)
{
    float side = sqrt(r.x * r.x + 0.0006); // no seam down the middle
    float a = r.y * 62.0 + side * 74.0 + r.z * 20.0 + 1.6 * sin(r.x * 31.0 + r.y * 17.0), b = r.x * 95.0 + r.z * 60.0 + 2.0 * sin(r.y * 21.0);
    float drag = cos(a) * abs(cos(a)), hang = cos(b) * abs(cos(b));
    return normalize(n + strength * vec3(0.10 * drag * clamp(r.x * 25.0, -1.0, 1.0) + 0.13 * hang, 0.15 * drag, 0.07 * hang));
}
