#include "club/ManagedClubProfile.h"

#include "club/JobApplicationManager.h"
#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/Matchday.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "profile/ChallengeController.h"
#include "profile/ManagerHistory.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cstdlib>
#include <iterator>

namespace {

// No review of the board in the first three months of a job or season.
constexpr int MonthsOfGrace = 3;

ClubConfidence OfNewBoard(short clubID) {
    return {.BoardConfidenceMonth = Game::instance->CurrentDate.addMonths(MonthsOfGrace),
            .UsualSquadRating = static_cast<float>(Club::GetSquadRating(clubID))};
}

void AddTrophy(ManagedClubProfile& profile, Trophy::TrophyType type, int competitionID, std::string id,
               const std::string& folder) {
    const std::string& season = Game::instance->g_season->SeasonID;
    std::vector<Trophy>& cabinet = profile.ClubWonTrophies[profile.CurrentClubID];
    auto trophy = std::ranges::find(cabinet, id, &Trophy::TrophyID);
    if (trophy == cabinet.end()) {
        cabinet.push_back(
            {.TrophyID = id, .TrophyImagePath = folder + id, .Type = type, .CompID = competitionID});
        trophy = cabinet.end() - 1;
    }
    ++trophy->TimesWon;
    trophy->SeasonsWon.push_back(season);
    ++profile.GetCurrentSeasonHistory().TrophiesWon;
    ManagerHistory::AddTrophy(profile.CurrentClubID, *trophy, season);
    Game::SaveNextContinue = true; // the account has it already: won again, it would count twice
}

void BeginTallies(ManagedClubProfile& profile) {
    profile.GoalsScoredSeason = profile.GoalsConcededSeason = profile.CleanSheetsSeason = 0;
    profile.AttendanceSeason = profile.HomeMatchesSeason = 0;
}

int Difference(const std::array<int, 2>& score) {
    return std::abs(score[0] - score[1]);
}

float Percentage(int part, int whole) {
    return static_cast<float>(part) / static_cast<float>(whole) * 100;
}

} // namespace

ManagedClubProfile::ManagedClubProfile(const std::string& seasonID, short clubID)
    : CurrentSeasonID(seasonID), CurrentClubID(clubID) {
    AddNewCareerEntry();
    CurrentClubConfidence = OfNewBoard(clubID);
    SeasonObjective = ClubObjectives::SetSeasonObjective();
    if (!Game::ChallengeMode) ObjectivesList = ClubObjectives::PopulateClubObjectives(SeasonObjective, {});
}

// Who comes back to a club has his earlier seasons there, too.
void ManagedClubProfile::AddNewCareerEntry() {
    CareerEntry& job = CareerHistory[CurrentClubID];
    job.ClubID = CurrentClubID;
    job.StartDate = Game::instance->CurrentDate;
    job.EndDate = DateTime::min();
    AddNewSeasonHistory(CurrentSeasonID);
}

void ManagedClubProfile::AddNewSeasonHistory(const std::string& nextSeasonID) {
    CurrentSeasonID = nextSeasonID;
    GetCurrentCareerEntry().seasonHistory[nextSeasonID].SeasonID = nextSeasonID;
}

SeasonHistory& ManagedClubProfile::GetCurrentSeasonHistory() {
    return GetCurrentCareerEntry().seasonHistory.at(CurrentSeasonID);
}

ManagedClubProfile::Reputation ManagedClubProfile::GetReputation() const {
    int games = 0, ratings = 0;
    for (const auto& [club, job] : CareerHistory) {
        if (club != CurrentClubID && !JobApplicationManager::NeedsJob()) continue;
        for (const auto& [id, season] : job.seasonHistory) {
            games += season.GamesPlayed;
            ratings += season.GamesPlayed * Club::GetAverageRating(club);
        }
    }
    return {games, games > 0 ? ratings / games : Club::GetAverageRating(CurrentClubID)};
}

SeasonHistory ManagedClubProfile::GetSeasonHistory(const std::string& seasonID) const {
    const CareerEntry* entry = CareerHistory.find(CurrentClubID);
    const SeasonHistory* season = entry ? entry->seasonHistory.find(seasonID) : nullptr;
    return season ? *season : SeasonHistory{.SeasonID = seasonID};
}

void ManagedClubProfile::BeginSeasonIfDue() {
    if (CurrentSeasonID != Game::instance->g_season->SeasonID) InitNewSeason();
}

void ManagedClubProfile::InitNewSeason() {
    const std::string& season = Game::instance->g_season->SeasonID;
    AddNewSeasonHistory(season);
    CurrentClubConfidence.BoardConfidenceMonth =
        Association::GetSeasonStartDate(Game::GetCurrentUserClubAssociation(), season)
            .addMonths(MonthsOfGrace);
    BeginTallies(*this);
    CurrentClubConfidence.BeginSeason();
    if (!Game::ChallengeMode) ResetObjectives();
}

// What has ended is rewarded or held against him, and the new season brings new objectives.
void ManagedClubProfile::ResetObjectives() {
    constexpr int prize = 1000;
    const int season = Season::GetStartYear(Season::GetCurrentSeasonID());
    for (const ClubObjectivesData& objective : ObjectivesList) {
        if (objective.Completed) {
            CurrentClubConfidence.CalculateObjectivesCompleteBoardConfidence(objective.Length);
            Game::CurrentManagedClub().Balance += prize;
            Game::CurrentManagedClub().currentBalanceSheet().OtherIncome += prize;
        } else if (objective.Failed) {
            CurrentClubConfidence.CalculateObjectivesFailedBoardConfidence(objective.Length);
        }
    }
    std::erase_if(ObjectivesList, [season](const ClubObjectivesData& objective) {
        return objective.Completed || objective.Failed || objective.EndSeasonID <= season;
    });
    SeasonObjective = ClubObjectives::SetSeasonObjective();
    std::ranges::move(ClubObjectives::PopulateClubObjectives(SeasonObjective, ObjectivesList),
                      std::back_inserter(ObjectivesList));
}

void ManagedClubProfile::TakeJobOffer(short newClubID) {
    GetCurrentCareerEntry().EndDate = Game::instance->CurrentDate;
    ManagerHistory::UpdateCareerEntry();
    CurrentClubID = newClubID;
    CurrentSeasonID = Game::instance->g_season->SeasonID; // he may have left while the last one was summed up
    AddNewCareerEntry();
    RecordSigning = RecordSigningReceived = {};
    RecordAttendance = RecordAttendanceClubID = 0;
    RecordWin = RecordLoss = {};
    CurrentUnbeatenStreak = HighestUnbeatenStreak = CurrentWinStreak = HighestWinStreak = 0;
    BeginTallies(*this);
    CurrentClubConfidence = OfNewBoard(newClubID);
    SetObjectivesOfNewJob();
}

void ManagedClubProfile::SetObjectivesOfNewJob() {
    constexpr int halfOfTheSeason = 19; // league games
    SeasonObjective = ClubObjectives::SetSeasonObjective();
    ObjectivesList.clear();
    const LeagueData* top = Association::GetTopDivision(Game::GetCurrentUserClubAssociation());
    if (top && top->SeasonOneStart == Game::instance->CurrentDate.month()) {
        ObjectivesList = ClubObjectives::PopulateClubObjectives(SeasonObjective, {});
    } else if (Club::GetNumberOfLeagueGamesPlayed(CurrentClubID) <= halfOfTheSeason) {
        ObjectivesList = ClubObjectives::PopulateCompObjectives(SeasonObjective);
    }
}

void ManagedClubProfile::PostMatch(MatchResult result, short userClubID, short oppClubID) {
    const Fixture& fixture = *Game::instance->matchInHand->g_matchday_nextfix;
    const std::array<int, 2> score = {fixture.homeScore(), fixture.awayScore()};
    const bool atHome = fixture.homeClubId() == userClubID;
    const int goalsFor = score[atHome ? 0 : 1];
    const int goalsAgainst = score[atHome ? 1 : 0];

    SeasonHistory& season = GetCurrentSeasonHistory();
    ++season.GamesPlayed;
    CurrentWinStreak = result == MatchResult::Win ? CurrentWinStreak + 1 : 0;
    CurrentUnbeatenStreak = result == MatchResult::Lose ? 0 : CurrentUnbeatenStreak + 1;
    HighestWinStreak = std::max(HighestWinStreak, CurrentWinStreak);
    HighestUnbeatenStreak = std::max(HighestUnbeatenStreak, CurrentUnbeatenStreak);
    switch (result) {
    case MatchResult::Win:
        ++season.Wins;
        if (goalsFor - goalsAgainst > Difference(RecordWin.Score)) RecordWin = {oppClubID, score};
        break;
    case MatchResult::Lose:
        ++season.Loses;
        if (goalsAgainst - goalsFor > Difference(RecordLoss.Score)) RecordLoss = {oppClubID, score};
        break;
    case MatchResult::Draw:
        ++season.Draws;
        break;
    }
    season.WinPercentage = Percentage(season.Wins, season.GamesPlayed);
    season.DrawPercentage = Percentage(season.Draws, season.GamesPlayed);
    season.LosePercentage = Percentage(season.Loses, season.GamesPlayed);

    GoalsScoredSeason = static_cast<short>(GoalsScoredSeason + goalsFor);
    GoalsConcededSeason = static_cast<short>(GoalsConcededSeason + goalsAgainst);
    if (goalsAgainst == 0) ++CleanSheetsSeason;

    const int lead = fixture.homeActualScore() - fixture.awayActualScore();
    auto& [wins, cleanSheets] = achievementsTracker;
    wins = (atHome ? lead : -lead) > 0 ? wins + 1 : 0;
    cleanSheets = goalsAgainst == 0 ? cleanSheets + 1 : 0;

    Game::instance->UsersChallenge->CheckOptionalMatchChallenges();
    Game::instance->UsersChallenge->CheckTrophyChallenge(); // a lost final may have been the last chance
    constexpr int matchesOfGrace = 9;
    if (season.GamesPlayed <= matchesOfGrace) return;
    CurrentClubConfidence.CalculateFanConfidence();
    CurrentClubConfidence.CalculatePostMatchBoardConfidence(result, userClubID, oppClubID);
}

void ManagedClubProfile::AddLeagueTrophy(int leagueID) {
    const std::string id = std::to_string(leagueID);
    const bool isLicensed = LeagueData::IsLeagueLicensed(leagueID) && Translation::Language() == "de_DE";
    AddTrophy(*this, Trophy::TrophyType::League, leagueID,
              isLicensed ? "League-" + id + "-licensed" : "League - " + id, "Trophies/Leagues/");
}

void ManagedClubProfile::AddCupTrophy(const CupData& cup) {
    AddTrophy(*this, Trophy::TrophyType::Cup, cup.CupDataID,
              cup.CountryCode + " - " + std::to_string(cup.CupDataID), "Trophies/Cup/");
}

void ManagedClubProfile::AddContinentalTrophy(int competitionID) {
    AddTrophy(*this, Trophy::TrophyType::Continental, competitionID,
              "Cont - " + std::to_string(competitionID), "Trophies/Continental/");
}

int ManagedClubProfile::GetTotalTrophiesEarned(short clubID) const {
    const std::vector<Trophy>* cabinet = ClubWonTrophies.find(clubID);
    int won = 0;
    if (cabinet) {
        for (const Trophy& trophy : *cabinet) won += trophy.TimesWon;
    }
    return won;
}

int ManagedClubProfile::GetClubSeasonTrophyCount(short clubID, const std::string& seasonID) const {
    const std::vector<Trophy>* cabinet = ClubWonTrophies.find(clubID);
    if (!cabinet) return 0;
    return static_cast<int>(std::ranges::count_if(
        *cabinet, [&](const Trophy& trophy) { return std::ranges::count(trophy.SeasonsWon, seasonID) > 0; }));
}

void ManagedClubProfile::SetRecordAttendance(int attendance, int visitors) {
    RecordAttendance = attendance;
    RecordAttendanceClubID = visitors;
}

void ManagedClubProfile::UpdateCurrentObjectiveProgress(bool seasonHasEnded) {
    for (ClubObjectivesData& objective : ObjectivesList) objective.UpdateObjectiveProgress(seasonHasEnded);
}

void ManagedClubProfile::CheckAllObjectives() {
    for (ClubObjectivesData& objective : ObjectivesList) objective.CheckObjectiveComplete();
}

void ManagedClubProfile::CheckObjectiveProgress(ClubObjectiveSubType subType, double increase) {
    const auto objective = std::ranges::find(ObjectivesList, subType, &ClubObjectivesData::SubType);
    if (objective == ObjectivesList.end()) return;
    objective->UpdateObjectiveProgress();
    objective->CurrentAmount += increase;
    objective->CheckObjectiveComplete();
}

void ManagedClubProfile::NoteSigning(int playerID) {
    using enum ClubObjectiveSubType;
    if (Player::GetAge(playerID) > PlayerData::YouthPlayerMaxAge) return;
    for (const auto objective : {SignYoungPlayersShort, SignYoungPlayersLong})
        CheckObjectiveProgress(objective, 1);
}

void ManagedClubProfile::UpdateContiProgress(const ContinentalComp& competition) {
    if (!ChallengeController::HasHistoryForSeason() && !competition.IsIn(CurrentClubID))
        Game::instance->UsersChallenge->UpdateContComp(competition);
}
