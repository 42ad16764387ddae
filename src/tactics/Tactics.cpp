#include "tactics/Tactics.h"

#include "core/PositionText.h"

#include <algorithm>

using enum Tactics::PlayerRoles;

std::string Helpers::getFormationPositionName(FormationPosData slot) {
    return GetPlayerPositionString(Tactics::GetFormationPosition(slot));
}

int Tactics::GetRoleIndex(FormationPosData cell, int description, int otherwise) {
    const auto roles = AvailableRoles(GetTacticalPosFromPosition(cell));
    const auto found = std::ranges::find(roles, static_cast<PlayerRoles>(description));
    return found == roles.end() ? otherwise : static_cast<int>(found - roles.begin());
}

std::string Tactics::GetRoleName(PlayerRoles role) {
    if (role == EMPTY) return "Empty";
    const std::string name = Helpers::GetPlayerDescriptionString(static_cast<int>(role));
    return name.empty() ? "Missing" : name;
}

std::string Tactics::GetRoleSpriteName(PlayerRoles role) {
    switch (role) {
    case MODERN_KEEPER:
        return "ModernKeeper";
    case STOPPER:
        return "Stopper";
    case BALL_PLAYING_DEF:
        return "BallPlayingDefender";
    case WING_BACK:
        return "Wingback";
    case BALL_WINNING_MID:
        return "BallWinningMid";
    case DEEP_LYING_PLAYMAKER:
        return "DeepLyingPlaymaker";
    case BOX_TO_BOX:
        return "BoxToBox";
    case PLAYMAKER:
        return "Playmaker";
    case WIDE_MID:
        return "WideMid";
    case WINGER:
        return "Winger";
    case ADV_PLAYMAKER:
        return "AdvPlaymaker";
    case SUPPORT_STRIKER:
        return "SupportStriker";
    case TARGET_MAN:
        return "TargetMan";
    case FINISHER:
        return "Finisher";
    case WIDE_FORWARD:
        return "WideForward";
    case DEEP_LYING_FORWARD:
        return "DeepLyingForward";
    default:
        return "";
    }
}
