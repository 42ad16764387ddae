#include "matchview/figures/Touch.h"

namespace matchview {

namespace {

struct Socket {
    TouchPart part;
    int bone;
    Vec3 at; // the middle of the ball, seen from the joint of the modelled bone
};
// Measured against the mesh: the ball touches the boot and isn't inside of it.
constexpr Socket Sockets[] = {
    {TouchPart::Inside, FootR, {0.143f, -0.030f, 0.043f}},
    {TouchPart::Laces, FootR, {0.016f, 0.077f, 0.161f}},
    {TouchPart::Sole, FootR, {-0.005f, -0.195f, 0.075f}},
    {TouchPart::Outside, FootR, {-0.150f, -0.020f, 0.070f}},
    {TouchPart::Heel, FootR, {0, -0.020f, -0.200f}},
    {TouchPart::Knee, ThighR, {-0.020f, -0.330f, 0.175f}},
    {TouchPart::Hip, Pelvis, {-0.05f, 0.02f, 0.235f}},
    {TouchPart::Breast, Chest, {0, 0.090f, 0.245f}},
    {TouchPart::Brow, Head, {0, 0.147f, 0.205f}},
};

bool isFoot(TouchPart part) {
    return part >= TouchPart::Inside && part <= TouchPart::Heel;
}

// The hips go a third of the way, the standing foot stays, the other one does the rest.
Pose kicking(Pose pose, Vec3 way, float share) {
    const Joints before(pose);
    const Vec3 stands = before.at[FootL], goal = before.at[FootR] + way * share;
    pose.root += Vec3{way.x * 0.30f, std::min(0.0f, way.y * 0.10f), way.z * 0.35f} * share;
    const float reach = Skeleton::get().thigh + Skeleton::get().shin;
    for (int step = 0; step < 4; ++step) {
        const auto pull = [&](Vec3 way, float furthest) {
            if (length(way) > furthest) pose.root += direction(way) * (length(way) - furthest);
        };
        pull(goal - jointOf(pose, ThighR), reach * 0.985f);
        pull(stands - jointOf(pose, ThighL), reach * 0.995f);
    }
    placeAnkle(pose, Left, stands);
    placeAnkle(pose, Right, goal);
    return pose;
}

// Knee, hip, chest and brow go there with the whole body; feet on the ground stay.
Pose leaning(Pose pose, Vec3 way, float share) {
    const Joints before(pose);
    const bool stands[] = {lowestOfFoot(before, Left) < 0.03f, lowestOfFoot(before, Right) < 0.03f};
    pose.root += way * share;
    for (const int side : {Left, Right}) {
        if (stands[side]) placeAnkle(pose, side, before.at[Thigh(side) + 2]);
    }
    return pose;
}

// He jumps as high as the ball wants, and tells how much of the way that was.
float jump(Pose& pose, const Motion& motion, float up, float share) {
    constexpr float Jumps = 0.05f, Higher = 0.35f; // metres
    const float lift = lowestOfBody(motion.at(0));
    if (lift < Jumps) return 0;
    up = std::clamp(up, -lift, Higher);
    pose.root.y += up * share;
    pose.root.y -= std::min(lowestOfBody(pose), 0.0f);
    return up;
}

Pose catching(Pose pose, Vec3 ball, float share, TouchPart part) {
    if (share <= 0) return pose;
    if (part == TouchPart::RightHand) {
        for (int step = 0; step < 5; ++step) {
            const Joints joints(pose);
            const Vec3 elbow = joints.at[ForearmR] - joints.at[UpperArmR];
            placeWrist(pose, Right, joints.at[HandR] + (ball - palm(joints, Right)) * share, elbow);
        }
        return pose;
    }
    pose = leaning(pose, BeyondArms(pose, ball), share);
    HoldWithBothHands(pose, ball, share);
    return pose;
}

} // namespace

Vec3 TouchPoint(const Pose& pose, TouchPart part) {
    const Joints joints(pose);
    if (part == TouchPart::Hands) return betweenPalms(pose);
    if (part == TouchPart::RightHand) return palm(joints, Right);
    const auto socket = std::ranges::find(Sockets, part, &Socket::part);
    return socket == std::end(Sockets) ? pose.root : joints.of(socket->bone, socket->at);
}

Vec3 BeyondArms(Pose pose, Vec3 ball) {
    HoldWithBothHands(pose, ball, 1);
    return ball - betweenPalms(pose);
}

void HoldWithBothHands(Pose& pose, Vec3 ball, float share) {
    const Joints start(pose);
    const Vec3 shoulders = (start.at[UpperArmL] + start.at[UpperArmR]) * 0.5f,
               way = direction(ball - shoulders);
    Vec3 across = start.at[UpperArmL] - start.at[UpperArmR];
    across = direction(across - way * dot(across, way)) * (BallRadius * 0.89f);
    Vec3 goal[2], out[2];
    for (const int side : {Left, Right}) {
        const int arm = UpperArm(side);
        const Vec3 grip = ball - way * (BallRadius * 0.45f) + across * (side == Left ? 1.0f : -1.0f);
        goal[side] = mix(palm(start, side), grip, share);
        const Vec3 reach = direction(start.at[arm + 2] - start.at[arm]),
                   elbow = start.at[arm + 1] - start.at[arm];
        out[side] = elbow - reach * dot(elbow, reach);
    }
    for (int step = 0; step < 6; ++step) {
        const Joints joints(pose);
        for (const int side : {Left, Right}) {
            placeWrist(pose, side, joints.at[UpperArm(side) + 2] + goal[side] - palm(joints, side),
                       out[side]);
        }
    }
}

Pose InStride(Pose run, int side, TouchPart part, float time, Vec3 ball) {
    constexpr float Furthest = 0.42f;
    if (side == Left) run = mirrored(run), ball = flipped(ball);
    Vec3 way = ball - TouchPoint(run, part);
    if (length(way) > Furthest) way = direction(way) * Furthest;
    const float share = smoothStep(-0.12f, -0.005f, time) * (1 - smoothStep(0.01f, 0.12f, time));
    placeAnkle(run, Right, jointOf(run, FootR) + way * share);
    liftFeet(run);
    return side == Left ? mirrored(run) : run;
}

Pose Meeting(const Motion& motion, float time, Vec3 ball) {
    return Meeting(motion, time, ball, motion.at(time));
}

Pose Meeting(const Motion& motion, float time, Vec3 ball, Pose pose) {
    if (motion.touch == TouchPart::None) return pose;
    constexpr float Furthest = 0.45f; // further off, the ball is not his
    Vec3 way = ball - TouchPoint(motion.at(0), motion.touch);
    if (length(way) > Furthest) way = direction(way) * Furthest;
    const float share = smoothStep(-0.26f, -0.01f, time) * (1 - smoothStep(0.03f, 0.24f, time));
    if (motion.touch == TouchPart::Hands) way.y -= jump(pose, motion, way.y, share);
    if (isFoot(motion.touch))
        pose = kicking(pose, way, share);
    else if (motion.touch < TouchPart::Hands)
        pose = leaning(pose, way, share);
    else
        pose = catching(pose, TouchPoint(pose, motion.touch) + way * share, share, motion.touch);
    liftFeet(pose);
    return pose;
}

} // namespace matchview
