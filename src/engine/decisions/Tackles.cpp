#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::tackle(cPlayer& intercept, cPlayer& opposing, const v3d& tacklePos, float timeOffset)
    -> cTackleRes {
    notBuilt();
}

auto cPlayer::getTackleType(const cInterception& intercept, const v3d& ballPos, float interval)
    -> tackleTypes {
    notBuilt();
}

auto cPlayer::createFoulCheck(cPlayer& tackled, cPlayer& tackler, tackleTypes type, Info& info) -> void {
    notBuilt();
}

auto cPlayer::checkTackle(cDecisionResult& result, float interval) -> Info {
    notBuilt();
}

auto cPlayer::tackle(const Info& info) -> cPlayResult {
    notBuilt();
}

auto cPlayer::fallOver() -> void {
    notBuilt();
}

auto cPlayer::GetFoulAnim() -> PlayerAnimation {
    notBuilt();
}

auto cPlayer::GetTackledAnim() -> PlayerAnimation {
    notBuilt();
}

auto cPlayer::GetTacklerAnim() -> PlayerAnimation {
    notBuilt();
}
