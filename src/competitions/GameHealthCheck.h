// Looks over the competitions every day: plays what was missed, and stops the career with a clear message
// when a draw or a new season came out wrong. Its state belongs to the running program, not to the career.
#pragma once

#include "core/Dictionary.h"

#include <string>
#include <vector>

class ContinentalComp;
class Season;

namespace GameHealthCheck {
struct State {
    Dictionary<int, bool> ContinentalPlayoffDrawSuccess; // by competition id
    Dictionary<int, bool> ContinentalGroupStageSuccess;
    Dictionary<int, bool> LeaguePlayoffDrawSuccess; // by association id
    bool SeasonCreatedSuccessfully = true;
    std::string ErrorMessage;
};
extern State state;

void DailyHealthCheck();
bool RunContinentalPlayoffChecks(const ContinentalComp& competition);
bool RunContinentalGroupStageChecks(const ContinentalComp& competition);
bool CheckGroupStageCreatedFully(const ContinentalComp& competition);
bool RunContinetalKnockoutChecks(const ContinentalComp& competition);
bool CheckLeaguesInSeason(const Season& season);
bool CheckClubsList(const std::vector<short>& clubs); // no club 0, none twice
void TurnOnGameStopper(const std::string& message);
} // namespace GameHealthCheck
