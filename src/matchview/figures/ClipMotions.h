// The match engine's animation records (48 slots) as motions of the figures.
#pragma once

#include "matchview/figures/Motions.h"

namespace matchview {

constexpr int ClipSlots = 48;

const Motion& MotionOfClip(int slot);

// The record's time (0 to 1, the ball is touched at `contactTime`) as seconds of the motion, whose touch is
// at 0
float MotionTime(int slot, float normalizedTime, float contactTime);

// What a record of this clip should say: seconds, when (0 to 1) and where the ball is touched, metres in the
// player's frame
struct ClipFacts {
    float length, contactTime;
    Vec3 contact;
    bool makesContact;
};
ClipFacts FactsOfClip(int slot);

} // namespace matchview
