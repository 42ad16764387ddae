#include "competitions/CompetitionText.h"
#include "competitions/Fixture.h"
#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "support/SmallWorld.h"
#include "world/Club.h"
#include "world/LeagueData.h"

using namespace Constants;

namespace {

class Results : public SmallWorld {
  protected:
    Results() {
        LeagueData& league = Game::instance->g_LeagueData[5];
        league.AssociationID = 10;
        league.Division = 1;
        league.SeasonOneStart = 8;
        league.SeasonOneEnd = 5;
        Game::instance->g_season->SeasonID = "2020/2021";
    }
    static Fixture& Schedule(DateTime date, int type = CONST_COMPETITION_TYPE_LEAGUE) {
        const FixtureRef match = Game::instance->g_fixtures->Add(
            {.clubId = {Opponent, Own}, .Time = date, .competitiontype = type, .competitionid = 7});
        Game::instance->g_season->Schedule.AddFixture(match, date);
        return *match;
    }
    static void Play(int day, byte ours, byte theirs, std::array<std::int8_t, 2> penalty = {-1, -1}) {
        Fixture& match = Schedule(DateTime(2020, 9, day));
        match.isPlayed = true;
        match.score = {theirs, ours};
        match.penalty = penalty;
    }
};

} // namespace

TEST_F(Results, CountShootOutsAsWins) {
    Play(1, 0, 9); // before the last four
    Play(5, 2, 0);
    Play(9, 1, 1);
    Play(12, 1, 1, {3, 5});
    Schedule({2020, 9, 30});
    EXPECT_FALSE(Club::DidWinLastMatch(Own)); // in the time of play
    Play(16, 0, 1);
    EXPECT_EQ(Club::GetTotalPointsFromLastGames(Club::GetLastNumberOfPlayedFixtures(Own, 4), Own), 7);
    EXPECT_EQ(Club::GetLastNumberOfPlayedFixtures(Own, 9).size(), 5);
    EXPECT_EQ(Club::GetNumberOfGamesPlayedThisSeason(Own), 5);
    EXPECT_TRUE(Club::DidWinLastMatch(Opponent));
    EXPECT_EQ(Club::GetFixturesInRange(Own, {2020, 9, 9}, {2020, 9, 12}).size(), 2);
}

TEST_F(Results, AScheduleHoldsThisSeasonWithoutHiddenDraws) {
    Schedule({2020, 8, 14}); // the season starts a day later
    Schedule({2020, 9, 20}).finalCompetitionFixture = true;
    const DateTime day(2020, 9, 27);
    Fixture& tie = Schedule(day, CONST_COMPETITION_TYPE_CUP);
    tie.finalCompetitionFixture = true;
    Cup& cup = Game::instance->g_season->Cups.emplace_back();
    cup.CupDataID = 7;
    cup.HideCurrentRoundUntil = {2020, 9, 14};
    cup.Turns.resize(1);
    cup.Turns[0].Fixtures = {Game::instance->g_season->Schedule.schedule.back().Fixtures[0]};
    EXPECT_EQ(Club::GetSchedule(Own).size(), 1);
    Game::instance->CurrentDate = {2020, 9, 14};
    const std::vector<ClubScheduleInfo> rows = Club::GetSchedule(Own);
    ASSERT_EQ(rows.size(), 2);
    EXPECT_EQ(rows[0].LocSymbol.front(), '['); // a league's last match is no final
    EXPECT_NE(rows[1].LocSymbol.front(), '[');
    EXPECT_EQ(rows[1].OpponentID, Opponent);
}

TEST_F(Results, NobodyIsAtHomeOnNeutralGround) {
    Game::instance->g_ClubData[Own].StadiumDataID = 1;
    Game::instance->g_ClubData[Opponent].StadiumDataID = 2;
    Fixture& match = Schedule({2020, 9, 20}, CONST_COMPETITION_TYPE_CUP);
    const std::pair<int, const char*> cases[] = {{0, "Away"}, {1, "Home"}, {2, "Away"}, {3, "Neutral"}};
    for (const auto& [stadium, venue] : cases) {
        match.stadiumid = stadium;
        EXPECT_EQ(Helpers::GetVenueText(match, Own), venue);
    }
}
