#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::getBestPassScore(cDecisionResult& result, float& highScore, bool allowTurn,
                               specialShotTypes specialType, float interceptTime, float interval) -> void {
    notBuilt();
}

auto cPlayer::getBackPassScore(cDecisionResult& result, float& highScore, float interceptTime, float interval)
    -> void {
    notBuilt();
}

auto cPlayer::getSpaceBallScore(cDecisionResult& result, float& highScore, float interceptTime,
                                float interval) -> void {
    notBuilt();
}

auto cPlayer::getBestThrowScore() -> std::optional<cPlayerPos> {
    notBuilt();
}

auto cPlayer::getPlayersInRect(int goalDirection, const v3d& pos, float lowX, float highX, float lowY,
                               float highY, float interval) -> std::vector<cPlayer*> {
    notBuilt();
}
