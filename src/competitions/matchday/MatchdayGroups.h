// The matches of one day and time in the order in which the person reads them: by competition, his own league
// first.
#pragma once

#include "game/FixtureRef.h"

#include <string>
#include <vector>

struct FixtureSet;

struct MatchdayGroup {
    int competitiontype = 0;
    int competitionid = 0;
    int countryid = 0;
    std::vector<FixtureRef> fixtures;

    bool IsUsersLeague() const;
    std::string GetName() const;
};

std::vector<MatchdayGroup> GetMatchdayGroups(const FixtureSet& set);
