#include "competitions/CompetitionRounds.h"

#include "competitions/Fixture.h"
#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "competitions/leagues/LeagueTables.h"
#include "support/SmallWorld.h"

using namespace Constants;

namespace {

class CompetitionRounds : public SmallWorld {
  protected:
    static constexpr int League = 5;
    const DateTime saturday{2020, 9, 12, 15};

    Fixture& Play(double day, int type = CONST_COMPETITION_TYPE_LEAGUE, short home = Own) {
        const DateTime time = saturday.addDays(day);
        const FixtureRef match = Game::instance->g_fixtures->Add(
            {.clubId = {home, Opponent}, .Time = time, .competitiontype = type, .competitionid = League});
        Game::instance->g_season->Schedule.AddFixture(match, time);
        return *match;
    }

    // How many days of matches each round has
    static std::vector<std::size_t> Days(int type = CONST_COMPETITION_TYPE_LEAGUE) {
        std::vector<std::size_t> days;
        for (const CompetitionRound& round : GetCompetitionRounds(type, League)) days.push_back(round.size());
        return days;
    }
};

} // namespace

TEST_F(CompetitionRounds, ARoundIsSevenDaysFromTheFirstMatch) {
    for (double day : {0., 1., 4., 7., 21., 27.9}) Play(day);
    EXPECT_EQ(Days(), (std::vector<std::size_t>{3, 1, 2}));
}

TEST_F(CompetitionRounds, PlayOffsBelongToTheLeagueOnceTheirClubsAreKnown) {
    Play(0);
    Play(7, CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF);
    Play(14, CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF, 0);
    Play(14, CONST_COMPETITION_TYPE_CUP);
    EXPECT_EQ(Days(), (std::vector<std::size_t>{1, 1}));
    EXPECT_EQ(Days(CONST_COMPETITION_TYPE_CUP), (std::vector<std::size_t>{1}));
}

TEST_F(CompetitionRounds, TheFirstOpenRoundIsShown) {
    EXPECT_EQ(GetRoundToShow(GetCompetitionRounds(CONST_COMPETITION_TYPE_LEAGUE, League)), -1);
    for (int week = 0; week < 4; ++week) Play(7 * week).isPlayed = week != 2; // one was played early
    Play(15);
    auto rounds = GetCompetitionRounds(CONST_COMPETITION_TYPE_LEAGUE, League);
    EXPECT_EQ(GetRoundToShow(rounds), 2);
    for (const FixtureSet& set : rounds[2]) set.Fixtures[0]->isPlayed = true;
    EXPECT_EQ(GetRoundToShow(rounds), 3);
}

TEST_F(CompetitionRounds, CountsMatchesAtHomeAndAway) {
    const auto end = [](Fixture& match, byte home, byte away, int crowd) {
        match.isPlayed = true;
        match.score = {home, away};
        match.attendance = crowd;
    };
    end(Play(0), 3, 1, 20'000);
    end(Play(7), 2, 2, 10'000);
    end(Play(8, CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF), 0, 1, 50'000);
    Play(14);
    const auto clubs = Helpers::GetDetailedStatistics(League);
    const Helpers::DetailedStat &own = clubs.at(Own), &opponent = clubs.at(Opponent);
    EXPECT_EQ(own.Home.Wins, 1);
    EXPECT_EQ(own.Home.Draws, 1);
    EXPECT_EQ(own.Home.GoalsFor, 5);
    EXPECT_EQ(own.AttendanceTotal, 30'000);
    EXPECT_EQ(own.Away.Games, 0);
    EXPECT_EQ(opponent.Away.Losses(), 1);
    EXPECT_EQ(opponent.Away.GoalsAgainst, 5);
}
