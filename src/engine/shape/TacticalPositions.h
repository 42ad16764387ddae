// What a place on the pitch is called, which roles it offers, and whom its
// player marks.
#pragma once

#include "engine/shape/Formations.h"

#include <span>

namespace Tactics {

enum class TacticalPos { UNKNOWN = -1, ALL_ROLES, GK, DC, DLR, DM, DMLR, MC, MLR, AM, AMLR, FC, FLR };

// The same numbers as the playing styles of players, CONST_POSITION_DESC_...
enum class PlayerRoles {
    EMPTY = 0,
    KEEPER = 1,
    MODERN_KEEPER = 2,
    STOPPER = 10,
    GENERAL_DEF = 11,
    BALL_PLAYING_DEF = 12,
    FULL_BACK = 13,
    WING_BACK = 14,
    BALL_WINNING_MID = 20,
    DEEP_LYING_PLAYMAKER = 21,
    BOX_TO_BOX = 22,
    GENERAL_MID = 23,
    PLAYMAKER = 24,
    WIDE_MID = 25,
    WINGER = 27,
    ADV_PLAYMAKER = 28,
    SUPPORT_STRIKER = 29,
    TARGET_MAN = 40,
    FINISHER = 41,
    WIDE_FORWARD = 42,
    DEEP_LYING_FORWARD = 43,
    GENERAL_FORWARD = 44
};

enum PosPriority { NONE, VERY_LOW, LOW, AVERAGE, HIGH, EXTREME, TOP };

int GetFormationPosition(FormationPosData cell); // one PLAYER_POS_ bit
TacticalPos GetTacticalPosFromPosition(FormationPosData cell);

// A side keeps the role of a slot as an index into this list; the first is the
// usual one.
std::span<const PlayerRoles> AvailableRoles(TacticalPos position);

// How urgently a player follows an opponent.
PosPriority GetMarkingPosPriority(TacticalPos own, TacticalPos opponent);
} // namespace Tactics
