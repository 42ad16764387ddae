#include "competitions/Friendlies.h"

#include "competitions/Fixture.h"
#include "competitions/PreSeason.h"
#include "competitions/Season.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/MatchdayGroups.h"
#include "competitions/matchday/OppositionReport.h"
#include "core/CompetitionConstants.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"

using namespace Constants;

namespace {

class UsersFriendlies : public BegunCareer {
  protected:
    UsersFriendlies() : BegunCareer("ENG") {}

    static short Own() { return Game::GetCurrentUserClubID(); }
    static DateTime SeasonStart() {
        const int association = Game::GetCurrentUserClubAssociation();
        return Association::GetSeasonStartDate(association, Association::GetCurrentSeasonID(association));
    }
    // Another club of the league that plays nothing, or a friendly, on this day.
    static short Rival(DateTime day, int competitionType) {
        for (short club : LeagueData::GetLeagueData(Club::GetLeagueDataId(Own())).ClubIDs) {
            const FixtureRef match = TheGame().g_season->Schedule.GetFixtureForClubOnDate(day, club);
            if (club != Own() && (match ? match->competitiontype : 0) == competitionType) return club;
        }
        return 0;
    }
};

} // namespace

TEST_F(UsersFriendlies, ArePossibleInTheFirstTwoWeeksButNotBesideTheSuperCup) {
    const DateTime start = SeasonStart().date();
    std::vector<int> days;
    for (int day = -30; day < 60; ++day) {
        if (Friendlies::IsPossibleOn(start.addDays(day))) days.push_back(day);
    }
    ASSERT_EQ(TheGame().g_season->Schedule.GetFixtureForClubOnDate(start.addDays(15), Own())->competitiontype,
              CONST_COMPETITION_TYPE_CUP);
    EXPECT_EQ(days, (std::vector{0, 4, 7, 11})); // Saturdays and Wednesdays
}

TEST_F(UsersFriendlies, ReplaceTheOpponentsFriendlyButNoSeriousMatch) {
    Schedule& schedule = TheGame().g_season->Schedule;
    const DateTime saturday = SeasonStart().date().addDays(7);
    const FixtureRef arranged = schedule.GetFixtureForClubOnDate(saturday, Own());
    ASSERT_TRUE(!arranged || Friendlies::Cancel(arranged));
    const short opponent = Rival(saturday, CONST_COMPETITION_TYPE_FRIENDLY);
    ASSERT_NE(opponent, 0);
    ASSERT_TRUE(Friendlies::Arrange(opponent, saturday));
    const FixtureRef friendly = schedule.GetFixtureForClubOnDate(saturday, Own());
    ASSERT_TRUE(friendly);
    EXPECT_TRUE(friendly->IsForClub(opponent));
    EXPECT_EQ(friendly->Time.hour(), 15);
    EXPECT_EQ(schedule.GetFixtureForClubOnDate(saturday, opponent), friendly); // the other one is gone
    EXPECT_FALSE(Friendlies::Arrange(Rival(saturday, CONST_COMPETITION_TYPE_FRIENDLY), saturday)); // a second

    friendly->competitiontype = CONST_COMPETITION_TYPE_LEAGUE;
    EXPECT_FALSE(Friendlies::Arrange(opponent, saturday));

    TheGame().CurrentDate = saturday; // too late
    EXPECT_FALSE(Friendlies::Cancel(friendly));
}

TEST_F(UsersFriendlies, TheClockDoesNotWaitForEverWhenAClubFromAbroadComesOnAQuietEvening) {
    const DateTime tonight = TheGame().CurrentDate.date().addHours(CONST_FIXTURE_HOUR_WEEKDAY);
    const short guest = driver::StrongestClub("ESP");
    PreSeason::CreateFixture(Club::GetAssociationID(guest), guest, Own(), tonight);
    Schedule& schedule = TheGame().g_season->Schedule;
    const FixtureRef friendly = schedule.GetFixtureForClubOnDate(tonight, Own());
    EXPECT_EQ(GetMatchdayGroups(*schedule.getFixtureSetForDate(tonight, false)).size(), 1U); // he sees it
    driver::PlayUntil(tonight.addHours(1));
    EXPECT_TRUE(friendly->isPlayed);
}

TEST_F(UsersFriendlies, TheOpponentsBestAreWatchedAndLookingDrawsNothing) {
    const FixtureRef next = TheGame().GetNextFixture(Own())->fixture;
    const short opponent = next->clubId[next->homeClubId() == Own()];
    const auto score = [&](int player, int goals) {
        PlayerCareerStats::AddToStats(player, goals, opponent, 1, CONST_COMPETITION_TYPE_LEAGUE,
                                      StatType::Goal);
    };
    const std::vector<int>& squad = Club::GetPlayers(opponent)->players;
    score(squad[0], 1);
    score(squad[1], 3); // leads until the next one is met
    score(squad[2], 4);
    score(squad[3], 2);
    const int seed = TheGame().Random.GetSeed();
    const OppositionReport report(next, opponent);
    EXPECT_EQ(TheGame().Random.GetSeed(), seed);
    ASSERT_EQ(report.toWatch.size(), 3U);
    EXPECT_EQ(report.toWatch[0], squad[2]);
    EXPECT_EQ(report.toWatch[1], squad[1]);
    EXPECT_EQ(Player::GetClubID(report.expected.lineup[0]), opponent);

    Fixture::PreFixture(next, next->Time); // against a champion they play in another shape than usual
    const Team& played = TheGame().matchInHand->g_tm[next->awayClubId() == opponent];
    EXPECT_NE(played.formationid, Team::PickFormation(opponent));
    EXPECT_EQ(played.formationid, report.expected.formationid);
}
