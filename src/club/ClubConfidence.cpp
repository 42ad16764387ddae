#include "club/ClubConfidence.h"

#include "club/ManagedClubProfile.h"
#include "club/SeasonJudge.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/leagues/TablePlace.h"
#include "competitions/matchday/Matchday.h"
#include "core/ClubConfidenceConstants.h"
#include "core/CompetitionConstants.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "inbox/MessageManager.h"
#include "players/ability/Attributes.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <array>
#include <cmath>

using namespace ClubConfidenceConstants;
using enum ConfidenceHighlight;
using enum OverallObjective;

namespace {

// --- Matches

struct ResultPoints {
    int win, draw, loss;
};

// By how much the opponent is the stronger side.
ResultPoints PointsAgainst(int difference) {
    if (difference > 4) return {OppHighRatedWin, OppHighRatedDraw, OppHighRatedLoss};
    if (difference > 0) return {OppHighMidRatedWin, OppHighMidRatedDraw, OppHighMidRatedLoss};
    if (difference > -2) return {OppSameRatedWin, OppSameRatedDraw, OppSameRatedLoss};
    if (difference > -5) return {OppLowMidRatedWin, OppLowMidRatedDraw, OppLowMidRatedLoss};
    return {OppLowRatedWin, OppLowRatedDraw, OppLowRatedLoss};
}

// --- The month's place in the table

int ForTitle(int place, const LeagueBands& bands) {
    if (place == 1) return 10;
    if (place == 2) return 5;
    if (place < bands.Top) return 0;
    return place <= bands.TopMid ? -5 : -10;
}

int ForPlayoffs(int place, const LeagueBands& bands) {
    if (place <= ClubAmbition::NumLeagueTitleChallengers) return 10;
    if (place <= bands.Top) return 5;
    if (place <= bands.TopMid) return -5;
    return place <= bands.LowMid ? -10 : 0;
}

int ForTopHalf(int place, const LeagueBands& bands) {
    if (place <= bands.Top) return 10;
    if (place <= bands.TopMid) return 5;
    return place <= bands.LowMid ? -5 : -10;
}

int ForMidTable(int place, const LeagueBands& bands, const ChosenLeague& league) {
    if (place <= bands.LowMid) return ForTopHalf(place, bands);
    const int playoffPlaces = LeagueData::GetLeagueData(league.LeagueDataID).NumPlayoffRelegated;
    return place >= league.NumClubs() - playoffPlaces ? -10 : 0;
}

int PointsBehindSafety(const ChosenLeague& league, int place) {
    const int safePlace = LeagueData::GetLeagueData(league.LeagueDataID).LastSafePlace();
    return league.Points(league.ClubIX[safePlace - 1]) - league.Points(league.ClubIX[place - 1]);
}

int ForSurvival(int place, const LeagueBands& bands, const ChosenLeague& league) {
    constexpr int lostCause = 12; // points
    if (place <= bands.TopMid) return 10;
    if (place <= bands.LowMid) return 5;
    if (place < league.NumClubs()) return 0;
    return PointsBehindSafety(league, place) >= lostCause ? -10 : -5;
}

int PointsForPlace(OverallObjective objective, int place, const ChosenLeague& league) {
    const LeagueBands bands(league.NumClubs());
    switch (objective) {
    case ChallengeForTitle:
        return ForTitle(place, bands);
    case Playoffs:
        return ForPlayoffs(place, bands);
    case TopHalfTable:
        return ForTopHalf(place, bands);
    case MidTable:
        return ForMidTable(place, bands, league);
    case BattleRelegation:
        return ForSurvival(place, bands, league);
    }
    return 0;
}

// --- Highlights

bool IsAboutForm(ConfidenceHighlight highlight) {
    return highlight != WonComp && highlight != CompletedObjective && highlight != FailedObjective
           && highlight != EndedNearTheBottom;
}

// In a full list the new one takes the place of the oldest.
void AddHighlight(std::vector<ConfidenceHighlight>& highlights, ConfidenceHighlight added) {
    constexpr std::size_t most = 3;
    if (!std::ranges::count(highlights, added)) {
        if (highlights.size() == most) highlights.erase(highlights.begin());
        highlights.push_back(added);
    }
    if (!IsAboutForm(added)) return;
    std::erase_if(highlights, [added](ConfidenceHighlight old) {
        return IsAboutForm(old) && ClubConfidence::IsPraise(old) != ClubConfidence::IsPraise(added);
    });
}

} // namespace

// --- Fans

void ClubConfidence::CalculateFanConfidence() {
    // Points that earn the second, third, fourth and fifth star, by objective
    constexpr std::array<std::array<int, 4>, 5> pointsForStars = {
        {{18, 21, 24, 27}, {15, 18, 21, 24}, {9, 12, 15, 18}, {9, 12, 15, 18}, {6, 9, 12, 15}}};
    constexpr int matches = 10;
    constexpr int contented = 3; // stars
    const short club = Game::GetCurrentUserClubID();
    CurrentFormPoints =
        Club::GetTotalPointsFromLastGames(Club::GetLastNumberOfPlayedFixtures(club, matches), club);

    const auto objective = static_cast<std::size_t>(Game::instance->ManagedClubProfile->SeasonObjective);
    FanConfidence =
        1 + static_cast<int>(std::ranges::count_if(pointsForStars.at(objective), [this](int points) {
            return CurrentFormPoints >= points;
        }));
    const bool happy = FanConfidence >= contented;
    AddHighlight(FanHighlights, happy ? MeetingExpectations : NotMeetingExpectations);
    AddHighlight(FanHighlights, happy ? GoodResults : BadResults);
}

// --- The board

int ClubConfidence::GetUsualRating() const {
    return UsualSquadRating == 0 ? Club::GetSquadRating(Game::GetCurrentUserClubID())
                                 : static_cast<int>(std::lround(UsualSquadRating));
}

int ClubConfidence::GetLostRating() const {
    return std::max(0, GetUsualRating() - Club::GetSquadRating(Game::GetCurrentUserClubID()));
}

int ClubConfidence::GetExpectedPlace() const {
    const short club = Game::GetCurrentUserClubID();
    return Club::GetPredictedLeaguePosition(club, Club::GetSquadRating(club) + GetLostRating());
}

// One gets used to a better side sooner than to a worse one.
void ClubConfidence::BeginSeason() {
    constexpr float growth = 0.2F, decline = 0.05F;
    const float now = Club::GetSquadRating(Game::GetCurrentUserClubID());
    float& usual = UsualSquadRating;
    usual = usual == 0 ? now : std::lerp(usual, now, now > usual ? growth : decline);
    for (auto* highlights : {&BoardHighlights, &FanHighlights}) std::erase_if(*highlights, IsAboutForm);
}

void ClubConfidence::Change(int points) {
    BoardConfidence = std::clamp(BoardConfidence + points, 0, 100);
}

void ClubConfidence::CalculatePostMatchBoardConfidence(MatchResult result, short userClubID,
                                                       short oppClubID) {
    const int squad = Club::GetSquadRating(userClubID);
    const double lost = Attributes::BareRating(squad + GetLostRating()) - Attributes::BareRating(squad);
    const int own = Club::GetAverageRating(userClubID) + toInt(lost);
    const int opponent = Club::GetAverageRating(oppClubID);
    const auto [win, draw, loss] = PointsAgainst(opponent - own);
    const int points = result == MatchResult::Win ? win : result == MatchResult::Draw ? draw : loss;
    const char* name = result == MatchResult::Win ? "Win" : result == MatchResult::Draw ? "Draw" : "Lose";
    Change(points);
    DebugConfidenceData.push_back({name, points, userClubID, oppClubID, own, opponent});
}

void ClubConfidence::CalculateBoardConfidenceMonthly() {
    Game& game = *Game::instance;
    if (game.CurrentDate < BoardConfidenceMonth) return;
    const short club = Game::GetCurrentUserClubID();
    const ChosenLeague* league = game.g_season->GetLeague(Club::GetLeagueDataId(club));
    if (!league || !SeasonJudge::TableTells(league->GetNumGamesPlayed(club))) return;
    Change(PointsForPlace(game.ManagedClubProfile->SeasonObjective, league->GetLeaguePositionOfClub(club),
                          *league));
    AddHighlight(BoardHighlights, IsBoardContent() ? MeetingExpectations : NotMeetingExpectations);
    game.g_taskListManager->CreateTask(TaskType::BoardConfidenceChange);
}

void ClubConfidence::CalculateWinCompBoardConfidence(int competitionType) {
    switch (competitionType) {
    case Constants::CONST_COMPETITION_TYPE_LEAGUE:
        Change(LeagueWin);
        break;
    case Constants::CONST_COMPETITION_TYPE_CUP:
        Change(DomesticCup);
        break;
    case Constants::CONST_COMPETITION_TYPE_CONTINENTAL:
        Change(ContWin);
        break;
    }
    AddHighlight(BoardHighlights, WonComp);
}

void ClubConfidence::CalculateRelegationBoardConfidence() {
    if (Game::instance->CurrentDate < BoardConfidenceMonth) return;
    Change(Relegation);
    AddHighlight(BoardHighlights, EndedNearTheBottom);
}

void ClubConfidence::CalculateObjectivesCompleteBoardConfidence(ClubObjectiveLength length) {
    Change(length == ClubObjectiveLength::Short ? ObjectiveShortCompleteAmount : ObjectiveLongCompleteAmount);
    AddHighlight(BoardHighlights, CompletedObjective);
}

void ClubConfidence::CalculateObjectivesFailedBoardConfidence(ClubObjectiveLength length) {
    Change(length == ClubObjectiveLength::Short ? ObjectiveShortFailAmount : ObjectiveLongFailAmount);
    AddHighlight(BoardHighlights, FailedObjective);
}

// By its place, or by a play-off after the last match
static bool IsGoingDown(const ChosenLeague& league, int place) {
    if (IsAtTheBottom(league, place)) return true;
    const int association = league.AssocID();
    const SeasonLog* log = Season::FindSeasonLog(association, Association::GetCurrentSeasonID(association));
    return log && std::ranges::any_of(log->Leagues, [](const PromotionLog& each) {
               return std::ranges::count(each.RelegatedClubs, Game::GetCurrentUserClubID()) > 0;
           });
}

// With bad luck a good manager loses a quarter of the table's places, though not those at the bottom.
bool ClubConfidence::IsClubWhereItBelongs() const {
    const short club = Game::GetCurrentUserClubID();
    const ChosenLeague& league = *Game::instance->g_season->GetLeague(Club::GetLeagueDataId(club));
    const int place = league.GetLeaguePositionOfClub(club);
    const int lost = place - 1 - Club::GetPredictedLeaguePosition(club, GetUsualRating());
    return lost <= (IsGoingDown(league, place) ? 0 : league.NumClubs() / 4);
}

bool ClubConfidence::Warn() {
    constexpr int expectsMore = 3;  // of the board's statements
    constexpr int monthsToHold = 7; // a word in June still holds in autumn
    const DateTime today = Game::instance->CurrentDate;
    if (today < LastWarning.addMonths(monthsToHold)) return false;
    LastWarning = today;
    MessageManager::BoardStatement(expectsMore);
    return true;
}

int ClubConfidence::GetManagerRating() {
    constexpr int gamesToProveHimself = 50;
    const auto [games, average] = Game::instance->ManagedClubProfile->GetReputation();
    const double trust = (0.9 + 0.2 * BoardConfidence / 100) * average;
    const float start = static_cast<float>(games) / 200 + 0.75F;
    const int rating =
        toInt(games >= gamesToProveHimself ? trust : static_cast<double>(start * static_cast<float>(trust)));
    return ManagerRating = std::clamp(rating, 0, average);
}

bool ClubConfidence::IsPraise(ConfidenceHighlight highlight) {
    return highlight < BadResults;
}

std::string ClubConfidence::GetHighlightString(ConfidenceHighlight highlight) {
    constexpr std::array keys = {"won-competition",     "good-results",         "meeting-expectations",
                                 "completed-objective", "bad-results",          "not-meeting-expectations",
                                 "failed-objective",    "ended-near-the-bottom"};
    return Translation::GetText(keys.at(static_cast<std::size_t>(highlight)));
}

// --- What the league expects

LeagueBands::LeagueBands(int clubs)
    : Top(static_cast<int>(std::ceil(0.4 * clubs))), TopMid(static_cast<int>(std::ceil(0.6 * clubs))),
      LowMid(static_cast<int>(std::ceil(0.8 * clubs))) {}

int ClubAmbition::GetExpectedLeaguePosition(short clubID) {
    const ChosenLeague* league = Game::instance->g_season->GetLeague(Club::GetLeagueDataId(clubID));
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
