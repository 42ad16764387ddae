#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::prepareCorner(const v3d& exit, const cCollisionInfo::Boundary& boundary, cPlayer& taker)
    -> float {
    notBuilt();
}

auto cTeam::wideFreeKickPositioning(const v3d& crossPos, float time) -> float {
    notBuilt();
}

auto cTeam::getCornerPreferredAttackingPositions(int takerNum, int phase, const v3d& ball, int direction)
    -> PointsByNumber {
    notBuilt();
}

auto cTeam::getCornerPreferredDefendingPositions(int phase, bool high, const PointsByNumber& attackers,
                                                 const v3d& ball, int direction) -> PointsByNumber {
    notBuilt();
}

auto cTeam::getBestAerialPlayers(bool attacking) -> std::vector<int> {
    notBuilt();
}

auto cTeam::getCornerDetailsType(EngineState state) -> int {
    notBuilt();
}

auto cTeam::moveMulti(const PointsByNumber& places, float deceleration) -> float {
    notBuilt();
}

auto cTeam::moveMultiAppendHack(const PointsByNumber& places, cRange distance, cRange time) -> void {
    notBuilt();
}
