#include "matchview/figures/Pose.h"

namespace matchview {

namespace {

constexpr float BallRadius = 0.11f;

// The shortest turn that brings one direction into another
Turn between(Vec3 from, Vec3 to) {
    from = direction(from);
    to = direction(to);
    Vec3 axis = cross(from, to);
    float sine = length(axis), cosine = dot(from, to);
    if (sine < 1e-4f) {
        if (cosine > 0) return {};
        axis = cross(from, std::fabs(from.x) < 0.7f ? Vec3{1, 0, 0} : Vec3{0, 0, 1});
        sine = 0, cosine = -1;
    }
    axis = direction(axis);
    const auto turned = [&](Vec3 v) {
        return v * cosine + cross(axis, v) * sine + axis * (dot(axis, v) * (1 - cosine));
    };
    return {turned({1, 0, 0}), turned({0, 1, 0}), turned({0, 0, 1})};
}

// The cosine of a triangle's angle between the sides a and b
float cosineBetween(float a, float b, float opposite) {
    return std::clamp((a * a + b * b - opposite * opposite) / (2 * a * b), -1.0f, 1.0f);
}

Turn mirrored(const Turn& m) {
    return {{m.x.x, -m.x.y, -m.x.z}, {-m.y.x, m.y.y, m.y.z}, {-m.z.x, m.z.y, m.z.z}};
}

int otherSide(int bone) {
    if (bone < ShoulderL) return bone;
    const int first = bone < ThighL ? ShoulderL : ThighL;
    return first + (bone - first + 4) % 8;
}

// A round part of the body that can lie on the grass: seen from its joint, metres
struct Cushion {
    int bone;
    Vec3 at;
    float radius;
};
constexpr Cushion Cushions[] = {
    {Pelvis, {0.10f, -0.08f, -0.05f}, 0.10f},
    {Pelvis, {-0.10f, -0.08f, -0.05f}, 0.10f},
    {Pelvis, {0.09f, 0, 0.02f}, 0.10f},
    {Pelvis, {-0.09f, 0, 0.02f}, 0.10f},
    {Chest, {0.08f, 0.08f, 0}, 0.125f},
    {Chest, {-0.08f, 0.08f, 0}, 0.125f},
    {Chest, {0, -0.06f, 0}, 0.12f},
    {Head, {0, 0.13f, 0}, 0.10f},
    {UpperArmL, {0, 0, 0}, 0.065f},
    {UpperArmR, {0, 0, 0}, 0.065f},
    {ForearmL, {0, 0, 0}, 0.045f},
    {ForearmR, {0, 0, 0}, 0.045f},
    {HandL, {0.045f, -0.066f, 0}, 0.03f},
    {HandR, {-0.045f, -0.066f, 0}, 0.03f},
    {ShinL, {0, 0, 0.01f}, 0.055f},
    {ShinR, {0, 0, 0.01f}, 0.055f},
};

} // namespace

Joints::Joints(const Pose& pose) {
    const Skeleton& skeleton = Skeleton::get();
    for (int bone = 0; bone < BoneCount; ++bone) {
        const int parent = BoneParent[bone];
        turn[bone] = pose.turn[bone] * skeleton.hang[bone];
        at[bone] = parent < 0 ? pose.root : of(parent, skeleton.offset[bone]);
    }
}

Vec3 jointOf(const Pose& pose, int bone) {
    const Skeleton& skeleton = Skeleton::get();
    const int parent = BoneParent[bone];
    if (parent < 0) return pose.root;
    return jointOf(pose, parent) + pose.turn[parent] * skeleton.hang[parent] * skeleton.offset[bone];
}

Pose mix(const Pose& from, const Pose& to, float share) {
    if (share <= 0) return from;
    if (share >= 1) return to;
    Pose pose;
    pose.root = mix(from.root, to.root, share);
    for (int bone = 0; bone < BoneCount; ++bone) pose.turn[bone] = mix(from.turn[bone], to.turn[bone], share);
    const Expression &a = from.face, &b = to.face;
    pose.face = {mix(a.mouth, b.mouth, share), mix(a.smile, b.smile, share), mix(a.shut, b.shut, share),
                 mix(a.frown, b.frown, share)};
    return pose;
}

Pose mirrored(const Pose& pose) {
    Pose other = pose;
    other.root = flipped(pose.root);
    for (int bone = 0; bone < BoneCount; ++bone) other.turn[bone] = mirrored(pose.turn[otherSide(bone)]);
    return other;
}

void placeAnkle(Pose& pose, int side, Vec3 ankle, Vec3 ahead) {
    const Skeleton& skeleton = Skeleton::get();
    const int thigh = Thigh(side);
    const Vec3 hip = jointOf(pose, thigh), way = ankle - hip;
    const float reach = std::clamp(length(way), 0.25f, (skeleton.thigh + skeleton.shin) * 0.9985f);
    const Vec3 down = direction(way), bend = direction(ahead - down * dot(ahead, down));
    const float cosine = cosineBetween(skeleton.thigh, reach, skeleton.shin);
    const Vec3 upper = down * cosine + bend * std::sqrt(1 - cosine * cosine);
    const Vec3 lower = direction(down * reach - upper * skeleton.thigh);
    const Vec3 across = direction(cross(-down, bend));
    pose.turn[thigh] = {across, -upper, cross(across, -upper)};
    pose.turn[thigh + 1] = {across, -lower, cross(across, -lower)};
}

void placeAnkle(Pose& pose, int side, Vec3 ankle) {
    placeAnkle(pose, side, ankle, pose.turn[Thigh(side)].z);
}

void placeWrist(Pose& pose, int side, Vec3 wrist, Vec3 out) {
    const Skeleton& skeleton = Skeleton::get();
    const int arm = UpperArm(side);
    const Vec3 way = wrist - jointOf(pose, arm);
    const float reach = std::clamp(length(way), 0.14f, (skeleton.upperArm + skeleton.forearm) * 0.995f);
    const Vec3 along = direction(way);
    out = out - along * dot(out, along);
    if (length(out) < 1e-4f) out = cross(along, {1, 0, 0});
    const float cosine = cosineBetween(skeleton.upperArm, reach, skeleton.forearm);
    const Vec3 upper = along * cosine + direction(out) * std::sqrt(1 - cosine * cosine);
    const Vec3 lower = direction(along * reach - upper * skeleton.upperArm);
    const Turn first = between(-pose.turn[arm].y, upper), second = between(-pose.turn[arm + 1].y, lower);
    pose.turn[arm] = straightened(first * pose.turn[arm]);
    pose.turn[arm + 1] = straightened(second * pose.turn[arm + 1]);
    pose.turn[arm + 2] = straightened(second * pose.turn[arm + 2]);
}

float lowestOfFoot(const Joints& joints, int side) {
    const int foot = Thigh(side) + 2;
    const float out = side == Left ? 0.008f : -0.008f;
    return std::min({joints.of(foot, {0, -0.081f, -0.065f}).y, joints.of(foot, {out, -0.08f, 0.125f}).y,
                     joints.of(foot + 1, {0, -0.026f, 0.075f}).y});
}

float lowestOfBody(const Pose& pose) {
    const Joints joints(pose);
    float lowest = std::min(lowestOfFoot(joints, Left), lowestOfFoot(joints, Right));
    for (const Cushion& part : Cushions) {
        lowest = std::min(lowest, joints.of(part.bone, part.at).y - part.radius);
    }
    return lowest;
}

float lowestOfTrunk(const Pose& pose) {
    const Joints joints(pose);
    float lowest = 9;
    for (const Cushion& part : Cushions) {
        if (part.bone > Chest) continue;
        lowest = std::min(lowest, joints.of(part.bone, part.at).y - part.radius);
    }
    return lowest;
}

void liftFeet(Pose& pose) {
    const Joints joints(pose);
    for (const int side : {Left, Right}) {
        const float low = lowestOfFoot(joints, side);
        if (low >= -0.002f) continue;
        placeAnkle(pose, side, joints.at[Thigh(side) + 2] + Vec3{0, -low, 0});
    }
}

Vec3 palm(const Joints& joints, int side) {
    const Vec3 inwards{-0.8192f, -0.5736f, 0};
    const Vec3 centre = ArmDirection * 0.085f + inwards * 0.030f;
    return joints.of(UpperArm(side) + 2, side == Left ? centre : flipped(centre));
}

Vec3 betweenPalms(const Pose& pose) {
    const Joints joints(pose);
    const Vec3 middle = (palm(joints, Left) + palm(joints, Right)) * 0.5f;
    const Vec3 shoulders = (joints.at[UpperArmL] + joints.at[UpperArmR]) * 0.5f;
    return middle + direction(middle - shoulders) * (BallRadius * 0.45f);
}

} // namespace matchview
