// The two ways to set up a season's cup: from the calendar in the database, or by rule.
#pragma once

#include "competitions/cups/Cup.h"

namespace CupSetup {
// A turn whose clubs are drawn at once, in pairs from a shuffled list; what is left over has a bye.
void AddDrawnTurn(Cup& cup, const std::vector<short>& clubs, int matches, DateTime date, DateTime kickOff);
// A turn that waits for its draw. A single match is the final.
void AddOpenTurn(Cup& cup, int matches, DateTime date);

std::vector<CupTeamsInfo> CreateClubListForShield(const Cup& cup, int places);
int AverageRating(const std::vector<short>& clubs);

void StartWithoutCalendar(Cup& cup, CupTypeID cupType);
} // namespace CupSetup
