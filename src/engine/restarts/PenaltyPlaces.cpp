#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::getPenaltyBallAndKickerPos(cPlayer& taker, int direction) -> KickSpots {
    notBuilt();
}

auto cTeam::formationToPenalty(cPlayer& taker, int playerOnBall) -> float {
    notBuilt();
}

auto cTeam::getAvailablePenaltyTaker() -> int {
    notBuilt();
}

auto cTeam::getBestPenaltyTaker(int rank) -> int {
    notBuilt();
}

auto cTeam::getShootoutPositions(int direction) -> PointsByNumber {
    notBuilt();
}

auto cTeam::getShootoutTakerNum(int kick) -> int {
    notBuilt();
}
