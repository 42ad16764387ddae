// Places and directions in the scene of a match: metres, x along the pitch, y up, z across towards the
// television camera; the centre spot is the origin. Angles are degrees.
#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>

namespace matchview {

constexpr float HalfLength = 52; // of the pitch, to the goal line
constexpr float HalfWidth = 39;  // to the touchline
constexpr float Radians = std::numbers::pi_v<float> / 180;

struct Vec3 {
    float x = 0;
    float y = 0;
    float z = 0;

    constexpr bool operator==(const Vec3&) const = default;
    constexpr Vec3 operator+(Vec3 other) const { return {x + other.x, y + other.y, z + other.z}; }
    constexpr Vec3 operator-(Vec3 other) const { return {x - other.x, y - other.y, z - other.z}; }
    constexpr Vec3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
    constexpr Vec3 operator*(Vec3 other) const { return {x * other.x, y * other.y, z * other.z}; }
    constexpr Vec3& operator+=(Vec3 other) { return *this = *this + other; }
};

constexpr float dot(Vec3 one, Vec3 other) {
    return one.x * other.x + one.y * other.y + one.z * other.z;
}
constexpr Vec3 cross(Vec3 one, Vec3 other) {
    return {one.y * other.z - one.z * other.y, one.z * other.x - one.x * other.z,
            one.x * other.y - one.y * other.x};
}
inline float length(Vec3 way) {
    return std::sqrt(dot(way, way));
}
inline Vec3 direction(Vec3 way) { // of length 1; nothing stays nothing
    const float size = length(way);
    return size > 0 ? way * (1 / size) : way;
}
inline Vec3 atMost(Vec3 way, float most) { // as far as that in its direction
    const float size = length(way);
    return size > most ? way * (most / size) : way;
}
constexpr Vec3 flat(Vec3 place) {
    return {place.x, 0, place.z};
}
constexpr float mix(float from, float to, float share) {
    return from + (to - from) * share;
}
constexpr Vec3 mix(Vec3 from, Vec3 to, float share) {
    return from + (to - from) * share;
}
constexpr float smoothStep(float from, float to, float value) {
    const float share = std::clamp((value - from) / (to - from), 0.0f, 1.0f);
    return share * share * (3 - 2 * share);
}

constexpr Vec3 times(Vec3 one, Vec3 other) { // a colour in a light
    return {one.x * other.x, one.y * other.y, one.z * other.z};
}
inline Vec3 turned(Vec3 way, float degrees) { // about the upright axis, from +z towards +x
    const float c = std::cos(degrees * Radians), s = std::sin(degrees * Radians);
    return {way.x * c + way.z * s, way.y, way.z * c - way.x * s};
}

// The shortest way round from one angle to another, -180 to 180.
inline float turnTo(float from, float to) {
    return std::remainder(to - from, 360.0f);
}

// Where something looks: yaw 0 is away from the television camera (-z), 90 to the left end; pitch is up.
struct Angles {
    float pitch = 0;
    float yaw = 0;

    constexpr bool operator==(const Angles&) const = default;
};
inline Vec3 forward(Angles angles) {
    const float pitch = angles.pitch * Radians, yaw = angles.yaw * Radians;
    return {-std::sin(yaw) * std::cos(pitch), std::sin(pitch), -std::cos(yaw) * std::cos(pitch)};
}
inline Angles lookAngles(Vec3 from, Vec3 to) {
    const Vec3 way = direction(to - from);
    return {std::asin(std::clamp(way.y, -1.0f, 1.0f)) / Radians, std::atan2(-way.x, -way.z) / Radians};
}

// Draws a value towards its target like a well damped spring that never overshoots. `time` is about the
// seconds that it takes; the speed is kept between frames.
inline float smoothDamp(float value, float target, float& speed, float time, float step,
                        float maxSpeed = 1e9f) {
    if (step <= 0) return value;
    time = std::max(time, 0.0001f);
    const float omega = 2 / time, x = omega * step;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const float gap = std::clamp(value - target, -maxSpeed * time, maxSpeed * time);
    const float pull = (speed + omega * gap) * step;
    speed = (speed - omega * pull) * decay;
    const float next = value - gap + (gap + pull) * decay;
    if ((target > value) != (next > target)) return next;
    speed = 0;
    return target;
}
inline float smoothDampAngle(float value, float target, float& speed, float time, float step,
                             float maxSpeed = 1e9f) {
    return smoothDamp(value, value + turnTo(value, target), speed, time, step, maxSpeed);
}
inline Vec3 smoothDamp(Vec3 value, Vec3 target, Vec3& speed, float time, float step) {
    return {smoothDamp(value.x, target.x, speed.x, time, step),
            smoothDamp(value.y, target.y, speed.y, time, step),
            smoothDamp(value.z, target.z, speed.z, time, step)};
}

} // namespace matchview
