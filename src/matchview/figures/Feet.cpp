#include "matchview/figures/Feet.h"

#include <numbers>

namespace matchview {

namespace {

float yawOf(const Turn& foot) { // a foot that points straight down or up is judged by its sole
    Vec3 ahead = foot.z;
    if (std::fabs(ahead.y) > 0.8f) ahead = foot.y * (ahead.y > 0 ? -1.0f : 1.0f);
    return std::atan2(ahead.x, ahead.z) / Radians;
}

} // namespace

// Standing he corrects his feet early; in a run only when the leg can't reach any more.
bool Feet::strains(int side, Vec3 wanted, float turned, Vec3 hip, const Standing& standing) const {
    const Foot &foot = feet[side], &other = feet[1 - side];
    Vec3 off = foot.at - wanted;
    off.y = 0;
    if (standing.pace < 0.3f) {
        return (length(off) > 0.10f || std::fabs(turned) > 24)
               && (other.stands || other.age > 0.5f * other.duration);
    }
    const float reach = std::hypot(foot.at.x - hip.x, foot.at.z - hip.z);
    const float across = standing.toPerson(foot.at).x * (side == Left ? 1 : -1);
    return length(off) > 0.30f || std::fabs(turned) > 48 || reach > 0.64f * standing.scale || across < -0.10f;
}

Feet::Goal Feet::follow(int side, const Pose& pose, const Footfall& footfall, const Standing& standing,
                        float seconds) {
    Foot& foot = feet[side];
    const int thigh = Thigh(side);
    const Joints joints(pose);
    const Vec3 wanted = standing.toScene(joints.at[thigh + 3]);
    const float yaw = yawOf(turnY(standing.facing) * pose.turn[thigh + 2]);
    // a low foot never moves: it lifts late and lands early, and goes its way in between
    constexpr float Low = 0.047f, Soon = 0.12f; // metres, seconds
    const bool low = wanted.y < Low && (foot.stands ? !foot.forced : footfall.rest[side] < Soon);
    const bool down = (footfall.down[side] || low) && !footfall.plays[side];
    if (!known) foot = {down, false, wanted, {}, yaw, 0, 9, 0.2f};
    if (foot.stands) {
        const float turned = std::remainder(foot.yaw - yaw, 360.0f);
        if (down && !strains(side, wanted, turned, standing.toScene(joints.at[thigh]), standing)) {
            return {{foot.at.x, wanted.y, foot.at.z}, std::remainder(foot.yaw - yaw, 360.0f), true};
        }
        const float rest = std::clamp(footfall.rest[side] * 0.80f, 0.10f, 0.32f);
        foot.behind = {foot.at.x - wanted.x, 0, foot.at.z - wanted.z};
        foot.yawBehind = turned;
        foot.stands = false, foot.forced = down, foot.age = 0;
        foot.duration = !down ? rest : standing.pace < 0.3f ? 0.26f : 0.15f;
    }
    foot.age += seconds;
    const float left = 1 - smoothStep(0.08f, 0.9f, foot.age / foot.duration);
    const float arch = std::sin(std::numbers::pi_v<float> * std::clamp(foot.age / foot.duration, 0.0f, 1.0f));
    Vec3 ball = wanted + foot.behind * left;
    ball.y += arch * (foot.forced ? 0.055f : 0.02f * std::clamp(length(foot.behind) * 4, 0.0f, 1.0f));
    if (down && (foot.age >= foot.duration || (!foot.forced && foot.age > 0.04f))) {
        foot.stands = true, foot.forced = false;
        foot.at = ball;
        foot.yaw = yaw + foot.yawBehind * left;
    }
    return {ball, foot.yawBehind * left, foot.age < foot.duration || foot.stands};
}

void Feet::hold(Pose& pose, const Footfall& footfall, const Standing& standing, float seconds) {
    const Goal goals[] = {follow(Left, pose, footfall, standing, seconds),
                          follow(Right, pose, footfall, standing, seconds)};
    known = true;
    const Skeleton& skeleton = Skeleton::get();
    const float reach = (skeleton.thigh + skeleton.shin) * 0.992f;
    Turn foot[2], toes[2];
    Vec3 ankle[2];
    float drop = 0;
    const Joints joints(pose);
    for (const int side : {Left, Right}) {
        const int thigh = Thigh(side);
        const Turn turn = turnY(goals[side].yaw);
        foot[side] = turn * pose.turn[thigh + 2];
        toes[side] = turn * pose.turn[thigh + 3];
        ankle[side] = goals[side].placed
                          ? standing.toPerson(goals[side].ball) - foot[side] * skeleton.offset[thigh + 3]
                          : joints.at[thigh + 2];
        const Vec3 way = ankle[side] - joints.at[thigh];
        const float flat = way.x * way.x + way.z * way.z;
        if (feet[side].stands && flat < reach * reach && flat + way.y * way.y > reach * reach) {
            drop = std::max(drop, -way.y - std::sqrt(reach * reach - flat));
        }
    }
    // rather bent knees than a foot that floats, but nobody ducks for it
    constexpr float Deepest = 0.07f, Speed = 0.7f; // metres, m/s
    const float most = seconds > 0 ? Speed * seconds : Deepest;
    sunk += std::clamp(std::min(drop, Deepest) - sunk, -most, most);
    pose.root.y -= sunk;
    for (const int side : {Left, Right}) {
        if (!goals[side].placed && sunk <= 0) continue;
        const int thigh = Thigh(side);
        const Vec3 across = direction(mix(pose.turn[thigh].x, foot[side].x, 0.25f));
        placeAnkle(pose, side, ankle[side], cross(direction(ankle[side] - jointOf(pose, thigh)), across));
        pose.turn[thigh + 2] = foot[side];
        pose.turn[thigh + 3] = toes[side];
    }
}

} // namespace matchview
