#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::manageAITactics(EngineState reason) -> void {
    notBuilt();
}

auto cTeam::DoLateMatchSubs() -> void {
    notBuilt();
}

auto cTeam::fillTacticObjectFromSETactics(TacticInfo& info, const cTactics& tactics) const -> void {
    notBuilt();
}

auto cTeam::fillSETacticsFromTacticObject(cTactics& tactics, const TacticAction& orders) -> void {
    notBuilt();
}
