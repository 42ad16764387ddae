#include "engine/shape/cSquad.h"

#include "engine/NotBuilt.h"

auto cSquad::requestChanges(const cTactics& changes, float t, bool force) -> cChanges {
    notBuilt();
}

auto cSquad::testPendingInstructions() -> cPendingRes {
    notBuilt();
}

auto cSquad::doPendingInstructions(float t) -> cChanges {
    notBuilt();
}

auto cSquad::createTimelineData(float t) -> cTactics {
    notBuilt();
}

auto cSquad::clearFutureTimeline(float t) -> void {
    notBuilt();
}

auto cSquad::testSwaps(const LineUp& lineUp) const -> cTestRes {
    notBuilt();
}

auto cSquad::testInst(const cInstructions& inst) const -> cTestRes {
    notBuilt();
}

auto cSquad::getSubsFromSwapData(const LineUp& current, const LineUp& requested) const -> Pairs {
    notBuilt();
}

auto cSquad::getOnPitchSwaps(const LineUp& current, const LineUp& requested) const -> Pairs {
    notBuilt();
}

auto cSquad::doSwaps(const LineUp& lineUp, float t) -> cTestRes {
    notBuilt();
}

auto cSquad::doInst(const cInstructions& inst, float t) -> cTestRes {
    notBuilt();
}
