#include "club/ClubConfidence.h"

#include "club/ManagedClubProfile.h"
#include "competitions/Fixture.h"
#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/leagues/TablePlace.h"
#include "competitions/matchday/Matchday.h"
#include "world/TwoClubLeague.h"

#include <numeric>

namespace {

using enum OverallObjective;
using enum ConfidenceHighlight;
using Highlights = std::vector<ConfidenceHighlight>;

class Confidence : public TwoClubLeague {
  protected:
    static constexpr int Clubs = 20;

    Confidence() {
        Game& game = *Game::instance;
        game.g_season->SeasonID = "2020/2021";
        LeagueData& data = LeagueData::GetLeagueData(League);
        data.NumTeams = Clubs;
        data.NumRelegated = 2;
        data.NumPlayoffRelegated = 2;
        ChosenLeague& league = game.g_season->Leagues.emplace_back();
        league.LeagueDataID = League;
        std::iota(league.ClubID.begin(), league.ClubID.begin() + Clubs, short{Own});
        std::iota(league.ClubIX.begin(), league.ClubIX.end(), byte{0});
        league.GamesPld.fill(10);
    }

    static ChosenLeague& Table() { return Game::instance->g_season->Leagues[0]; }

    // What the monthly review makes of a place.
    static int Review(OverallObjective objective, int place) {
        std::iota(Table().ClubIX.begin(), Table().ClubIX.end(), byte{0});
        std::swap(Table().ClubIX[0], Table().ClubIX[place - 1]);
        Game::instance->ManagedClubProfile->SeasonObjective = objective;
        ClubConfidence confidence;
        confidence.CalculateBoardConfidenceMonthly();
        return confidence.BoardConfidence - 50;
    }

    static void Win(int matches) {
        Game& game = *Game::instance;
        game.g_season->Schedule.schedule.clear();
        for (int i = 0; i < matches; ++i) {
            Fixture match;
            match.clubId = {Own, Opponent};
            match.score = {1, 0};
            match.penalty = {-1, -1};
            match.isPlayed = true;
            FixtureSet& day = game.g_season->Schedule.schedule.emplace_back();
            day.Date = DateTime(2020, 9, 1).addDays(i);
            day.Fixtures = {game.g_fixtures->Add(match)};
        }
    }
};

} // namespace

TEST_F(Confidence, AsksMoreAgainstWeakerSides) {
    struct {
        int opponent, win, draw, loss;
    } const matches[] = {{85, 4, 2, 0},  {84, 3, 1, -1},  {81, 3, 1, -1},  {80, 2, 0, -2},
                         {79, 2, 0, -2}, {78, 1, -1, -3}, {76, 1, -1, -3}, {75, 0, -2, -4}};
    for (const auto& [opponent, win, draw, loss] : matches) {
        Rate(Opponent, opponent);
        for (const auto& [result, change] :
             {std::pair(MatchResult::Win, win), {MatchResult::Draw, draw}, {MatchResult::Lose, loss}}) {
            ClubConfidence confidence;
            confidence.CalculatePostMatchBoardConfidence(result, Own, Opponent);
            EXPECT_EQ(confidence.BoardConfidence, 50 + change) << opponent;
        }
    }
    ClubConfidence confidence{.BoardConfidence = 2};
    confidence.CalculatePostMatchBoardConfidence(MatchResult::Lose, Own, Opponent);
    EXPECT_EQ(confidence.BoardConfidence, 0);
}

TEST_F(Confidence, FollowsThePlaceInTheTable) {
    const std::tuple<OverallObjective, int, int> reviews[] = {
        {ChallengeForTitle, 1, 10},  {ChallengeForTitle, 2, 5},
        {ChallengeForTitle, 7, 0},   {ChallengeForTitle, 8, -5},
        {ChallengeForTitle, 12, -5}, {ChallengeForTitle, 13, -10},
        {Playoffs, 3, 10},           {Playoffs, 4, 5},
        {Playoffs, 9, -5},           {Playoffs, 16, -10},
        {Playoffs, 17, 0},           {TopHalfTable, 8, 10},
        {TopHalfTable, 12, 5},       {TopHalfTable, 16, -5},
        {TopHalfTable, 17, -10},     {MidTable, 16, -5},
        {MidTable, 17, 0},           {MidTable, 18, -10},
        {BattleRelegation, 12, 10},  {BattleRelegation, 16, 5},
        {BattleRelegation, 19, 0},   {BattleRelegation, 20, -5}};
    for (const auto& [objective, place, change] : reviews)
        EXPECT_EQ(Review(objective, place), change) << static_cast<int>(objective) << " at " << place;

    Table().GamesWon[17 - 1] = 4; // twelve points ahead, on the last safe place
    EXPECT_EQ(Review(BattleRelegation, 20), -10);
}

TEST_F(Confidence, IsNotReviewedInTheFirstMonthsNorByATableThatTellsNothing) {
    ClubConfidence confidence;
    confidence.BoardConfidenceMonth = Game::instance->CurrentDate.addDays(1);
    confidence.CalculateBoardConfidenceMonthly();
    confidence.BoardConfidenceMonth = {}; // as in a new job
    Table().GamesPld.fill(0);
    confidence.CalculateBoardConfidenceMonthly();
    EXPECT_EQ(confidence.BoardConfidence, 50);
    EXPECT_TRUE(confidence.BoardHighlights.empty());
}

TEST_F(Confidence, OfTheFansFollowsTheForm) {
    const std::tuple<OverallObjective, int, int> forms[] = {
        {ChallengeForTitle, 5, 1}, {ChallengeForTitle, 9, 5}, {Playoffs, 6, 3},
        {MidTable, 6, 5},          {BattleRelegation, 2, 2},  {BattleRelegation, 12, 5}};
    for (const auto& [objective, wins, stars] : forms) {
        Win(wins);
        Game::instance->ManagedClubProfile->SeasonObjective = objective;
        ClubConfidence confidence;
        confidence.CalculateFanConfidence();
        EXPECT_EQ(confidence.FanConfidence, stars) << static_cast<int>(objective) << " after " << wins;
        EXPECT_EQ(confidence.CurrentFormPoints, 3 * std::min(wins, 10));
        EXPECT_EQ(confidence.FanHighlights, stars >= 3 ? Highlights({MeetingExpectations, GoodResults})
                                                       : Highlights({NotMeetingExpectations, BadResults}));
    }
}

TEST_F(Confidence, RemembersThreeReasonsAndForgetsWhatNoLongerHolds) {
    ClubConfidence confidence;
    confidence.CalculateWinCompBoardConfidence(Constants::CONST_COMPETITION_TYPE_CUP);
    confidence.CalculateObjectivesCompleteBoardConfidence(ClubObjectiveLength::Long);
    EXPECT_EQ(confidence.BoardConfidence, 70);
    confidence.CalculateBoardConfidenceMonthly();
    EXPECT_EQ(confidence.BoardHighlights, (Highlights{WonComp, CompletedObjective, MeetingExpectations}));

    confidence.BoardConfidence = 20;
    confidence.CalculateBoardConfidenceMonthly(); // the list is full: its oldest goes
    EXPECT_EQ(confidence.BoardHighlights, (Highlights{CompletedObjective, NotMeetingExpectations}));
}

TEST_F(Confidence, OfTheBoardRaisesTheManagersRatingStepByStep) {
    Game::instance->ManagedClubProfile->CurrentClubID = Own;
    Game::instance->ManagedClubProfile->CareerHistory[Own].seasonHistory["2020/2021"].GamesPlayed = 60;
    const std::pair<int, int> ratings[] = {{0, 72}, {25, 76}, {50, 80}, {100, 80}}; // never above the club's
    for (const auto& [confidence, rating] : ratings)
        EXPECT_EQ(ClubConfidence{.BoardConfidence = confidence}.GetManagerRating(), rating) << confidence;
}

TEST_F(Confidence, OfOtherClubsLooksAtTheWholeCareerOfASackedManager) {
    ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
    profile.CurrentClubID = Own;
    profile.CareerHistory[Own].seasonHistory["2020/2021"].GamesPlayed = 10;
    profile.CareerHistory[Opponent].seasonHistory["2019/2020"].GamesPlayed = 40;
    Rate(Opponent, 90);
    EXPECT_EQ(profile.GetManagerRating(), 64);
    Game::CurrentManagedClub().sacked = true;
    EXPECT_EQ(profile.GetManagerRating(), 88);
}

TEST_F(Confidence, SuffersFromARelegationUnlessHeHasJustCome) {
    ClubConfidence confidence;
    confidence.CalculateRelegationBoardConfidence();
    EXPECT_EQ(confidence.BoardConfidence, 20);
    confidence = {.BoardConfidenceMonth = Game::instance->CurrentDate.addDays(1)};
    confidence.CalculateRelegationBoardConfidence();
    EXPECT_EQ(confidence.BoardConfidence, 50);
}

TEST_F(Confidence, AsksWhatTheClubIsUsuallyAbleToWhenItsSquadIsSoldOff) {
    const float squad = Club::GetSquadRating(Own);
    struct {
        float usual;
        int afterDefeat;
        float nextYear;
    } const clubs[] = {{squad + 20, 46, squad + 19}, {squad - 10, 48, squad - 8}};
    for (const auto& [usual, afterDefeat, nextYear] : clubs) {
        ClubConfidence confidence{.UsualSquadRating = usual};
        confidence.CalculatePostMatchBoardConfidence(MatchResult::Lose, Own, Opponent);
        EXPECT_EQ(confidence.BoardConfidence, afterDefeat);
        confidence.BeginSeason();
        EXPECT_FLOAT_EQ(confidence.UsualSquadRating, nextYear);
    }
}

TEST_F(Confidence, CostsNobodyHisJobWhoseClubStandsAboutWhereItBelongs) {
    const float squad = Club::GetSquadRating(Own); // the best
    const auto isSafe = [](float usualRating, int place) {
        Review(BattleRelegation, place);
        return ClubConfidence{.UsualSquadRating = usualRating}.IsClubWhereItBelongs();
    };
    EXPECT_TRUE(isSafe(squad, 6));
    EXPECT_FALSE(isSafe(squad, 7));
    EXPECT_TRUE(isSafe(squad - 10, 7)); // who has lifted the club may have a bad year,
    LeagueData& league = LeagueData::GetLeagueData(League);
    league.NumRelegated = 19;
    league.NumPlayoffRelegated = 0;
    EXPECT_FALSE(isSafe(squad - 10, 3)); // unless he goes down
    EXPECT_TRUE(isSafe(squad - 10, 2));  // where something else was to be expected
    league.NumRelegated = 18;
    league.NumPlayoffRelegated = 2;
    EXPECT_TRUE(isSafe(squad - 10, 3)); // who plays to stay up hasn't gone down yet
    SeasonLog& log = Season::CreateOrGetSeasonLog(Table().AssocID(), Season::GetCurrentSeasonID());
    log.Leagues.resize(1);
    log.Leagues[0].RelegatedClubs[0] = Own;
    EXPECT_FALSE(isSafe(squad - 10, 3)); // until he has lost
    log.Leagues[0].RelegatedClubs[0] = 0;
    league.NumRelegated = league.NumPlayoffRelegated = 0;
    EXPECT_FALSE(IsAtTheBottom(Table(), Clubs - 1));
    EXPECT_TRUE(IsAtTheBottom(Table(), Clubs)); // also where nobody goes down
}

TEST_F(Confidence, ForgetsLastSeasonsFormButNotItsTrophies) {
    ClubConfidence confidence{.BoardHighlights = {WonComp, MeetingExpectations},
                              .FanHighlights = {NotMeetingExpectations, BadResults}};
    confidence.BeginSeason();
    EXPECT_EQ(confidence.BoardHighlights, Highlights{WonComp});
    EXPECT_TRUE(confidence.FanHighlights.empty());
}
