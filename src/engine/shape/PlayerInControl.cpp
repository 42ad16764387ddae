#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::processPlayerInControl() -> void {
    notBuilt();
}
