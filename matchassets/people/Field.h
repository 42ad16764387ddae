// Shapes as distance fields: the distance of a point from a surface, negative inside. Metres.
#pragma once

#include "matchview/figures/Turn.h"

#include <functional>

namespace matchview {

using Field = std::function<float(Vec3)>;

// Unions and intersections that blend over `width`
inline float join(float a, float b, float width) {
    const float h = std::max(width - std::fabs(a - b), 0.0f) / width;
    return std::min(a, b) - h * h * width * 0.25f;
}
inline float cut(float a, float b, float width) {
    return -join(-a, -b, width);
}

constexpr Vec3 leftHalf(Vec3 p) {
    return {p.x < 0 ? -p.x : p.x, p.y, p.z};
} // what is the same on both sides

inline float ball(Vec3 p, Vec3 centre, float radius) {
    return length(p - centre) - radius;
}

inline float egg(Vec3 p, Vec3 centre, Vec3 radius) {
    p = p - centre;
    const Vec3 once{p.x / radius.x, p.y / radius.y, p.z / radius.z};
    const Vec3 twice{once.x / radius.x, once.y / radius.y, once.z / radius.z};
    const float inner = length(once), slope = length(twice);
    return slope < 1e-6f ? -std::min({radius.x, radius.y, radius.z}) : inner * (inner - 1) / slope;
}

// A limb: round at both ends, tapering from one radius to the other
inline float limb(Vec3 p, Vec3 from, Vec3 to, float fromRadius, float toRadius) {
    const Vec3 axis = to - from, v = p - from;
    const float l2 = dot(axis, axis), taper = fromRadius - toRadius, a2 = l2 - taper * taper, il2 = 1 / l2;
    const float y = dot(v, axis), z = y - l2;
    const Vec3 across = v * l2 - axis * y;
    const float x2 = dot(across, across), y2 = y * y * l2, z2 = z * z * l2;
    const float k = (taper > 0 ? 1 : -1) * taper * taper * x2;
    if ((z > 0 ? 1 : -1) * a2 * z2 > k) return std::sqrt(x2 + z2) * il2 - toRadius;
    if ((y > 0 ? 1 : -1) * a2 * y2 < k) return std::sqrt(x2 + y2) * il2 - fromRadius;
    return (std::sqrt(x2 * a2 * il2) + y * taper) * il2 - fromRadius;
}

inline float bell(float x, float width) {
    return std::exp(-(x / width) * (x / width));
}

// Smooth noise, -1 to 1, one bump per unit
float noise(Vec3 p);

} // namespace matchview
