// Brings the body to the ball: what a motion touches at its time 0 is then where the ball really is.
#pragma once

#include "matchview/figures/Motions.h"

namespace matchview {

constexpr float BallRadius = 0.11f;

// Where the middle of the ball is when this pose touches it; the right side of the body
Vec3 TouchPoint(const Pose& pose, TouchPart part);

// A motion whose touch meets `ball`, the middle of it in the person's frame at time 0; `pose`: of the motion
// at that time, changed already
Pose Meeting(const Motion& motion, float time, Vec3 ball);
Pose Meeting(const Motion& motion, float time, Vec3 ball, Pose pose);

// A man in full run who takes the ball along: the foot that swings goes to `ball`, where it will be touched
// at time 0
Pose InStride(Pose run, int side, TouchPart part, float time, Vec3 ball);

// Both hands hold a ball at `ball`; `share` of the way from where they are
void HoldWithBothHands(Pose& pose, Vec3 ball, float share);
// What is left then, and the body has to give
Vec3 BeyondArms(Pose pose, Vec3 ball);

} // namespace matchview
