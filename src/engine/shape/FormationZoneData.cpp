#include "engine/shape/FormationZoneData.h"

#include "engine/NotBuilt.h"

auto FormationZoneData::GetAttackingRoleFormationZone(Tactics::PlayerRoles role) -> std::span<const v2d> {
    notBuilt();
}

auto FormationZoneData::GetDefendingRoleFormationZone(Tactics::PlayerRoles role) -> std::span<const v2d> {
    notBuilt();
}
