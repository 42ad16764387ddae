#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cMatch::processShootout() -> void {
    notBuilt();
}
