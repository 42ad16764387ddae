#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::returnPlayersToKickOffPositions(const KickOffReturn& how, float* time) -> std::array<int, 2> {
    notBuilt();
}

auto cTeam::returnPlayersToTunnel() -> float {
    notBuilt();
}

auto cTeam::celebrateGoal(Info goal) -> float {
    notBuilt();
}

auto cTeam::standstill(std::span<const int> ignore, float extraDistance) -> float {
    notBuilt();
}

auto cTeam::getSubOnPositions() -> FormationPoints {
    notBuilt();
}
