// Creases that no mesh of this size holds: slopes by the place on the resting body, level between them
float zigzag(float x) { return 1.0 - 4.0 * abs(fract(x) - 0.5); } // as a cosine, for a tenth of its price

vec3 folded(vec3 n, vec3 r, float strength)
{
    float side = sqrt(r.x * r.x + 0.0006); // no seam down the middle
    float a = zigzag(r.y * 6.5 + side * 9.2 + r.z * 3.8 + 0.3 * zigzag(r.x * 2.7 + r.y * 1.75)), b = zigzag(r.x * 11.3 + r.z * 7.0 + 0.25 * zigzag(r.y * 2.1));
    float drag = a * a * a, hang = b * b * b;
    return normalize(n + strength * vec3(0.10 * drag * clamp(r.x * 25.0, -1.0, 1.0) + 0.12 * hang, 0.15 * drag, 0.06 * hang));
}
