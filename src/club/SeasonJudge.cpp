#include "club/SeasonJudge.h"

#include "club/ClubConfidence.h"
#include "club/ManagedClubProfile.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>

using enum OverallObjective;

namespace {

bool CanGoDown(int leagueID) {
    const LeagueData* league = LeagueData::GetLeague(leagueID);
    return !league || league->NumRelegated + league->NumPlayoffRelegated > 0;
}

// The last place that fulfils the aim
int LastPlaceFor(OverallObjective aim, int leagueID) {
    const int clubs = ChosenLeague::GetNumTeams(leagueID);
    const LeagueBands bands(clubs);
    switch (aim) {
    case ChallengeForTitle:
        return ClubAmbition::NumLeagueTitleChallengers;
    case Playoffs:
        return bands.Top;
    case TopHalfTable:
        return bands.TopMid;
    case MidTable:
        return bands.LowMid;
    case BattleRelegation:
        break;
    }
    const LeagueData* league = LeagueData::GetLeague(leagueID);
    return CanGoDown(leagueID) && league ? league->LastSafePlace() : clubs - 1;
}

SeasonJudge::Verdict JudgePlace(OverallObjective aim, int place, int leagueID) {
    using enum SeasonJudge::Verdict;
    if (place > LastPlaceFor(aim, leagueID)) return Below;
    const int better = aim == ChallengeForTitle
                           ? 1
                           : LastPlaceFor(static_cast<OverallObjective>(static_cast<int>(aim) - 1), leagueID);
    return place <= better ? Above : AsAsked;
}

} // namespace

OverallObjective SeasonJudge::GetAim(int strongerClubs, int clubs) {
    constexpr int titleContenders = 4;
    const LeagueBands bands(clubs);
    if (strongerClubs < titleContenders) return ChallengeForTitle;
    if (strongerClubs <= bands.Top) return Playoffs;
    if (strongerClubs <= bands.TopMid) return TopHalfTable;
    return strongerClubs <= bands.LowMid ? MidTable : BattleRelegation;
}

std::string SeasonJudge::GetAimText(OverallObjective aim, int leagueID) {
    constexpr const char* keys[] = {"objective-title-challenge", "objective-high-finish",
                                    "objective-top-half", "objective-mid-table",
                                    "objective-avoid-relegation"};
    const bool isSafe = aim == BattleRelegation && !CanGoDown(leagueID);
    return Translation::GetText(isSafe ? "objective-avoid-last-place" : keys[static_cast<int>(aim)]);
}

bool SeasonJudge::TableTells(int gamesPlayed) {
    return gamesPlayed >= 5;
}

bool SeasonJudge::IsOver(short clubID) {
    const ChosenLeague* league = Game::instance->g_season->GetLeague(Club::GetLeagueDataId(clubID));
    return league && league->GetNumGamesPlayed(clubID) >= league->NumMatches();
}

int SeasonJudge::GetExpectedPlace(short clubID) {
    return TableTells(Club::GetNumberOfLeagueGamesPlayed(clubID))
               ? LeagueList::GetLeaguePosition(clubID)
               : Club::GetPredictedLeaguePosition(clubID) + 1;
}

SeasonJudge::Verdict SeasonJudge::Judge(OverallObjective aim, int place, int leagueID, int gamesPlayed) {
    return TableTells(gamesPlayed) ? JudgePlace(aim, place, leagueID) : Verdict::TooEarly;
}

SeasonJudge::Verdict SeasonJudge::JudgeUser() {
    const short club = Game::GetCurrentUserClubID();
    return Judge(Game::instance->ManagedClubProfile->SeasonObjective, LeagueList::GetLeaguePosition(club),
                 Club::GetLeagueDataId(club), Club::GetNumberOfLeagueGamesPlayed(club));
}

SeasonJudge::Verdict SeasonJudge::JudgeUser(const std::string& endedSeason) {
    const short club = Game::GetCurrentUserClubID();
    const int association = Game::GetCurrentUserClubAssociation();
    const OverallObjective aim = Game::instance->ManagedClubProfile->SeasonObjective;
    const SeasonLog* log = Season::FindSeasonLog(association, endedSeason);
    const int division = log ? log->GetDivision(club) : 0;
    if (division == 0) return Verdict::TooEarly;
    const int leagueID = LeagueData::GetLeague(division, association, false)->LeagueID;
    if (aim != BattleRelegation || !CanGoDown(leagueID))
        return JudgePlace(aim, log->GetFinalPlace(club), leagueID);
    const bool hasGoneDown = std::ranges::count(log->Leagues[division - 1].RelegatedClubs, club) > 0;
    return hasGoneDown ? Verdict::Below : Verdict::AsAsked;
}
