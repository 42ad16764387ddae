#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::dribble(const Info& info) -> cPlayResult {
    notBuilt();
}

auto cPlayer::turnToAngle(const Info& info) -> cPlayResult {
    notBuilt();
}

auto cPlayer::getSlowDribbleSpeed() const -> float {
    notBuilt();
}

auto cPlayer::dribbleKickLength() const -> float {
    notBuilt();
}

auto cPlayer::dribbleError() const -> float {
    notBuilt();
}
