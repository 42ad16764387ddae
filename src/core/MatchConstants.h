// Sizes of a side, events of a match, and the settings of tactics.
#pragma once

namespace Constants {
// Sides and squads
constexpr int CONST_NUM_OUTFIELD_PLYS = 11;
constexpr int CONST_NUM_SUB_PLYS = 7;
// The eleven and the seven substitutes, 11 + 7; a change to one of the three numbers needs a
// change to another.
constexpr int CONST_NUM_TEAM_PLYS = 18;
constexpr int CONST_MAX_NUM_SUBS = 3;
constexpr int CONST_NUM_MINUTES_PER_MATCH = 90;
// Equal to CONST_NUM_TEAM_PLYS, but written out, so it does not follow when that one changes.
constexpr int CONST_MINIMUM_NUMBER_OF_AVAILABLE_PLAYERS_POST_MATCH = 18;
constexpr int CONST_MIN_SQUADSIZE = 22;
constexpr int CONST_NUM_FIRST_TEAM_PLAYERS = 25;
constexpr int CONST_MIN_NUM_FIRST_TEAM_PLAYERS = 20;
constexpr int CONST_MAX_NUM_LOANED_IN_PLAYERS = 5;
constexpr int CONST_SQUAD_CAP = 100;
constexpr int CONST_MAX_SQUADSIZE = 150;

// Goals and assists
constexpr int CONST_GOALTYPE_OPENPLAY = 0;
constexpr int CONST_GOALTYPE_PENALTY = 1;
constexpr int CONST_GOALTYPE_SETPIECE = 2;
constexpr int CONST_GOALTYPE_CORNER = 3;
constexpr int CONST_GOALTYPE_OWNGOAL = 4;
constexpr int CONST_ASSISTTYPE_OPENPLAY = 0;
constexpr int CONST_ASSISTTYPE_SETPIECE = 1;
constexpr int CONST_ASSISTTYPE_CORNER = 2;

// Who plays the user's matches
constexpr int MATCHDAY_ENGINE_QUICK = 0;

// Quick result generator: an event happens once in so many tries
constexpr int EQ_BIG_SCORE_WIN = 3;
// The larger the number, the rarer the event: 330 is about 0.3 percent of the tries, 9 about 11
// percent.
constexpr int EQ_CHANCE_RED = 330;
constexpr int EQ_CHANCE_YELLOW = 9;
constexpr int EQ_CHANCE_INJURY = 24;
constexpr int EQ_CHANCE_OWNGOAL = 240;
constexpr int EQ_CHANCE_SUB = 6;
constexpr int EQ_RED_INCREASE = 20;
constexpr int EQ_YELLOW_INCREASE = 2;
constexpr int EQ_CHANCE_PENALTY_GOAL = 25;
constexpr int EQ_CHANCE_SETPIECE_GOAL = 10;
constexpr int EQ_CHANCE_CORNER_GOAL = 4000;
constexpr int EQ_CHANCE_CORNER_ASSIST = 25;
constexpr int EQ_MAX_EVENTS = 91;

// Rotation and aim of a side
constexpr int CONST_TEAM_PICK_STRONGEST = 0;
constexpr int CONST_TEAM_PICK_NORMAL = 1;
constexpr int CONST_TEAM_PICK_REST = 2;
constexpr int CONST_TEAM_PICK_RESTALL = 3;
// Aims and the states below both count from 0 as plain ints, so the compiler does not notice a
// mix-up: 1 is a win as an aim, but a draw as a state.
constexpr int CONST_TEAM_AIM_DRAW = 0;
constexpr int CONST_TEAM_AIM_WIN = 1;
constexpr int CONST_TEAM_AIM_MUSTWIN = 2;
constexpr int CONST_TEAM_AIM_GIVENUP = 3;
constexpr int CONST_TEAM_WINNING = 0;
constexpr int CONST_TEAM_DRAWING = 1;
constexpr int CONST_TEAM_LOSING = 2;

// Each value but NONE is a bit of its own, so that several can be held at once: DEFENSIVE | SUB is
// 1 + 8 = 9. The next value to be added is therefore 32. Combining two gives an int, which needs a
// cast to become a TacticChange again.
enum TacticChange { NONE = 0, DEFENSIVE = 1, ATTACKING = 2, SWAPPLAYER = 4, SUB = 8, HUMAN_INITIATED = 16 };

// Tactical settings, from 1
constexpr int CONST_TACTICS_WIDTH_NARROW = 1;
constexpr int CONST_TACTICS_WIDTH_NORMAL = 2;
constexpr int CONST_TACTICS_WIDTH_WIDE = 3;
constexpr int CONST_TACTICS_MENTALITY_VDEF = 1;
constexpr int CONST_TACTICS_MENTALITY_DEF = 2;
constexpr int CONST_TACTICS_MENTALITY_NORMAL = 3;
constexpr int CONST_TACTICS_MENTALITY_ATT = 4;
constexpr int CONST_TACTICS_MENTALITY_VATT = 5;
constexpr int CONST_TACTICS_WINGERS_WORK_INTO_BOX = 4;
} // namespace Constants
