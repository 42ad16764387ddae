// The zones of the roles as text, in the form of the table in engine/shape/FormationZoneData.cpp.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/shape/TacticalPositions.h"

#include <array>
#include <span>
#include <string>

namespace ZoneTable {
using enum Tactics::PlayerRoles;
// The place of a role here is its index into RoleNames in ZoneTable.cpp, so a new role goes into
// both lists at the same place. The compiler compares only their lengths, 22 at present.
inline constexpr std::array Roles = {EMPTY,
                                     KEEPER,
                                     MODERN_KEEPER,
                                     STOPPER,
                                     GENERAL_DEF,
                                     BALL_PLAYING_DEF,
                                     FULL_BACK,
                                     WING_BACK,
                                     BALL_WINNING_MID,
                                     DEEP_LYING_PLAYMAKER,
                                     BOX_TO_BOX,
                                     GENERAL_MID,
                                     PLAYMAKER,
                                     WIDE_MID,
                                     WINGER,
                                     ADV_PLAYMAKER,
                                     SUPPORT_STRIKER,
                                     TARGET_MAN,
                                     FINISHER,
                                     WIDE_FORWARD,
                                     DEEP_LYING_FORWARD,
                                     GENERAL_FORWARD};

std::string NameOf(Tactics::PlayerRoles role);
// Wants the exact spelling of the enumerator, capitals and underscores included.
Tactics::PlayerRoles Role(const std::string& name); // throws std::invalid_argument
// Looks up the attacking or the defending zone and hands its corners to the overload below.
std::string TextOf(Tactics::PlayerRoles role, bool isAttacking);
// Corners keep the order in which they come; none at all gives {}.
std::string TextOf(std::span<const v2d> corners); // {{25.7f, 5}, {25.7f, -2}}
} // namespace ZoneTable
