#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::checkInterception(const PathCheck& path) -> cInterception {
    notBuilt();
}

auto cTeam::shotCheckInterception(const PathCheck& path) -> cInterception {
    notBuilt();
}

auto cTeam::sliderCheckInterception(const PathCheck& path) -> std::optional<cPlayResult> {
    notBuilt();
}

auto cTeam::firstToPoint(const v3d& point, std::span<const int> ignore, float interval) -> cClosestPlayer {
    notBuilt();
}

auto cTeam::firstToPointList(const v3d& point, std::span<cPlayer* const> players) -> cClosestPlayer {
    notBuilt();
}

auto cTeam::block(cPlayer& attacker, float time) -> cPlayer* {
    notBuilt();
}

auto cTeam::checkBlock(const v3d& point, float interval) -> std::optional<cClosestPlayer> {
    notBuilt();
}

auto cTeam::getInterceptors(const v3d& start, const v3d& end, std::span<cPlayer* const> players,
                            float minRatio, float interval) -> cInterceptors {
    notBuilt();
}
