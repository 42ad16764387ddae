#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::checkBallControl(cDecisionResult& result, float interval) -> Info {
    notBuilt();
}

auto cPlayer::controlHeader(float relSpeed, float interval) -> Info {
    notBuilt();
}

auto cPlayer::findBestControl(float interval) -> v3d {
    notBuilt();
}

auto cPlayer::control(const Info& info) -> cPlayResult {
    notBuilt();
}

auto cPlayer::controlClearance() -> Info {
    notBuilt();
}

auto cPlayer::GetControlAnimation(bool& animate, float contactTime) -> PlayerAnimation {
    notBuilt();
}

auto cPlayer::ChooseBetweenHighKickAndChest(float time) -> PlayerAnimation {
    notBuilt();
}

auto cPlayer::PlayControlAnimation(float contactTime) -> void {
    notBuilt();
}

auto cPlayer::getOffsetFromBall(float facing, Foot foot, PlayerAnimation animation, float turnTime,
                                bool animate) -> v3d {
    notBuilt();
}
