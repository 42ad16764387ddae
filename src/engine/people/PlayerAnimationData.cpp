#include "engine/people/PlayerAnimationData.h"

#include "engine/people/cRot.h"
#include "platform/Files.h"
#include "platform/Json.h"

#include <algorithm>
#include <cmath>

namespace {

struct ClipFile {
    std::vector<ClipData> clips;
    DiveLengths dives;
    FIELDS(clips, dives)
};

// Where a value lies in a growing list: the step, and the share of the way to the next one
struct Place {
    std::size_t step;
    float share;
};

Place find(const std::vector<float>& steps, float value) {
    value = std::clamp(value, steps.front(), steps.back());
    std::size_t step = 0;
    while (step + 2 < steps.size() && value > steps[step + 1]) ++step;
    return {step, (value - steps[step]) / (steps[step + 1] - steps[step])};
}

} // namespace

bool IsStateAnimation(PlayerAnimation animation) {
    using enum PlayerAnimation;
    return animation == FOOT_CONTROL_2 || animation == DIVE_PREPARE || animation == DIVE_START
           || (animation >= FOULED && animation <= FLOURISH) || animation > FOUL_DENY;
}

float ClipData::blend(float share) const {
    const float edge = std::min(fadeIn > 0 ? share / fadeIn : 1, fadeOut > 0 ? (1 - share) / fadeOut : 1);
    const float x = std::clamp(edge, 0.f, 1.f);
    return x * x * (3 - 2 * x);
}

v3d ClipData::offsetFromBall(float facing, Foot foot) const {
    const v3d forward = cRot::angleToVector(facing);
    const v3d toTheRight{-forward.y, forward.x, 0};
    return forward * ahead + toTheRight * (foot == Foot::LEFT ? -right : right);
}

float DiveLengths::GetDiveTime(const std::vector<std::vector<float>>& table, float distance,
                               float height) const {
    const Place column = find(heights, height);
    const Place row = find(distances, distance);
    const auto at = [&](std::size_t step) {
        return std::lerp(table[step][column.step], table[step][column.step + 1], column.share);
    };
    return std::lerp(at(row.step), at(row.step + 1), row.share);
}

PlayerAnimationData::PlayerAnimationData() {
    auto file = json::read<ClipFile>(json::Value::parse(Files::ReadResource("match/clips.json")));
    clips = std::move(file.clips);
    dives = std::move(file.dives);
    if (clips.size() != NumClips) throw std::runtime_error("match/clips.json needs a line for each clip");
}

PlayerAnimationData::AnimationName PlayerAnimationData::GetNameFromAnimationType(PlayerAnimation animation) {
    static constexpr AnimationName names[] = {Pass_Long,
                                              Pass_Short,
                                              Pass_Curl,
                                              Pass_Cut,
                                              Pass_Slice,
                                              Pass_Straight,
                                              Pass_Sidefoot,
                                              Foot_Control,
                                              Ball_Set_Stop,
                                              Knee_Control,
                                              Waist_Control,
                                              Chest_Control,
                                              Shoot,
                                              Kick_Followthrough,
                                              Volley,
                                              Overhead_Kick,
                                              Unknown,
                                              Unknown,
                                              Standing_Header,
                                              Jump_Header,
                                              Slide_Tackle,
                                              Standing_Tackle,
                                              Tackle_Reaction,
                                              Throw_In,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Unknown,
                                              Chop,
                                              LaCroqueta,
                                              CrossBodyDrag,
                                              SingleFeint,
                                              DoubleFeint,
                                              High_Block,
                                              GK_Jump_Catch,
                                              GK_Chest_Catch,
                                              GK_Scoop,
                                              Goalkeeper_Punch,
                                              Place_Ball,
                                              Touch_Side_Heel,
                                              DribbleLeft,
                                              DribbleRight,
                                              Dribble,
                                              Dribble2,
                                              ControlHighKick,
                                              ControlDropCush,
                                              ControlCushPass,
                                              FoulFallRoll,
                                              FoulFallKnees,
                                              FoulFallKneesProtest,
                                              TackleBarge,
                                              FoulDenyAngry,
                                              FoulDeny};
    static_assert(std::size(names) == static_cast<int>(PlayerAnimation::FOUL_DENY) + 1);
    const auto index = static_cast<std::size_t>(animation);
    return index < std::size(names) ? names[index] : Unknown;
}

const ClipData* PlayerAnimationData::GetClipDataReference(PlayerAnimation animation) const {
    const AnimationName name = GetNameFromAnimationType(animation);
    return name == Unknown ? nullptr : &clips[name];
}

float PlayerAnimationData::GetAnimationLength(PlayerAnimation animation) const {
    const ClipData* clip = GetClipDataReference(animation);
    return clip ? clip->duration() : 0;
}

float PlayerAnimationData::GetAnimationDelay(PlayerAnimation animation) const {
    constexpr float KeeperKick = 0.55f; // from the drop of the ball to the boot
    if (animation == PlayerAnimation::KEEPER_KICK) return KeeperKick;
    const ClipData* clip = GetClipDataReference(animation);
    return clip && clip->makesContact() ? clip->duration() * clip->contactTime : 0;
}
