/*
 * Stores matches in numbered slots and hands freed slots out again, so that a FixtureRef, which
 * holds a number, finds its match in the current game's table.
 */
#include "competitions/FixtureTable.h"

#include "competitions/Fixture.h"
#include "game/Game.h"

Fixture& FixtureRef::operator*() const {
    return (*Game::instance->g_fixtures)[place];
}

FixtureRef FixtureTable::Add(Fixture fixture) {
    if (unused.empty()) {
        fixtures.emplace_back(std::move(fixture));
        return FixtureRef(static_cast<int>(fixtures.size()) - 1);
    }
    const int index = unused.back();
    unused.pop_back();
    fixtures.at(index) = std::move(fixture);
    return FixtureRef(index);
}

void FixtureTable::KeepOnly(const std::vector<FixtureRef>& inUse) {
    std::vector<bool> kept(fixtures.size());
    for (FixtureRef fixture : inUse) {
        if (fixture) kept[fixture.index()] = true;
    }
    unused.clear();
    // Counting down leaves the lowest free number at the back of unused, where Add takes it first:
    // with 2 and 5 free, 2 goes next.
    for (int index = static_cast<int>(fixtures.size()) - 1; index >= 0; --index) {
        if (kept[index]) continue;
        fixtures.at(index) = {};
        unused.push_back(index);
    }
}
