#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::selectShotType(float interval) -> shotTypes {
    notBuilt();
}

auto cPlayer::getShotAim(int goalDirection, const v3d& toGoal, float distToGoal, shotTypes shotType,
                         float interval) -> cShotAimRes {
    notBuilt();
}

auto cPlayer::selectShotSide(const cInterceptors& centre, const cInterceptors& left,
                             const cInterceptors& right) -> shotAimWidth {
    notBuilt();
}

auto cPlayer::selectShotAim(int goalDirection, const v3d& toGoal, float distToGoal, shotTypes shotType,
                            specialShotTypes specialType) -> cShotAimRes {
    notBuilt();
}

auto cPlayer::selectFreekickAim(int goalDirection) -> cShotAimRes {
    notBuilt();
}

auto cPlayer::getShotAngle(float distToGoal, const v3d& toTarget) -> float {
    notBuilt();
}

auto cPlayer::getVecToGoal(float interval) -> v3d {
    notBuilt();
}

auto cPlayer::checkShoot(float interval) -> float {
    notBuilt();
}
