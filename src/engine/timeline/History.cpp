#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cMatch::saveState() -> const cState& {
    notBuilt();
}

auto cMatch::loadState(const cState& state) -> void {
    notBuilt();
}

auto cMatch::loadStateFromHistory(float time) -> bool {
    notBuilt();
}

auto cMatch::chopHistory(float time) -> void {
    notBuilt();
}

auto cMatch::findStateIndexInHistory(float time) const -> int {
    notBuilt();
}

auto cMatch::stateLoadedForTime(float time) const -> bool {
    notBuilt();
}
