#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::getKickoffTaker() -> cPlayer* {
    notBuilt();
}

auto cTeam::getCornerTaker(const v3d& ball) -> int {
    notBuilt();
}

auto cTeam::getAvailableDeadBallTaker(int requested, const v3d& kickPos, int ignore) -> int {
    notBuilt();
}

auto cTeam::deadballPlayerSelect(cPlayer& taker, const v3d& kickPos, const v3d& formationPoint,
                                 std::string_view kickType) -> cDeadballPlayerNum {
    notBuilt();
}

auto cTeam::deadballReturn(const v3d& kickPos, const v3d& formationPoint, std::string_view kickType)
    -> std::optional<cDeadballPlayerNum> {
    notBuilt();
}

auto cTeam::kickerIntercept(cPlayer& taker, const v3d& kickPos, float earliest) -> float {
    notBuilt();
}

auto cTeam::getGoalKickBallAndKickerPos() -> KickSpots {
    notBuilt();
}

auto cTeam::getBallAndCornerPos(const cCollisionInfo::Boundary& boundary, const v3d& exit) -> KickSpots {
    notBuilt();
}

auto cTeam::tooCloseToDeadBall(float minDist, const v3d& ball, const v3d& pos) -> bool {
    notBuilt();
}
