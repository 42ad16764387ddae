// Points and rotations of the drawn match. Metres: x along the pitch, y up, z towards the main camera.
#pragma once

#include <algorithm>
#include <cmath>

struct Vec3 {
    float x = 0, y = 0, z = 0;
    constexpr bool operator==(const Vec3&) const = default;
};

constexpr Vec3 operator+(Vec3 a, Vec3 b) {
    return {a.x + b.x, a.y + b.y, a.z + b.z};
}
constexpr Vec3 operator-(Vec3 a, Vec3 b) {
    return {a.x - b.x, a.y - b.y, a.z - b.z};
}
constexpr Vec3 operator*(Vec3 a, float s) {
    return {a.x * s, a.y * s, a.z * s};
}
constexpr Vec3 operator-(Vec3 a) {
    return {-a.x, -a.y, -a.z};
}
constexpr Vec3& operator+=(Vec3& a, Vec3 b) {
    return a = a + b;
}
constexpr float dot(Vec3 a, Vec3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
constexpr Vec3 cross(Vec3 a, Vec3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float length(Vec3 a) {
    return std::sqrt(dot(a, a));
}
inline Vec3 normalized(Vec3 a) {
    const float l = length(a);
    return l > 1e-9f ? a * (1 / l) : Vec3{0, 1, 0};
}
constexpr Vec3 flipped(Vec3 a) {
    return {-a.x, a.y, a.z};
} // seen in a mirror: left for right

constexpr float mix(float a, float b, float t) {
    return a + (b - a) * t;
}
constexpr Vec3 mix(Vec3 a, Vec3 b, float t) {
    return a + (b - a) * t;
}
// 0 below `from`, 1 above `to`, smooth between; also downwards, when `from` is the larger one
constexpr float smooth(float from, float to, float x) {
    const float t = std::clamp((x - from) / (to - from), 0.0f, 1.0f);
    return t * t * (3 - 2 * t);
}

constexpr float Degrees = 3.14159265f / 180;

// A rotation: where the three axes go.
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
// By degrees, as seen against the axis: counter-clockwise
inline Turn turnX(float degrees) {
    const float c = std::cos(degrees * Degrees), s = std::sin(degrees * Degrees);
    return {{1, 0, 0}, {0, c, s}, {0, -s, c}};
}
inline Turn turnY(float degrees) {
    const float c = std::cos(degrees * Degrees), s = std::sin(degrees * Degrees);
    return {{c, 0, -s}, {0, 1, 0}, {s, 0, c}};
}
inline Turn turnZ(float degrees) {
    const float c = std::cos(degrees * Degrees), s = std::sin(degrees * Degrees);
    return {{c, s, 0}, {-s, c, 0}, {0, 0, 1}};
}
inline Turn straightened(Turn m) {
    m.y = normalized(m.y);
    m.x = normalized(m.x - m.y * dot(m.x, m.y));
    m.z = cross(m.x, m.y);
    return m;
}
inline Turn mix(const Turn& a, const Turn& b, float t) {
    return straightened({mix(a.x, b.x, t), mix(a.y, b.y, t), mix(a.z, b.z, t)});
}
