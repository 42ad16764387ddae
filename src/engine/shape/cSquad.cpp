#include "engine/shape/cSquad.h"

#include "engine/NotBuilt.h"

cSquad::cSquad(cMatch& match, Side side, const SeFixtureInfoTeamData& teamInfo)
    : homeAway(side), isAI(teamInfo.isAI), match(match), teamInfo(teamInfo) {}

auto cSquad::update(float t) -> void {
    notBuilt();
}

auto cSquad::getPrevTimelineEntry(float t) const -> const cTactics* {
    notBuilt();
}

auto cSquad::invalidateFuture(float t) -> void {
    notBuilt();
}

auto cSquad::isAvailable(int slot) const -> bool {
    notBuilt();
}

auto cSquad::isSentOff(int slot) const -> bool {
    notBuilt();
}

auto cSquad::isOffInjured(int slot) const -> bool {
    notBuilt();
}

auto cSquad::getPlayersOnPitch() const -> std::vector<int> {
    notBuilt();
}

auto cSquad::getFitness(int playerNum) -> float {
    notBuilt();
}

auto cSquad::sendOff(int slot, float t) -> void {
    notBuilt();
}

auto cSquad::giveYC(int slot, float t) -> bool {
    notBuilt();
}

auto cSquad::getYCs(int slot) const -> int {
    notBuilt();
}

auto cSquad::injure(int slot, float t, int injuryId, int injLen) -> void {
    notBuilt();
}
