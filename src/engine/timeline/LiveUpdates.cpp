#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cMatch::doLiveUpdates(int index) -> void {
    notBuilt();
}
