// What the scouts know about the user's next opponent.
#pragma once

#include "game/FixtureRef.h"
#include "tactics/Team.h"

#include <vector>

struct OppositionReport {
    std::vector<int> toWatch; // three players, the top scorer first
    std::vector<int> injured;
    std::vector<int> suspended; // for this match
    Team expected;

    OppositionReport(FixtureRef fixture, short opponent);
};
