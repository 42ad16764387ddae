#include "engine/shape/cFormation.h"
#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cFormation::CalculateFormationPosition(cPlayer& player, const v3d& ballInSideFrame,
                                            const cFormationOptions& options) -> v3d {
    notBuilt();
}

auto cFormation::CalculateKeeperFormationPosition(cPlayer& keeper, const v3d& ballInSideFrame) -> void {
    notBuilt();
}

auto cFormation::MakeFormationRun(cPlayer& player, const v3d& ballInSideFrame,
                                  const cFormationOptions& options) -> float {
    notBuilt();
}

auto cTeam::formationsToBallPos(const cFormation::cFormationParams& params) -> void {
    notBuilt();
}

auto cTeam::PlayersToFormationPositions(const v3d& ball, bool temporary,
                                        const cFormation::cFormationOptions& options) -> void {
    notBuilt();
}

auto cTeam::GenerateThreatLevels() -> void {
    notBuilt();
}

auto cTeam::GenerateDecisionSets(bool attacking) -> void {
    notBuilt();
}

auto cTeam::GenerateReactionTimes() -> void {
    notBuilt();
}

auto cTeam::BuildAttackingPlan(const cFormation::cFormationParams& params) -> void {
    notBuilt();
}

auto cTeam::BuildDefensivePlan(const cFormation::cFormationParams& params) -> void {
    notBuilt();
}
