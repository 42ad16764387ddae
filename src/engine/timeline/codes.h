// The words of the match engine: what a player does, how a ball is struck, how a goal is celebrated.
#pragma once

// What the last touch of the ball was
enum class actions {
    NO_ACTION = 0,
    PASS,
    DRIBBLE,
    TACKLE,
    INTERCEPT,
    INTERCEPT_DRIBBLE,
    SHOOT,
    NONE,
    CONTROL,
    FOUL,
    FAILED_TACKLE,
    LONG_BALL,
    HOLD_BALL,
    WAIT_BALL,
    CATCH_BALL,
    PUNCH_BALL,
    SPACE_BALL,
    STANDOFF,
    CROSS,
    OFFSIDE,
    OWN_GOAL,
    TURN
};

// What the man on the ball intends
enum class subPlan {
    NONE,
    DRIBBLE,
    TACKLE,
    HOLD_BALL,
    STANDOFF,
    PASS,
    SHOOT,
    CONTROL,
    LONG_BALL,
    CATCH_BALL,
    SPACE_BALL,
    INTERCEPT,
    TURN,
    PUNCH_BALL
};

enum class controlHeight { FOOT, KNEE, CHEST, HEAD };
enum class specialShotTypes { NONE, OPEN_PLAY, FREE_KICK, PEN, CORNER, KICKOFF };
enum class shotTypes {
    UNKNOWN,
    KICK,
    PLACED,
    DRIVE,
    HEADER,
    CHIP,
    VOLLEY,
    FLYING_VOLLEY,
    OVERHEAD_KICK,
    BACKHEEL,
    DIVING_HEADER,
    NONE
};
enum class shotAimWidth { LEFT, MIDDLE, RIGHT };
enum class goalTypes { OPEN_PLAY = 0, PENALTY = 1, OWN_GOAL = 4 };
enum class saveMethods { UNKNOWN, NO_REACT, EASY_MOVE_TO_POSITION, DIVE, RUN_AND_DIVE, NO_REACT_BODY };
enum class tackleTypes { NONE, FIFTY_FIFTY, SLIDE, HEADER, SHORT_SLIDE, CHOP, BARGE, CUT_OFF };

enum class celebTypes {
    KNEE_SLIDE,
    CHEST_SLIDE,
    ARMS_DOWN,
    ARMS_OUT,
    HANDS_OUT,
    POINT_TO_SKY,
    CAN_YOU_HEAR_ME,
    AEROPLANE,
    HEART,
    HANDS_BEHIND_HEAD,
    SHUSH,
    TELEPHONE,
    SUCK_THUMB
};
enum class flourishTypes { CHEERING, CLAPPING, FIST_PUMP, FLEX, NUMBER1, KISS_FINGER, MEXICAN_WAVE };
enum class backgroundFlourishTypes { ARMS_UP, ARMS_OUT, PUMP, FIST_PUMP };

// What the officials are doing
enum class refStates {
    NONE,
    ASSESS,
    DECISION,
    WARNING,
    YELLOW_CARD,
    SECOND_YELLOW_CARD,
    RED_CARD,
    AFTER_CARD
};
enum class linesmanStates { NONE, OFFSIDE, THROW_IN };
enum class physioStates { NONE, ASSESS };
enum class medicsStates { NONE, ASSESS };

// The set piece for which the sides stand
enum class eFormationSetPiece { NONE, THROW_IN, KEEPER_KICK, GOAL_KICK, FREE_KICK };
enum class eGoalKickType { SHORT, MID, LONG };
using eKeeperKickType = eGoalKickType;
enum class eFreeKickType { DEFENSIVE, OFFENSIVE };
