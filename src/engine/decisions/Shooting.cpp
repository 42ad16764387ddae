#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::shoot(const Info& options) -> cPlayResult {
    notBuilt();
}

auto cPlayer::createDeadBallEngineStateInfo(const cCollisionInfo& collision) -> DeadBall {
    notBuilt();
}
