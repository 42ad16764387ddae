// Players and teams of the month and of the year: when they are chosen, and what their awards are called. Who
// wins them: AwardWinners.h
#pragma once

#include "club/AwardType.h"
#include "core/DateTime.h"
#include "persistence/CareerHistory.h"

#include <string>
#include <vector>

namespace Awards {
bool AreDue(DateTime lastPass);  // by the calendar since then, or because leagues have ended
void Process(DateTime lastPass); // may run on the worker
void CalculateContiYearlyAwards();
int ClubsBestPlayerOfTheYear(const std::string& season);   // of the user's club
std::vector<PlayerAwardRec> GetPlayerAwards(int playerID); // no secrets
std::string GetAwardName(AwardType award);                 // empty for runners-up
} // namespace Awards
