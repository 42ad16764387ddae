// Fills lists of matches: the kit's FixtureRow, and its MatchdayRow, which also heads a competition.
#pragma once

#include "competitions/CompetitionRounds.h"
#include "competitions/Fixture.h"
#include "competitions/matchday/MatchdayGroups.h"
#include "ui/Element.h"

#include <span>
#include <string>

namespace Helpers {
// What a shoot-out and two legs add to the score, the home club of this match first; mostly empty.
std::string GetTieText(FixtureRef fixture);
short GetTrophyWinner(const Fixture& match); // 0: it is no final, or hasn't been played
void SetFixtureRow(ui::Element& row, FixtureRef fixture);

// A tap leads to the clubs, the league's table and the report of a match, if the list may be tapped at all.
void SetMatchdayRows(ui::Element& list, std::span<const MatchdayGroup> groups, bool interactive);
// Who meets whom, and how it ended
void SetTieRows(ui::Element& list, const Turn& turn);
void SetRoundRows(ui::Element& list, const CompetitionRound& round); // a heading for each day
} // namespace Helpers
