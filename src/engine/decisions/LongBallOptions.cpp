#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::getLongBallScore(cDecisionResult& result, specialShotTypes shotType, float& highScore,
                               float interceptTime, float interval) -> void {
    notBuilt();
}
