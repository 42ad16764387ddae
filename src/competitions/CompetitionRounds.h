// The matches of one competition in rounds, as its schedule pages show them: a round is seven days, counted
// from the first match.
#pragma once

#include "competitions/Schedule.h"

#include <vector>

using CompetitionRound = std::vector<FixtureSet>; // only matches of the competition

// A league's play-offs follow its last round. Matches whose clubs aren't known yet don't count.
std::vector<CompetitionRound> GetCompetitionRounds(int competitionType, int competitionID);
int GetRoundToShow(const std::vector<CompetitionRound>& rounds); // the first that isn't over, else the last
