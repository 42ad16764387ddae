#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::processInstructions() -> void {
    notBuilt();
}

auto cTeam::halftimeInstructions(const cSquad::cPendingRes& pending) -> void {
    notBuilt();
}
