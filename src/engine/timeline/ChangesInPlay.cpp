#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cMatch::triggerInstructionState() -> void {
    notBuilt();
}

auto cMatch::subAllowed(EngineState state) const -> bool {
    notBuilt();
}

auto cMatch::isSubState(EngineState state) -> bool {
    notBuilt();
}

auto cMatch::isTacticsAllowed(EngineState state) -> bool {
    notBuilt();
}

auto cMatch::getTeamTactics(Side side, bool ignorePending) const -> cTactics {
    notBuilt();
}

auto cMatch::setTeamTactics(const cTactics& tactics, Side side) -> cSquad::cChanges {
    notBuilt();
}
