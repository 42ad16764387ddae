// How far somebody gets along a line who has a speed along it already, a top speed and an acceleration.
#pragma once

#include "engine/ball/v3d.h"

#include <algorithm>

inline constexpr float OVERHEAD = 0.5f; // metres above his head that somebody still reaches for

struct ReachModel {
    float speed; // towards the point; negative: away from it
    float top;
    float accel;

    ReachModel(const v3d& way, float dist, const v3d& vel, float top, float accel)
        : speed(std::min(v3d::dot(way, vel) / dist, top)), top(top), accel(accel) {}

    float farthest(float t) const {
        const float change = std::min((top - speed) / accel, t);
        return speed * change + 0.5f * accel * change * change + (t - change) * (speed + accel * change);
    }
    // Braking, and then running back
    float nearest(float t) const {
        const float change = std::min((top + speed) / accel, t);
        return speed * change - 0.5f * accel * change * change + (t - change) * (speed - accel * change);
    }
};
