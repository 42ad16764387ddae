#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::pass(const Info& info) -> cPlayResult {
    notBuilt();
}

auto cPlayer::longBall(const Info& info) -> cPlayResult {
    notBuilt();
}

auto cPlayer::longKick(const LongKick& kick) -> cPlayResult {
    notBuilt();
}

auto cPlayer::spaceBallAlongGround(const Info& info) -> cPlayResult {
    notBuilt();
}

auto cPlayer::crossBall(float xoffset, float interval) -> Info {
    notBuilt();
}

auto cPlayer::getCrossCurl(const v3d& passPos, float interval) -> v3d {
    notBuilt();
}

auto cPlayer::passGoesThroughBox(const v3d& ourGoal, const v3d& passStart, const v3d& passDest) -> bool {
    notBuilt();
}
