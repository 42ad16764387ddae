#include "engine/officials/cInjuries.h"

#include "engine/NotBuilt.h"

auto cInjuries::data() -> std::span<const cInjuredPart> {
    notBuilt();
}

auto cInjuries::find(int id) -> const cInjuredPart* {
    notBuilt();
}

auto cInjuries::getDuration(const cInjuredPart& kind, cRand& rand) -> int {
    notBuilt();
}

auto cInjuries::isInjuryRecordState(int engineState) -> bool {
    notBuilt();
}

auto cInjuries::filter(int severity) -> std::vector<int> {
    notBuilt();
}
