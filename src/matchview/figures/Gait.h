// How people walk, run and stand: one cycle of two steps, from the speed alone.
#pragma once

#include "matchview/figures/Pose.h"

namespace matchview {

struct Stride {
    float speed = 0, strafe = 0; // forwards and to his left, m/s
    float phase = 0;             // 0 to 1; at 0 the left foot lands
    float acceleration = 0;      // m/s2, he leans into it
    float bank = 0;              // degrees he leans into a curve, to his left
    float seconds = 0;           // of his life, for his breath and his idle weight shifts
    int person = 0;              // everybody moves a little differently
    float settled = 0;           // 1: he stands on both feet, 0: he walks or runs
    float alert = 0;             // 1: he stands ready to run, 0: at ease

    float pace() const { return std::hypot(speed, strafe); }
};

float CycleSeconds(const Stride& stride);
Pose Running(const Stride& stride);
float SettingOff(const Stride& stride); // the phase at which the foot lifts that goes first

// Which feet carry him, and how long each of the others still swings, seconds
struct Footfall {
    bool down[2] = {true, true};
    float rest[2] = {0, 0};
    bool plays[2] = {false, false}; // the ball: it stays in the air, however low
};
Footfall FootfallOf(const Stride& stride);

} // namespace matchview
