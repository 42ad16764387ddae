#include "club/ManagedClubProfile.h"

#include "competitions/Fixture.h"
#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/Matchday.h"
#include "world/TwoClubLeague.h"

namespace {

class Profile : public TwoClubLeague {
  protected:
    Profile() {
        Game::instance->g_season->SeasonID = "2020/2021";
        profile = ManagedClubProfile("2020/2021", Own);
    }

    void Play(int goalsFor, int goalsAgainst, bool atHome = true,
              std::array<std::int8_t, 2> shootOut = {-1, -1}) {
        Fixture match;
        match.penalty = shootOut;
        match.clubId = {atHome ? Own : Opponent, atHome ? Opponent : Own};
        match.score = {static_cast<byte>(atHome ? goalsFor : goalsAgainst),
                       static_cast<byte>(atHome ? goalsAgainst : goalsFor)};
        Game::instance->matchInHand->g_matchday_nextfix = Game::instance->g_fixtures->Add(match);
        const MatchResult result = goalsFor > goalsAgainst   ? MatchResult::Win
                                   : goalsFor < goalsAgainst ? MatchResult::Lose
                                                             : MatchResult::Draw;
        profile.PostMatch(result, Own, Opponent);
    }

    ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
};

TEST_F(Profile, KeepsTheSeasonsTally) {
    Play(2, 0);
    Play(1, 0, false);
    Play(3, 3);
    Play(0, 2, false);
    const SeasonHistory& season = profile.GetCurrentSeasonHistory();
    EXPECT_EQ(season.GamesPlayed, 4);
    EXPECT_EQ(season.WinPercentage, 50);
    EXPECT_EQ(season.DrawPercentage, 25);
    EXPECT_EQ(profile.GoalsScoredSeason, 6);
    EXPECT_EQ(profile.GoalsConcededSeason, 5);
    EXPECT_EQ(profile.CleanSheetsSeason, 2);
    EXPECT_EQ(profile.HighestWinStreak, 2);
    EXPECT_EQ(profile.HighestUnbeatenStreak, 3);
    EXPECT_EQ(profile.CurrentUnbeatenStreak, 0);
}

TEST_F(Profile, CountsWhatAGamesServiceRewards) {
    auto& [wins, cleanSheets] = profile.achievementsTracker;
    const auto expect = [&](int winsInARow, int cleanSheetsInARow) {
        EXPECT_EQ(wins, winsInARow);
        EXPECT_EQ(cleanSheets, cleanSheetsInARow);
    };
    Play(2, 1);
    expect(1, 0);
    Play(0, 0, false, {3, 4}); // a cup tie
    expect(2, 1);
    Play(0, 0);
    expect(0, 2);
}

TEST_F(Profile, ReplacesARecordLossOnlyByAClearerOne) {
    Play(0, 5);
    Play(3, 7, false);
    EXPECT_EQ(profile.RecordLoss.Score, (std::array{0, 5}));
    Play(0, 6, false);
    EXPECT_EQ(profile.RecordLoss.Score, (std::array{6, 0})); // home goals first
    EXPECT_EQ(profile.RecordLoss.OppClub, Opponent);
}

TEST_F(Profile, CountsATrophyWonAgain) {
    profile.AddLeagueTrophy(28);
    Game::instance->g_season->SeasonID = "2021/2022";
    profile.AddNewSeasonHistory("2021/2022");
    profile.AddLeagueTrophy(28);
    const std::vector<Trophy>& cabinet = profile.ClubWonTrophies.at(Own);
    ASSERT_EQ(cabinet.size(), 1u);
    EXPECT_EQ(cabinet[0].TimesWon, 2);
    EXPECT_EQ(cabinet[0].SeasonsWon, (std::vector<std::string>{"2020/2021", "2021/2022"}));
    EXPECT_EQ(profile.GetCurrentSeasonHistory().TrophiesWon, 1);
}

TEST_F(Profile, BeginsASeasonOnce) {
    Game::instance->g_season->SeasonID = "2021/2022";
    Play(3, 0); // not begun yet: it still counts for the season that has ended
    EXPECT_EQ(profile.GetSeasonHistory("2020/2021").Wins, 1);
    profile.BeginSeasonIfDue();
    EXPECT_EQ(profile.GoalsScoredSeason, 0);
    Play(2, 0);
    profile.BeginSeasonIfDue();
    EXPECT_EQ(profile.GoalsScoredSeason, 2);
    EXPECT_EQ(profile.GetSeasonHistory("2021/2022").Wins, 1);
}

TEST_F(Profile, StartsAfreshAtANewClub) {
    Play(0, 5);
    profile.CurrentClubConfidence.BoardConfidence = 5;
    Game::instance->g_season->SeasonID = "2021/2022"; // he is sacked when the season is over
    profile.TakeJobOffer(Opponent);
    EXPECT_EQ(profile.RecordLoss.Score, (std::array{0, 0}));
    EXPECT_EQ(profile.GetBoardConfidence(), 50);
    EXPECT_EQ(profile.GetCurrentSeasonHistory().GamesPlayed, 0);
    EXPECT_EQ(profile.CurrentSeasonID, "2021/2022");
    profile.TakeJobOffer(Own); // years later they want him back
    EXPECT_EQ(profile.GetCurrentSeasonHistory().GamesPlayed, 0);
    EXPECT_EQ(profile.CareerHistory.at(Own).seasonHistory.at("2020/2021").GamesPlayed, 1);
}

TEST_F(Profile, IsJudgedFromTheTenthMatchOfASeason) {
    for (int i = 0; i < 9; ++i) Play(0, 1);
    EXPECT_EQ(profile.GetBoardConfidence(), 50);
    Play(0, 1);
    EXPECT_EQ(profile.GetBoardConfidence(), 48);
}

TEST_F(Profile, SettlesTheObjectivesOfTheSeasonThatHasEnded) {
    using enum ClubObjectiveLength;
    Game::instance->g_season->SeasonID = "2021/2022";
    Game::instance->CurrentDate = DateTime(2021, 8, 1, 1);
    const double balance = User().Balance;
    profile.ObjectivesList = {
        {.Length = Short, .Completed = true},
        {.Length = Long, .Completed = true},
        {.Length = Short, .Failed = true},
        {.Length = Short, .EndSeasonID = 2021},
        {.Length = Long, .SubType = ClubObjectiveSubType::WinContComp, .EndSeasonID = 2023}};
    profile.InitNewSeason();
    EXPECT_EQ(User().Balance, balance + 2000);
    EXPECT_EQ(profile.GetBoardConfidence(), 50 + 5 + 10 - 5);
    ASSERT_EQ(profile.ObjectivesList.size(), 6u); // no second long one for the competitions
    EXPECT_EQ(profile.ObjectivesList[0].EndSeasonID, 2023);
    EXPECT_EQ(profile.ObjectivesList[1].EndSeasonID, 2022);
}

TEST_F(Profile, BringsObjectivesToANewJobByTheTimeOfTheSeason) {
    Game::instance->CurrentDate = DateTime(2020, 8, 20);
    profile.TakeJobOffer(Opponent);
    EXPECT_EQ(profile.ObjectivesList.size(), 5u); // he is told once to win the league
    Game::instance->CurrentDate = DateTime(2020, 11, 20);
    profile.TakeJobOffer(Own);
    ASSERT_EQ(profile.ObjectivesList.size(), 1u);
    EXPECT_EQ(profile.ObjectivesList[0].ObjType, ClubObjectiveType::Comp);
}

} // namespace
