// Writes the winner of a season into the honours of a competition, under the year in which the season ended.
#pragma once

#include <string>

class ContinentalComp;
class CupData;
class LeagueData;

namespace HonoursHelper {
void AddWinnerToHonours(LeagueData& league, short winnerID, const std::string& seasonID);
void AddWinnerToHonours(CupData& cup, short winnerID, const std::string& seasonID);
void AddWinnerToHonours(ContinentalComp& competition, short winnerID, const std::string& seasonID);
} // namespace HonoursHelper
