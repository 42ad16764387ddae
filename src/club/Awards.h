// Players and teams of the month and of the year.
#pragma once

#include "club/AwardType.h"

#include <string>

namespace Awards {
void Process(); // every hour: what is due by the calendar
void CalculateLeagueYearlyAwards(int associationID);
void CalculateContiYearlyAwards();
std::string GetAwardName(AwardType award); // empty for runners-up
} // namespace Awards
