// The bones that all people of the match share, as they stand when the body is modelled: 1.82 m tall, arms at
// 35 degrees.
#pragma once

#include "matchview/figures/Turn.h"

#include <array>

namespace matchview {

enum Bone {
    Pelvis,
    Spine,
    Chest,
    Neck,
    Head,
    ShoulderL,
    UpperArmL,
    ForearmL,
    HandL,
    ShoulderR,
    UpperArmR,
    ForearmR,
    HandR,
    ThighL,
    ShinL,
    FootL,
    ToesL,
    ThighR,
    ShinR,
    FootR,
    ToesR,
    BoneCount,
};

constexpr float ModelledHeight = 1.82f;
constexpr Vec3 ArmDirection{0.5736f, -0.8192f, 0}; // of the left arm, as modelled

template <class T>
using PerBone = std::array<T, BoneCount>;

// The bone that carries it; -1 for the pelvis
constexpr PerBone<int> BoneParent = {-1,        Pelvis,   Spine, Chest,     Neck,      Chest,    ShoulderL,
                                     UpperArmL, ForearmL, Chest, ShoulderR, UpperArmR, ForearmR, Pelvis,
                                     ThighL,    ShinL,    FootL, Pelvis,    ThighR,    ShinR,    FootR};

// The joint at which each bone begins, metres, in the modelled stance
const PerBone<Vec3>& ModelledJoints();

struct Skeleton {
    PerBone<Vec3> offset; // from the parent's joint, in the modelled stance
    PerBone<Turn> hang;   // turns a limb that hangs straight down into the modelled stance, inverted
    float thigh = 0, shin = 0, upperArm = 0, forearm = 0; // metres

    static const Skeleton& get();
};

} // namespace matchview
