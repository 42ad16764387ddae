#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::getDribbleScore(cDecisionResult& result, bool inRange, const v3d& toGoal, float& highScore,
                              float interval) -> bool {
    notBuilt();
}

auto cPlayer::getHoldBallScore(cDecisionResult& result, float& highScore, float interval) -> bool {
    notBuilt();
}

auto cPlayer::getStandoffScore(cDecisionResult& result, bool inRange, float& highScore, float interval)
    -> void {
    notBuilt();
}

auto cPlayer::getShotScore(cDecisionResult& result, float& highScore, float interceptTime, float interval)
    -> void {
    notBuilt();
}

auto cPlayer::getKeeperActionScore(cDecisionResult& result, bool preselect, float interval) -> void {
    notBuilt();
}

auto cPlayer::findBestDribble(float& dribbleScore, int& dtype, float interval) -> v3d {
    notBuilt();
}

auto cPlayer::UsingLeftFoot() const -> bool {
    notBuilt();
}

auto cPlayer::GetPreferredFoot(char foot) -> Foot {
    notBuilt();
}
