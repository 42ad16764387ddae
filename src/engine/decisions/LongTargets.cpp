#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::longBallScore(cPlayer& kicker, specialShotTypes kickType, float interceptTime, float interval)
    -> std::optional<cLongBallResult> {
    notBuilt();
}

auto cTeam::spaceBallScore(cPlayer& kicker, float threshold, float interceptTime, float interval)
    -> std::vector<cSpaceBallResult> {
    notBuilt();
}
