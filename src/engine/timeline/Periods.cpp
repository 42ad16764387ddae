#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cMatch::initTiming() -> void {
    notBuilt();
}

auto cMatch::endCurrentPeriod(float t, bool shootout) -> void {
    notBuilt();
}

auto cMatch::simTimeToMatchTime(float t) const -> float {
    notBuilt();
}

auto cMatch::goodTimeToBlowWhistle() -> bool {
    notBuilt();
}

auto cMatch::triggerPeriodEndState() -> void {
    notBuilt();
}

auto cMatch::endOfHalf() const -> bool {
    notBuilt();
}

auto cMatch::processEndOfHalf() -> cPlayResult {
    notBuilt();
}

auto cMatch::scoresTied(std::array<int, 2> score, bool isLeg2, std::array<int, 2> leg1Score) -> TiedResult {
    notBuilt();
}

auto cMatch::gameEndsInThisHalf() const -> EndOfGame {
    notBuilt();
}
