#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::getWallOffset(const v3d& kickPos) -> v3d {
    notBuilt();
}

auto cTeam::getFreeKickNearPost(const v3d& ball, float yOffset, int direction) -> v3d {
    notBuilt();
}

auto cTeam::buildWall(const v3d& kickPos, int count, std::vector<int>& wallPlayers) -> float {
    notBuilt();
}

auto cTeam::freezeWall(const v3d& kickPos, bool jump) -> void {
    notBuilt();
}
