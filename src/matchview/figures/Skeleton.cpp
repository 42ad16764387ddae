#include "matchview/figures/Skeleton.h"

namespace matchview {

namespace {

PerBone<Vec3> jointsOfTheModel() {
    PerBone<Vec3> joint;
    joint[Pelvis] = {0, 0.955f, -0.005f};
    joint[Spine] = {0, 1.07f, -0.01f};
    joint[Chest] = {0, 1.24f, -0.02f};
    joint[Neck] = {0, 1.49f, -0.025f};
    joint[Head] = {0, 1.60f, -0.008f};
    joint[ShoulderL] = {0.03f, 1.45f, -0.015f};
    joint[UpperArmL] = {0.178f, 1.435f, -0.022f};
    joint[ForearmL] = joint[UpperArmL] + ArmDirection * 0.285f;
    joint[HandL] = joint[ForearmL] + ArmDirection * 0.255f;
    joint[ThighL] = {0.092f, 0.925f, 0};
    joint[ShinL] = {0.122f, 0.505f, 0.008f};
    joint[FootL] = {0.142f, 0.085f, -0.018f};
    joint[ToesL] = {0.150f, 0.03f, 0.105f};
    for (int bone = 0; bone < 4; ++bone) {
        joint[ShoulderR + bone] = flipped(joint[ShoulderL + bone]);
        joint[ThighR + bone] = flipped(joint[ThighL + bone]);
    }
    return joint;
}

// The inverse of the turn that brings a limb from hanging down (-y) into this way
Turn fromHanging(Vec3 way) {
    const Vec3 y = -direction(way);
    const Vec3 z = direction(Vec3{0, 0, 1} - y * y.z);
    return inverse(Turn{cross(y, z), y, z});
}

Skeleton build() {
    Skeleton skeleton;
    const auto& joint = ModelledJoints();
    for (int bone = 1; bone < BoneCount; ++bone) {
        skeleton.offset[bone] = joint[bone] - joint[BoneParent[bone]];
    }
    skeleton.offset[Head] = skeleton.offset[Head] * 0.76f; // the neck is modelled long, for the collar's sake
    for (const int shoulder : {ShoulderL, ShoulderR}) {
        skeleton.hang[shoulder + 1] = fromHanging(skeleton.offset[shoulder + 2]);
        skeleton.hang[shoulder + 2] = fromHanging(skeleton.offset[shoulder + 3]);
        skeleton.hang[shoulder + 3] = skeleton.hang[shoulder + 2];
    }
    for (const int thigh : {ThighL, ThighR}) {
        skeleton.hang[thigh] = fromHanging(skeleton.offset[thigh + 1]);
        skeleton.hang[thigh + 1] = fromHanging(skeleton.offset[thigh + 2]);
    }
    skeleton.thigh = length(skeleton.offset[ShinL]);
    skeleton.shin = length(skeleton.offset[FootL]);
    skeleton.upperArm = length(skeleton.offset[ForearmL]);
    skeleton.forearm = length(skeleton.offset[HandL]);
    return skeleton;
}

} // namespace

const PerBone<Vec3>& ModelledJoints() {
    static const PerBone<Vec3> joints = jointsOfTheModel();
    return joints;
}

const Skeleton& Skeleton::get() {
    static const Skeleton skeleton = build();
    return skeleton;
}

} // namespace matchview
