/*
 * Turns the zones of the roles into source text and translates between a role and its name. Both
 * translations go through a place in two parallel lists, Roles in the header and RoleNames here.
 * The text of a zone is put together corner by corner, each coordinate rounded to one decimal.
 */
#include "tools/ZoneTable.h"

#include "engine/shape/FormationZoneData.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace {

// In the same order as Roles, since a shared index is the only link between the two: KEEPER is at
// 1 in both.
constexpr std::array RoleNames = {"EMPTY",
                                  "KEEPER",
                                  "MODERN_KEEPER",
                                  "STOPPER",
                                  "GENERAL_DEF",
                                  "BALL_PLAYING_DEF",
                                  "FULL_BACK",
                                  "WING_BACK",
                                  "BALL_WINNING_MID",
                                  "DEEP_LYING_PLAYMAKER",
                                  "BOX_TO_BOX",
                                  "GENERAL_MID",
                                  "PLAYMAKER",
                                  "WIDE_MID",
                                  "WINGER",
                                  "ADV_PLAYMAKER",
                                  "SUPPORT_STRIKER",
                                  "TARGET_MAN",
                                  "FINISHER",
                                  "WIDE_FORWARD",
                                  "DEEP_LYING_FORWARD",
                                  "GENERAL_FORWARD"};
// Catches a role added to one list alone, but not two names that changed places.
static_assert(RoleNames.size() == ZoneTable::Roles.size());

std::string number(float value) { // with one decimal, as code
    const float rounded = std::round(value * 10) / 10;
    return rounded == std::round(rounded) ? fmt::format("{:.0f}", rounded) : fmt::format("{:.1f}f", rounded);
}

} // namespace

std::string ZoneTable::NameOf(Tactics::PlayerRoles role) {
    // The role has to be in Roles; for another one find gives the end, one past the last name.
    return RoleNames[static_cast<std::size_t>(std::ranges::find(Roles, role) - Roles.begin())];
}

Tactics::PlayerRoles ZoneTable::Role(const std::string& name) {
    const auto found = std::ranges::find(RoleNames, name);
    if (found == RoleNames.end()) throw std::invalid_argument("There is no role " + name);
    return Roles[static_cast<std::size_t>(found - RoleNames.begin())];
}

std::string ZoneTable::TextOf(Tactics::PlayerRoles role, bool isAttacking) {
    return TextOf(isAttacking ? FormationZoneData::GetAttackingRoleFormationZone(role)
                              : FormationZoneData::GetDefendingRoleFormationZone(role));
}

std::string ZoneTable::TextOf(std::span<const v2d> corners) {
    std::string text = "{";
    // As long as the text is only the opening brace, this is the first corner and needs no comma.
    for (const v2d& corner : corners)
        text += fmt::format("{}{{{}, {}}}", text.size() > 1 ? ", " : "", number(corner.x), number(corner.y));
    return text + "}";
}
