#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::processPenalty() -> void {
    notBuilt();
}
