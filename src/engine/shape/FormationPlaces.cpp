#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::formationGridToPercentage(std::span<const FormationPosData> cells) -> void {
    notBuilt();
}

auto cTeam::formationToMetres(const FormationPoints& percent) -> FormationPoints {
    notBuilt();
}

auto cTeam::getFormationPos(int index, const FormationPoints& points) const -> v3d {
    notBuilt();
}

auto cTeam::getFormationEdges(const v3d& ball, Side teamInPlay, float bias) -> FormationEdges {
    notBuilt();
}

auto cTeam::formationCompress(const FormationPoints& metres, const FormationEdges& edges) -> FormationPoints {
    notBuilt();
}

auto cTeam::formationToPos(const v3d& ball, Side teamInPlay, float bias) -> FormationPoints {
    notBuilt();
}

auto cTeam::formationToOwnHalf(const FormationPoints& metres) -> FormationPoints {
    notBuilt();
}

auto cTeam::GetBallFormationPosition(cPlayer& player, const v3d& ball, const v2d& slot,
                                     const cFormation::cFormationOptions& options, std::optional<v3d> push)
    -> std::optional<v3d> {
    notBuilt();
}

auto cTeam::IsBallOnThisPlayersSide(const v2d& slot, const v3d& ball) const -> bool {
    notBuilt();
}

auto cTeam::formationToBallPos(const v3d& ball, Side teamInPlay, const cFormation::cFormationOptions& options)
    -> float {
    notBuilt();
}

auto cTeam::formationToCornerBallPos(const v3d& ball, Side teamInPlay,
                                     const cFormation::cFormationOptions& options) -> float {
    notBuilt();
}

auto cTeam::scaleFormations(const v3d& ball, Side teamInPlay, const cFormation::cFormationOptions& own,
                            const cFormation::cFormationOptions& others, float time) -> float {
    notBuilt();
}
