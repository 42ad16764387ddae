#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::CreateQuickTeamPos() -> void {
    notBuilt();
}

auto cTeam::UpdateOffsetSeeds() -> void {
    notBuilt();
}

auto cTeam::PopulateMissingFormationStateData() -> void {
    notBuilt();
}

auto cTeam::AttackingBackline(const v3d& ball) -> void {
    notBuilt();
}

auto cTeam::DefendingBackline(const v3d& ball) -> void {
    notBuilt();
}

auto cTeam::AttackingFrontline(const v3d& ball) -> void {
    notBuilt();
}

auto cTeam::DefendingFrontline(const v3d& ball) -> void {
    notBuilt();
}

auto cTeam::AttackingWidth(const v3d& ball) -> void {
    notBuilt();
}

auto cTeam::DefendingWidth(const v3d& ball) -> void {
    notBuilt();
}

auto cTeam::BuildDefaultFormation(Side teamInPlay) -> void {
    notBuilt();
}

auto cTeam::CompressFormation(const FormationPoints& metres, bool attacking) -> FormationPoints {
    notBuilt();
}

auto cTeam::UpdateFormationOffset(bool attacking) -> void {
    notBuilt();
}

auto cTeam::CalculateWidePlayerAttackingInfluences() -> void {
    notBuilt();
}

auto cTeam::CalculateFormationPositionLines() -> void {
    notBuilt();
}

auto cTeam::CreateFormationZoneShapes(bool attacking) -> void {
    notBuilt();
}
