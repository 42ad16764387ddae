#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cMatch::prepareNextState() -> void {
    notBuilt();
}

auto cMatch::runState() -> void {
    notBuilt();
}

auto cMatch::applyResult(const cPlayResult& result) -> void {
    notBuilt();
}
