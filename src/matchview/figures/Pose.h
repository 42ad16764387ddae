// One moment of a body: where its pelvis is and how each bone is turned, in the person's own frame (x to his
// left, y up, z ahead). Limbs that hang straight down are turned by nothing.
#pragma once

#include "matchview/figures/Skeleton.h"

namespace matchview {

// What his face does, 0 to 1 each
struct Expression {
    float mouth = 0, smile = 0, shut = 0, frown = 0; // open mouth, smile, closed eyes, drawn brows
};

struct Pose {
    Vec3 root;
    PerBone<Turn> turn;
    Expression face;
};

enum Side { Left, Right };
constexpr int Thigh(int side) {
    return side == Left ? ThighL : ThighR;
}
constexpr int UpperArm(int side) {
    return side == Left ? UpperArmL : UpperArmR;
}

// Where the joints of a pose are, and how the modelled bones are turned there
struct Joints {
    PerBone<Vec3> at;
    PerBone<Turn> turn;

    explicit Joints(const Pose& pose);
    Vec3 of(int bone, Vec3 modelled) const { return at[bone] + turn[bone] * modelled; } // seen from the joint
};
Vec3 jointOf(const Pose& pose, int bone); // where a single one is

Pose mix(const Pose& from, const Pose& to, float share);
Pose mirrored(const Pose& pose); // left for right

// Brings the ankle to `ankle`; the knee bends towards `ahead`. Foot and toes keep their turn.
void placeAnkle(Pose& pose, int side, Vec3 ankle, Vec3 ahead);
void placeAnkle(Pose& pose, int side, Vec3 ankle);
// Brings the wrist to `wrist`, the elbow towards `out`; each bone turns the short way.
void placeWrist(Pose& pose, int side, Vec3 wrist, Vec3 out);

float lowestOfFoot(const Joints& joints, int side); // height of the sole's lowest point
float lowestOfBody(const Pose& pose);               // the same of everything that can touch the grass
float lowestOfTrunk(const Pose& pose);              // without arms and legs
void liftFeet(Pose& pose);                          // whatever foot is below the ground

// Where a ball is that lies in his hands
Vec3 palm(const Joints& joints, int side);
Vec3 betweenPalms(const Pose& pose);

} // namespace matchview
