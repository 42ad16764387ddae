#include "engine/shape/FormationZoneData.h"

#include <algorithm>
#include <vector>

using enum Tactics::PlayerRoles;

namespace {

struct RoleZone {
    Tactics::PlayerRoles role;
    std::vector<v2d> corners;
};

// The first one serves whoever has none of his own
const std::vector<RoleZone> attackingZones = {
    {EMPTY, {{2, 2}, {2, -2}, {-2, 2}, {-2, -2}}},
    {STOPPER, {{10.9f, 5}, {10.9f, -2}, {8.9f, 7}, {8.9f, -4}, {-1, 7}, {-1, -4}}},
    {GENERAL_DEF, {{5, 5}, {5, -2}, {3, 7}, {3, -4}, {-1, 7}, {-1, -4}}},
    {BALL_PLAYING_DEF, {{25.7f, 5}, {25.7f, -2}, {23.7f, 7}, {23.7f, -4}, {-1, 7}, {-1, -4}}},
    {FULL_BACK, {{26.8f, 8.1f}, {27.1f, -1}, {-1, 8.7f}, {-1, -1}}},
    {WING_BACK, {{50.4f, 13.2f}, {50.4f, -1.6f}, {-1, 13.2f}, {-1, -1.6f}}},
    {BALL_WINNING_MID, {{8.2f, 8.9f}, {8.2f, -9.1f}, {-8.1f, 8.9f}, {-8.1f, -9.1f}}},
    {DEEP_LYING_PLAYMAKER,
     {{6.4f, 2},
      {6.4f, -2},
      {-0.8f, 14},
      {-0.5f, -14.1f},
      {-5, 10},
      {-5, -10},
      {-10, 9.8f},
      {-10, -10},
      {-13.3f, 0.1f}}},
    {BOX_TO_BOX, {{50.8f, 7.4f}, {50.8f, -6.8f}, {-0.7f, 7.4f}, {-0.7f, -6.8f}}},
    {GENERAL_MID, {{27.9f, 7.4f}, {27.9f, -6.8f}, {-12.5f, 7.4f}, {-12.5f, -6.8f}}},
    {PLAYMAKER,
     {{16.5f, 5}, {16.5f, -5}, {11.5f, 10}, {11.5f, -10}, {-2, 12.3f}, {-2, -14}, {-4, 2}, {-4, -2}}},
    {WIDE_MID, {{33, 15.9f}, {33, -3.7f}, {-2, 15.9f}, {-2, -3.7f}}},
    {WINGER,
     {{44.2f, -17.3f}, {40.8f, 10.1f}, {28.4f, -18.7f}, {23.8f, 11.3f}, {26.5f, -6.9f}, {-1, 12}, {-1, -2}}},
    {ADV_PLAYMAKER,
     {{25.7f, 15.5f},
      {25.7f, -14.5f},
      {20.7f, 20.5f},
      {20.7f, -19.5f},
      {-2, 17.5f},
      {-2, -16.2f},
      {-4, 15.5f},
      {-4, -14.2f}}},
    {SUPPORT_STRIKER, {{23.4f, 9.5f}, {23.4f, -10.3f}, {11, 11.2f}, {11, -11.9f}, {-2, 14.3f}, {-2, -15.3f}}},
    {TARGET_MAN, {{16.2f, 20.1f}, {16.2f, -20}, {-2, 20.1f}, {-2, -20}}},
    {FINISHER, {{21.6f, 20.1f}, {21.6f, -19.9f}, {-1, 20.1f}, {-1, -19.9f}}},
    {WIDE_FORWARD,
     {{34.9f, -19.8f}, {33.6f, 8.7f}, {25.1f, -20}, {23.8f, 11.3f}, {21.6f, -3.5f}, {-1, 12}, {-1, -2}}},
    {DEEP_LYING_FORWARD, {{5.5f, 20.2f}, {5.5f, -20.2f}, {-13.5f, 20.2f}, {-13.5f, -20.2f}}},
    {GENERAL_FORWARD, {{16.2f, 20.1f}, {16.2f, -20}, {-2, 20.1f}, {-2, -20}}},
};
const std::vector<RoleZone> defendingZones = {
    {EMPTY, {{2, 2}, {2, -2}, {-2, 2}, {-2, -2}}},
    {GENERAL_DEF, {{4.1f, 4.5f}, {4.1f, -4.3f}, {-0.4f, 4.5f}, {-0.4f, -4.3f}}},
    {WING_BACK, {{12.6f, 5.1f}, {12.6f, -4.5f}, {-0.3f, 5.1f}, {-0.3f, -4.5f}}},
    {BALL_WINNING_MID, {{6.6f, 12.7f}, {6.6f, -12.8f}, {-4.2f, 12.7f}, {-4.2f, -12.8f}}},
    {BOX_TO_BOX, {{8.2f, 5.8f}, {8.2f, -5.8f}, {-10.9f, 5.8f}, {-10.9f, -5.8f}}},
    {GENERAL_MID, {{9.1f, 3.1f}, {9.1f, -3.6f}, {-5.9f, 5.3f}, {-5.9f, -5.6f}}},
    {WIDE_MID, {{9.1f, 8.8f}, {9.1f, -5.5f}, {-5.9f, 8.8f}, {-5.9f, -5.5f}}},
    {DEEP_LYING_FORWARD, {{2, 2}, {2, -2}, {-4.3f, 4.1f}, {-4.1f, -4.1f}, {-12.1f, 9.7f}, {-12.1f, -9.8f}}},
};

std::span<const v2d> zoneOf(const std::vector<RoleZone>& zones, Tactics::PlayerRoles role) {
    const auto found = std::ranges::find(zones, role, &RoleZone::role);
    return found == zones.end() ? zones.front().corners : found->corners;
}

// Out of possession several roles cover the same ground
Tactics::PlayerRoles defendingRole(Tactics::PlayerRoles role) {
    switch (role) {
    case STOPPER:
    case BALL_PLAYING_DEF:
    case FULL_BACK:
        return GENERAL_DEF;
    case WINGER:
    case WIDE_FORWARD:
        return WING_BACK;
    case DEEP_LYING_PLAYMAKER:
    case ADV_PLAYMAKER:
    case SUPPORT_STRIKER:
    case TARGET_MAN:
    case FINISHER:
    case GENERAL_FORWARD:
        return BALL_WINNING_MID;
    case PLAYMAKER:
        return GENERAL_MID;
    default:
        return role;
    }
}

} // namespace

std::span<const v2d> FormationZoneData::GetAttackingRoleFormationZone(Tactics::PlayerRoles role) {
    return zoneOf(attackingZones, role);
}

std::span<const v2d> FormationZoneData::GetDefendingRoleFormationZone(Tactics::PlayerRoles role) {
    return zoneOf(defendingZones, defendingRole(role));
}
