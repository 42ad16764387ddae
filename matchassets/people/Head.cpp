#include "Head.h"

namespace matchview {

namespace {

float cranium(Vec3 p) {
    const float d = egg(p, {0, 1.738f, -0.014f}, {0.0755f, 0.084f, 0.096f});
    return join(d, egg(p, {0, 1.752f, 0.014f}, {0.058f, 0.050f, 0.062f}), 0.03f);
}

float jawAndCheeks(Vec3 p, float d) {
    d = join(d, egg(p, {0, 1.670f, 0.018f}, {0.0575f, 0.079f, 0.0615f}), 0.038f);
    d = join(d, limb(p, {0.0440f, 1.655f, 0.000f}, {0.014f, 1.6060f, 0.060f}, 0.0180f, 0.0155f), 0.032f);
    d = join(d, egg(p, {0, 1.6045f, 0.0715f}, {0.0210f, 0.0150f, 0.0135f}), 0.012f);
    d = join(d, egg(p, {0.0480f, 1.681f, 0.049f}, {0.0185f, 0.013f, 0.018f}), 0.026f);
    return join(d, egg(p, {0.0335f, 1.6625f, 0.0560f}, {0.022f, 0.020f, 0.0175f}), 0.032f);
}

float eyesAndBrows(Vec3 p, float d) {
    d = join(d, limb(p, {0.010f, 1.7215f, 0.0715f}, {0.042f, 1.7225f, 0.0535f}, 0.0088f, 0.0082f), 0.018f);
    d = cut(d, -egg(p, {0.0330f, 1.7030f, 0.0930f}, {0.0195f, 0.0120f, 0.0190f}), 0.016f);
    return join(d, ball(p, {0.0322f, 1.7010f, 0.0590f}, 0.0137f), 0.004f);
}

float nose(Vec3 p, float d) {
    d = join(d, limb(p, {0, 1.7070f, 0.0745f}, {0, 1.6745f, 0.0945f}, 0.0062f, 0.0084f), 0.011f);
    d = join(d, ball(p, {0, 1.6715f, 0.0955f}, 0.0100f), 0.008f);
    return join(d, egg(p, {0.0116f, 1.6675f, 0.0850f}, {0.0074f, 0.0064f, 0.0092f}), 0.006f);
}

float mouth(Vec3 p, float d) {
    d = join(d, egg(p, {0, 1.6430f, 0.0670f}, {0.029f, 0.024f, 0.0175f}), 0.026f);
    Vec3 bent = p; // the corners lie higher and further back
    bent.y -= 7.5f * p.x * p.x;
    bent.z += 9 * p.x * p.x;
    d = join(d, egg(bent, {0, 1.6402f, 0.0845f}, {0.0240f, 0.0046f, 0.0068f}), 0.005f);
    d = cut(d, -egg(p, {0, 1.6195f, 0.0930f}, {0.022f, 0.0045f, 0.0095f}), 0.010f);
    return join(d, egg(bent, {0, 1.6312f, 0.0832f}, {0.0205f, 0.0054f, 0.0078f}), 0.005f);
}

float ear(Vec3 p) {
    const Vec3 e = p - Vec3{0.0745f, 1.691f, -0.014f};
    const Vec3 q{e.x * 0.90f - e.z * 0.43f, e.y + e.z * 0.22f, e.z * 0.90f + e.x * 0.43f};
    float d = egg(q, {0.001f, 0, 0}, {0.0050f, 0.0265f, 0.0150f});
    d = cut(d, -egg(q, {0.0075f, 0.002f, 0.001f}, {0.0055f, 0.0155f, 0.0085f}), 0.004f);
    const Vec3 rim[] = {{-0.002f, 0.012f, 0.009f},
                        {0.0045f, 0.022f, -0.003f},
                        {0.0060f, 0.006f, -0.0135f},
                        {0.001f, -0.018f, -0.003f}};
    const float thick[] = {0.0026f, 0.0030f, 0.0029f, 0.0042f};
    for (int i = 0; i < 3; ++i) d = join(d, limb(q, rim[i], rim[i + 1], thick[i], thick[i + 1]), 0.0045f);
    return d;
}

float neck(Vec3 p) {
    float d = limb(p, {0, 1.44f, -0.034f}, {0, 1.64f, -0.020f}, 0.0535f, 0.0480f);
    d = join(d, limb(p, {0.014f, 1.488f, 0.012f}, {0.050f, 1.63f, -0.022f}, 0.010f, 0.009f), 0.022f);
    d = join(d, limb(p, {0, 1.535f, -0.046f}, {0.13f, 1.425f, -0.035f}, 0.034f, 0.030f), 0.05f);
    return join(d, egg(p, {0, 1.553f, 0.0215f}, {0.009f, 0.013f, 0.008f}), 0.014f);
}

// A smooth curve through a table of (z, height)
template <size_t N>
float along(const float (&table)[N][2], float z) {
    for (size_t i = 0; i + 1 < N; ++i) {
        if (z < table[i + 1][0])
            return mix(table[i][1], table[i + 1][1], smoothStep(table[i][0], table[i + 1][0], z));
    }
    return table[N - 1][1];
}

float strands(Vec3 p, Vec3 scale) {
    return noise({p.x * scale.x, p.y * scale.y, p.z * scale.z});
}

// Falls over the ears, to the nape or to the shoulders
float hanging(Vec3 p, float reach) {
    const float low = 1.668f - reach;
    float d = limb(leftHalf(p), {0.060f, 1.745f, -0.028f}, {0.073f, low, -0.036f}, 0.024f, 0.014f);
    d = join(d, limb(leftHalf(p), {0.030f, 1.72f, -0.085f}, {0.040f, low - 0.035f, -0.080f}, 0.030f, 0.016f),
             0.03f);
    return d - 0.0045f * strands({p.x + 0.1f * std::sin(p.y * 45), p.y, p.z}, {85, 24, 85});
}

float tail(Vec3 p) {
    float d = limb(p, {0, 1.768f, -0.108f}, {0.004f, 1.742f, -0.136f}, 0.013f, 0.020f);
    d = join(d, limb(p, {0.004f, 1.742f, -0.136f}, {0.010f, 1.60f, -0.128f}, 0.021f, 0.009f), 0.012f);
    return d - 0.0024f * strands(p, {200, 20, 200});
}

float locks(Vec3 p) {
    float d = 1;
    for (int i = 0; i < 13 && p.z < 0.03f; ++i) {
        const float angle = (i - 6) * 0.27f + 3.14159f, s = std::sin(angle), c = std::cos(angle);
        const Vec3 root{s * 0.066f, 1.770f, -0.014f + c * 0.080f},
            middle{s * 0.086f, 1.700f, -0.018f + c * 0.100f};
        const Vec3 end{s * (0.078f + 0.006f * (i % 3)), 1.612f + 0.012f * (i * 7 % 4), -0.020f + c * 0.098f};
        const float one =
            std::min(limb(p, root, middle, 0.0115f, 0.0110f), limb(p, middle, end, 0.0110f, 0.0065f));
        d = join(d, one - 0.0020f * std::sin(p.y * 260 + i * 2), 0.003f);
    }
    for (int i = 0; i < 11; ++i) {
        const float angle = i * 0.571f;
        const Vec3 root{std::sin(angle) * 0.018f, 1.828f, -0.02f + std::cos(angle) * 0.022f};
        const Vec3 end{std::sin(angle) * 0.073f, 1.775f, -0.014f + std::cos(angle) * 0.083f};
        d = join(d, limb(p, root, end, 0.0100f, 0.0105f) - 0.0016f * std::sin(length(p - root) * 260),
                 0.003f);
    }
    return d;
}

} // namespace

float noise(Vec3 p) {
    const auto at = [](int x, int y, int z) {
        unsigned n = unsigned(x) * 73856093u ^ unsigned(y) * 19349663u ^ unsigned(z) * 83492791u;
        n = (n ^ (n >> 13)) * 1274126177u;
        return float((n ^ (n >> 16)) & 0xffff) / 65535;
    };
    const int i = int(std::floor(p.x)), j = int(std::floor(p.y)), k = int(std::floor(p.z));
    const float x = smoothStep(0, 1, p.x - i), y = smoothStep(0, 1, p.y - j), z = smoothStep(0, 1, p.z - k);
    const auto row = [&](int b, int c) { return mix(at(i, b, c), at(i + 1, b, c), x); };
    const auto plane = [&](int c) { return mix(row(j, c), row(j + 1, c), y); };
    return mix(plane(k), plane(k + 1), z) * 2 - 1;
}

float head(Vec3 whole) {
    const Vec3 p = leftHalf(whole);
    float d = mouth(p, nose(p, eyesAndBrows(p, jawAndCheeks(p, cranium(p)))));
    d = join(d, ear(p), 0.005f);
    d = join(d, neck(p), 0.022f);
    return std::max(d, 1.42f - p.y); // the shirt hides the rest
}

float aboveHairline(Vec3 p) {
    static constexpr float line[][2] = {{-0.12f, 1.640f},  {-0.06f, 1.645f},  {-0.036f, 1.662f},
                                        {-0.024f, 1.700f}, {-0.004f, 1.716f}, {0.006f, 1.704f},
                                        {0.016f, 1.692f},  {0.022f, 1.700f},  {0.034f, 1.738f},
                                        {0.048f, 1.757f},  {0.064f, 1.767f},  {0.1f, 1.771f}};
    return p.y - along(line, p.z);
}

float hairDepth(Vec3 whole, Hair style) {
    const Vec3 p = leftHalf(whole);
    const float above = aboveHairline(p) + 0.0035f * noise(whole * 170) + 0.0020f * noise(whole * 420);
    const float top = smoothStep(1.752f, 1.800f, p.y), side = smoothStep(0, 0.035f, above),
                front = smoothStep(0, 0.07f, p.z);
    const float grows = smoothStep(-0.006f, 0.012f, above);
    const float comb = strands(whole, {150, 70, 42}), fine = strands(whole, {320, 120, 90});
    float depth = 0;
    switch (style) {
    case Hair::Crop:
        depth = mix(0.0030f, 0.0085f, top) * side + 0.0006f * comb + 0.0004f * fine;
        break;
    case Hair::Parting: {
        const float part = smoothStep(-0.034f, -0.026f, whole.x) - 0.55f * bell(whole.x + 0.030f, 0.004f);
        const float lift = top * (0.012f + 0.015f * front * smoothStep(0.105f, 0.05f, p.z));
        const float sweep = noise({whole.x * 70 + whole.z * 30, whole.y * 40, whole.z * 95 - whole.x * 45});
        depth = 0.0045f * side + lift * (0.35f + 0.65f * part) + 0.0030f * sweep * top + 0.0010f * comb;
        break;
    }
    case Hair::Long:
    case Hair::Wavy:
        depth =
            0.012f * smoothStep(0, 0.03f, above) + 0.010f * top + 0.0014f * fine
            + 0.0036f * strands({whole.x + 0.11f * std::sin(whole.y * 40), whole.y, whole.z}, {62, 24, 62});
        break;
    case Hair::Curls:
        depth = 0.0145f * smoothStep(0, 0.03f, above) + 0.011f * top + 0.0016f * fine
                + 0.0052f * (1 - std::fabs(noise(whole * 95)) * 1.6f);
        break;
    case Hair::Afro:
        depth = 0.034f * smoothStep(0, 0.05f, above) + 0.014f * top + 0.0030f * noise(whole * 120)
                + 0.002f * fine;
        break;
    case Hair::Mohican:
        depth = 0.0022f * side
                + 0.034f * smoothStep(0.020f, 0.007f, p.x) * smoothStep(0, 0.02f, above) * (0.5f + 0.5f * top)
                + 0.0016f * strands(whole, {240, 60, 60});
        break;
    case Hair::Knot:
    case Hair::Tail:
        depth = 0.0052f * side + 0.004f * top + 0.0016f * strands(whole, {190, 30, 24});
        break;
    case Hair::Locks:
        depth = 0.007f * side + 0.006f * top + 0.0040f * strands(whole, {110, 110, 60});
        break;
    case Hair::Styles:
        break;
    }
    return depth * grows - 0.0035f * (1 - grows);
}

float hair(Vec3 p, Hair style) {
    float d = cranium(leftHalf(p)) - hairDepth(p, style);
    if (style == Hair::Wavy) d = join(d, hanging(p, 0), 0.016f);
    if (style == Hair::Long) d = join(d, hanging(p, 0.075f), 0.016f);
    if (style == Hair::Tail) d = join(d, tail(p), 0.005f);
    if (style == Hair::Locks) d = join(d, locks(p), 0.003f);
    if (style == Hair::Knot) {
        const float knot = egg(p, {0, 1.765f, -0.122f}, {0.026f, 0.025f, 0.024f});
        d = join(d, knot - 0.0022f * noise({p.x * 160, p.y * 60 + p.x * 90, p.z * 160}), 0.006f);
    }
    return d;
}

float beard(Vec3 whole, Beard style) {
    const Vec3 p = leftHalf(whole);
    float cheek = 1.677f - 0.80f * std::max(0.0f, 0.054f - p.x);
    if (p.x < 0.034f) cheek = std::max(cheek, mix(1.6608f, 1.655f, smoothStep(0.022f, 0.034f, p.x)));
    cheek += 0.028f * smoothStep(0.024f, 0.010f, p.z); // up to the hair before the ears
    const float jaw = 1.578f - 0.25f * (p.z - 0.05f) + 0.75f * std::max(0.0f, 0.035f - p.z);
    float inside = std::min({cheek - p.y, p.z + 0.004f, p.y - jaw});
    const float seam = 1.6358f + 7.5f * p.x * p.x, across = p.x / 0.0240f;
    const float lips = across < 1 ? std::fabs(p.y - seam) - 0.0056f * (1 - across * across) - 0.0004f
                                  : std::hypot(p.x - 0.0240f, p.y - seam) - 0.0004f;
    inside = std::min(inside, lips);
    if (p.x < 0.03f) inside = std::min(inside, 1.6608f - 0.05f * p.x - p.y);
    if (style == Beard::Moustache) inside = std::min(inside, std::min(p.y - seam + 0.002f, 0.030f - p.x));
    if (style == Beard::Goatee) inside = std::min(inside, 0.027f - p.x);
    float thick = smoothStep(-0.001f, 0.0050f, inside) * mix(0.15f, 1, smoothStep(0, 0.065f, p.z));
    const float hairs = strands(whole, {190, 70, 150});
    float depth = 0.0058f;
    if (style == Beard::Long)
        depth += 0.024f * smoothStep(1.640f, 1.590f, p.y) * smoothStep(0.01f, 0.06f, p.z);
    return head(whole)
           - (depth * thick + 0.0014f * hairs * thick - 0.0030f * (1 - smoothStep(-0.003f, 0.002f, inside)));
}

} // namespace matchview
