// Two stretches of constant acceleration, then straight on: how a figure changes his speed along the line to
// his target while he loses what carries him off it.
#pragma once

#include "engine/ball/v3d.h"

#include <cmath>

inline float heldBelow(float speed, float limit) {
    return std::abs(speed) > limit ? std::copysign(limit, speed) : speed;
}

struct MovePlan {
    static constexpr float SHORTEST = 0.01f; // seconds
    static constexpr float NOTHING = 1e-7f;  // metres, or metres a second

    v3d firstAcc;
    v3d secondAcc;
    float first = 0; // how long they last
    float second = 0;
    float total = 0;

    // As soon as acceleration and top speed allow; who stands gets 1 m/s, which `vel` then tells
    static MovePlan soonest(const v3d& way, v3d& vel, float speed, float acc);
    static MovePlan at(float t, const v3d& way, const v3d& vel, float acc);

    float coasting() const { return total - first - second; }

  private:
    void combine(float alongTime, const v3d& alongAcc, float sideTime, const v3d& sideAcc);
};

// What rids a figure of a sideways velocity within the time, without carrying him off the line at its end
struct SideBrake {
    v3d acc;
    float time;
    SideBrake(const v3d& lateral, float total);
};
