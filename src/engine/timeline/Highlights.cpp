#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cMatch::setMinorityReport(float start, float end) -> void {
    notBuilt();
}

auto cMatch::checkHighlightTime(float time) -> float {
    notBuilt();
}

auto cMatch::checkMinorityReport() -> void {
    notBuilt();
}
