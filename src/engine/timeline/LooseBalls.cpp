#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cMatch::processFreeBall() -> cPlayResult {
    notBuilt();
}

auto cMatch::processSlidingTackle() -> cPlayResult {
    notBuilt();
}

auto cMatch::processHittingPost() -> cPlayResult {
    notBuilt();
}
