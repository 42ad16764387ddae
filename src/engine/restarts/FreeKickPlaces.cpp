#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::freekickFormations(std::string_view type, const v3d& kickPos, const v3d& formationPoint,
                               float time) -> float {
    notBuilt();
}

auto cTeam::buildFreekickCentre(const v3d& kickPos) -> float {
    notBuilt();
}

auto cTeam::buildFreekickLine(const v3d& kickPos) -> float {
    notBuilt();
}

auto cTeam::getFreeKickLineStart(const v3d& kickPos) -> v3d {
    notBuilt();
}
