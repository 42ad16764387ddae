#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

// The players enter themselves among the people before the officials do.
cMatch::cMatch(const SeFixtureInfoData& fixture, MatchHost& host)
    : fixtureInfo(fixture), host(host), managedTeam(fixture.teams[HOME].isAI ? AWAY : HOME),
      squads{std::make_unique<cSquad>(*this, HOME, fixtureInfo.teams[HOME]),
             std::make_unique<cSquad>(*this, AWAY, fixtureInfo.teams[AWAY])},
      teams{std::make_unique<cTeam>(*this, HOME, fixtureInfo.teams[HOME], *squads[HOME]),
            std::make_unique<cTeam>(*this, AWAY, fixtureInfo.teams[AWAY], *squads[AWAY])} {
    teams[HOME]->otherTeam = teams[AWAY].get();
    teams[AWAY]->otherTeam = teams[HOME].get();
    rand.setSeed(fixture.seed);
    initTiming();
    initState();
}

cMatch::~cMatch() = default;

auto cMatch::player(cPlayerID id) -> cPlayer* {
    notBuilt();
}

auto cMatch::update(float time) -> float {
    notBuilt();
}

auto cMatch::newGenerateStatesToTime(float time) -> float {
    notBuilt();
}

auto cMatch::generateState() -> void {
    notBuilt();
}

auto cMatch::runToNewRun(float time, float nextTime) -> void {
    notBuilt();
}

auto cMatch::removeOldSections(float time) -> void {
    notBuilt();
}

auto cMatch::IsFastForwarding() const -> bool {
    notBuilt();
}
