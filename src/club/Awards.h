// Players and teams of the month and of the year.
#pragma once

#include "club/AwardType.h"

#include <string>

namespace Awards {
void Process(); // every hour: what is due by the calendar
void CalculateLeagueYearlyAwards(int associationID);
void CalculateContiYearlyAwards();
int ClubsBestPlayerOfTheYear();            // of the user's club, for the season that has ended
std::string GetAwardName(AwardType award); // empty for runners-up
} // namespace Awards
