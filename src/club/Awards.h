// Players and teams of the month and of the year.
#pragma once

namespace Awards {
void Process(); // every hour: what is due by the calendar
void CalculateLeagueYearlyAwards(int associationID);
void CalculateContiYearlyAwards();
} // namespace Awards
