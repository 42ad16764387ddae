#include "club/HonoursHelper.h"

#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/CupData.h"
#include "game/Game.h"
#include "profile/ChallengeController.h"
#include "world/LeagueData.h"

namespace {

void Add(Dictionary<short, short>& honours, int year, short winnerID) {
    honours[static_cast<short>(year)] = winnerID;
    ChallengeController::CheckTrophyChallenge(winnerID);
}

} // namespace

void HonoursHelper::AddWinnerToHonours(LeagueData& league, short winnerID, const std::string& seasonID) {
    Add(league.Honours, Season::GetEndYear(seasonID), winnerID);
    ChallengeController::CheckChallengeAfterMatch(); // it may have been for this title
}

void HonoursHelper::AddWinnerToHonours(CupData& cup, short winnerID, const std::string& seasonID) {
    Add(cup.Honours, Season::GetEndYear(seasonID), winnerID);
}

void HonoursHelper::AddWinnerToHonours(ContinentalComp& competition, short winnerID,
                                       const std::string& seasonID) {
    const bool playedInDecember = competition.competitionid == ClubWorldCup;
    Add(competition.Honours, playedInDecember ? Season::GetStartYear(seasonID) : Season::GetEndYear(seasonID),
        winnerID);
}
