#include "matchview/figures/ClipMotions.h"

#include "matchview/figures/Touch.h"

namespace matchview {

namespace {

constexpr std::array<const char*, ClipSlots> Names = {
    "shoot",
    "volley",
    "foot_control",
    "pass_short",
    "pass_long",
    "throw_in",
    "standing_tackle",
    "slide_tackle",
    "jump_header",
    "knee_control",
    "waist_control",
    "chest_control",
    "pass_short",
    "ball_set_stop",
    "chop",
    "croqueta",
    "body_drag",
    "feint",
    "double_feint",
    "high_block",
    "overhead_kick",
    "standing_header",
    "punch",
    "pass_curl",
    "pass_cut",
    "pass_slice",
    "pass_straight",
    "pass_short",
    "kick_followthrough",
    "tackle_reaction",
    "jump_catch",
    "chest_catch",
    "scoop",
    "place_ball",
    "heel_touch",
    "dribble_left",
    "dribble_right",
    "dribble",
    "dribble",
    "control_high_kick",
    "control_drop_cush",
    "control_cush_pass",
    "foul_roll",
    "foul_knees",
    "foul_protest",
    "tackle_barge",
    "foul_deny_angry",
    "foul_deny",
};

} // namespace

const Motion& MotionOfClip(int slot) {
    static const auto motions = [] {
        std::array<const Motion*, ClipSlots> found{};
        std::ranges::transform(Names, found.begin(),
                               [](const char* name) { return &MotionBook::get()[name]; });
        return found;
    }();
    return *motions.at(slot);
}

float MotionTime(int slot, float normalizedTime, float contactTime) {
    const Motion& motion = MotionOfClip(slot);
    if (motion.start() >= 0 || contactTime <= 0 || contactTime >= 1) {
        return mix(motion.start(), motion.end(), normalizedTime);
    }
    if (normalizedTime < contactTime) return motion.start() * (1 - normalizedTime / contactTime);
    return motion.end() * (normalizedTime - contactTime) / (1 - contactTime);
}

ClipFacts FactsOfClip(int slot) {
    const Motion& motion = MotionOfClip(slot);
    const bool touches = motion.touch != TouchPart::None;
    return {motion.length(), touches ? -motion.start() / motion.length() : 0,
            TouchPoint(motion.at(0), motion.touch), touches};
}

} // namespace matchview
