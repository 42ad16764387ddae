#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cMatch::processOutOfPlay() -> cPlayResult {
    notBuilt();
}

auto cMatch::ballOutOfPlay() const -> bool {
    notBuilt();
}

auto cMatch::getCorner(const v3d& pos) -> std::string_view {
    notBuilt();
}

auto cMatch::getFreeKickType(const v3d& pos, const cPlayer& taker, int kickDirection) const
    -> std::string_view {
    notBuilt();
}

auto cMatch::getKickerPos(const v3d& kickPos, int goalDirection, const cPlayer& taker, float maxRunLength)
    -> v3d {
    notBuilt();
}

auto cMatch::whoseGoal(int end) const -> Side {
    notBuilt();
}
