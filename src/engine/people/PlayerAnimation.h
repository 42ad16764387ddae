// What a player's body does at which moment. The rules of the match queue it; whoever shows the match plays
// it.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/timeline/codes.h"

#include <optional>

struct ClipData;

enum class PlayerAnimation {
    UNKNOWN = -1,
    PASS_LONG,
    PASS_SHORT,
    PASS_CURL,
    PASS_CUT,
    PASS_SLICE,
    PASS_STRAIGHT,
    PASS_SIDEFOOT,
    FOOT_CONTROL,
    FOOT_CONTROL_2,
    KNEE_CONTROL,
    WAIST_CONTROL,
    CHEST_CONTROL,
    SHOOT,
    KICK_FOLLOWTHROUGH,
    VOLLEY,
    OVERHEAD_KICK,
    DIVE_PREPARE,
    DIVE_START,
    STANDING_HEADER,
    HEADER,
    SLIDE_TACKLE,
    TACKLE,
    TACKLE_REACTION,
    THROW_IN,
    FOULED,
    GET_UP,
    GET_UP_INJURED,
    KEEPER_KICK,
    KEEPER_THROW,
    KEEPER_ROLL,
    SENT_OFF,
    FALL_OVER,
    GET_UPSET,
    WALL_JUMP,
    CELEBRATION,
    STOP_CELEBRATION,
    BACKRGOUND_FLOURISH,
    BACKRGOUND_FLOURISH_STOP,
    FLOURISH,
    CHOP,
    LACROQUETA,
    CROSSBODYDRAG,
    SINGLEFEINT,
    DOUBLEFEINT,
    HIGH_BLOCK,
    GK_JUMP_CATCH,
    GK_CHEST_CATCH,
    GK_SCOOP,
    GK_PUNCH,
    PLACE_BALL,
    TOUCH_SIDE_HEEL,
    DRIBBLE_LEFT,
    DRIBBLE_RIGHT,
    DRIBBLE,
    DRIBBLE2,
    CONTROL_HIGH_KICK,
    CONTROL_DROP_CUSH,
    CONTROL_CUSH_PASS,
    FOUL_FALL_ROLL,
    FOUL_FALL_KNEES,
    FOUL_FALL_KNEES_PROTEST,
    TACKLE_BARGE,
    FOUL_DENY_ANGRY,
    FOUL_DENY,
};

// Carried out once when its time comes. The others are blended in over the running legs.
bool IsStateAnimation(PlayerAnimation animation);

struct cPlayerAnimation {
    PlayerAnimation animationID = PlayerAnimation::UNKNOWN;
    float time = 0;     // match time at which it starts
    float queuedAt = 0; // and that of the state which asked for it
    bool mirror = false;
    v3d targetPos; // where a pass goes; a dive's side, distance and height
    celebTypes celebrationType{};

    std::optional<v3d> contactPos{}; // where the ball is met
    std::optional<v3d> startPos{};   // where he stood when the picture began the clip
    bool played = false;
};
