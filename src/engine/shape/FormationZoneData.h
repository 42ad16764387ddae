// The ground that a role covers around its place, when its side attacks and when it defends. A zone is a
// strip of triangles: metres from the player's place, x towards the attacked goal.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/shape/TacticalPositions.h"

#include <span>

namespace FormationZoneData {
std::span<const v2d> GetAttackingRoleFormationZone(Tactics::PlayerRoles role);
std::span<const v2d> GetDefendingRoleFormationZone(Tactics::PlayerRoles role);
} // namespace FormationZoneData
