// Rotations of bones: where the three axes go.
#pragma once

#include "matchview/Vector.h"

namespace matchview {

constexpr Vec3 operator-(Vec3 a) {
    return {-a.x, -a.y, -a.z};
}
constexpr Vec3 flipped(Vec3 a) {
    return {-a.x, a.y, a.z};
} // seen in a mirror: left for right

struct Turn {
    Vec3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1};
};

constexpr Vec3 operator*(const Turn& m, Vec3 v) {
    return m.x * v.x + m.y * v.y + m.z * v.z;
}
constexpr Turn operator*(const Turn& a, const Turn& b) {
    return {a * b.x, a * b.y, a * b.z};
}
constexpr Turn inverse(const Turn& a) {
    return {{a.x.x, a.y.x, a.z.x}, {a.x.y, a.y.y, a.z.y}, {a.x.z, a.y.z, a.z.z}};
}

// Degrees, counter-clockwise for who looks against the axis
inline Turn turnX(float degrees) {
    const float c = std::cos(degrees * Radians), s = std::sin(degrees * Radians);
    return {{1, 0, 0}, {0, c, s}, {0, -s, c}};
}
inline Turn turnY(float degrees) {
    const float c = std::cos(degrees * Radians), s = std::sin(degrees * Radians);
    return {{c, 0, -s}, {0, 1, 0}, {s, 0, c}};
}
inline Turn turnZ(float degrees) {
    const float c = std::cos(degrees * Radians), s = std::sin(degrees * Radians);
    return {{c, s, 0}, {-s, c, 0}, {0, 0, 1}};
}

// Towards a target no faster than a body can, whatever the frame's length
inline float follow(float value, float target, float perSecond, float seconds) {
    return value + (target - value) * (1 - std::exp(-perSecond * seconds));
}

// Right angles and lengths of 1 again, after sums and many products
inline Turn straightened(Turn m) {
    m.y = direction(m.y);
    m.x = direction(m.x - m.y * dot(m.x, m.y));
    m.z = cross(m.x, m.y);
    return m;
}
inline Turn mix(const Turn& a, const Turn& b, float share) {
    return straightened({mix(a.x, b.x, share), mix(a.y, b.y, share), mix(a.z, b.z, share)});
}

} // namespace matchview
