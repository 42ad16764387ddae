#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::selectPlan(specialShotTypes specialShotType, float interval) -> cPlan {
    notBuilt();
}

auto cPlayer::selectAction(specialShotTypes specialShotType) -> Info {
    notBuilt();
}

auto cPlayer::selectKeeperAction() -> cPlayResult {
    notBuilt();
}

auto cPlayer::inShootingRange(const v3d& pos, const v3d& toGoal) const -> bool {
    notBuilt();
}
