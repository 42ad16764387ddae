#include "club/ClubConfidence.h"

#include "career/Game.h"
#include "core/CompetitionConstants.h"

#include <algorithm>

// The board doesn't judge results yet.
void ClubConfidence::CalculateBoardConfidenceMonthly() {}

void ClubConfidence::CalculateWinCompBoardConfidence(int competitionType) {
    switch (competitionType) {
    case Constants::CONST_COMPETITION_TYPE_LEAGUE:
    case Constants::CONST_COMPETITION_TYPE_CUP:
        BoardConfidence += 10;
        break;
    case Constants::CONST_COMPETITION_TYPE_CONTINENTAL:
        BoardConfidence += 20;
        break;
    }
    BoardConfidence = std::clamp(BoardConfidence, 0, 100);
}

int ClubConfidence::GetManagerRating() {
    constexpr int gamesToProveHimself = 50;
    const int average = Club::GetAverageRating(Game::GetCurrentUserClubID());
    const int games = Game::instance->ManagedClubProfile.GetGamesPlayedCurrentClub();
    const double trust = (0.9 + 0.2 * (BoardConfidence / 100)) * average;
    const float start = static_cast<float>(games) / 200 + 0.75F;
    const int rating =
        toInt(games >= gamesToProveHimself ? trust : static_cast<double>(start * static_cast<float>(trust)));
    return ManagerRating = std::clamp(rating, 0, average);
}

int ClubAmbition::GetExpectedLeaguePosition(short clubID) {
    const ChosenLeague* league = Game::instance->g_season.GetLeague(Club::GetLeagueDataId(clubID));
    if (!league) return 0;
    const std::vector<ClubRating>& standings = league->PredictedStandings; // the best first
    const auto own = std::ranges::find(standings, clubID, &ClubRating::ClubID);
    if (own == standings.end()) return 0;
    for (auto better = own; better != standings.begin();) {
        --better;
        if (better->Rating > own->Rating) return static_cast<int>(better - standings.begin()) + 2;
    }
    return static_cast<int>(own - standings.begin()) + 1;
}
