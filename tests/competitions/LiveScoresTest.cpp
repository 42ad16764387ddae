#include "competitions/matchday/LiveScores.h"

#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/LeagueTables.h"
#include "core/CompetitionConstants.h"
#include "core/MatchConstants.h"
#include "support/BegunCareer.h"

#include <algorithm>

using namespace Constants;

namespace {

class LiveScoresTest : public BegunCareer {
  protected:
    LiveScoresTest() : BegunCareer("ENG") {}

    // The user's first league match, and another one of the same hour
    FixtureRef users, other;
    void SetUp() override {
        const short club = Game::GetCurrentUserClubID();
        for (const FixtureSet& set : TheGame().g_season->Schedule.schedule) {
            for (const FixtureRef match : set.Fixtures) {
                if (match->competitiontype == CONST_COMPETITION_TYPE_LEAGUE && match->IsForClub(club))
                    users = match;
            }
            if (!users) continue;
            for (const FixtureRef match : set.Fixtures) {
                if (!(match == users) && match->competitionid == users->competitionid) other = match;
            }
            if (other) return;
            users = {};
        }
    }
    static const LiveTableOutput& RowOf(const LiveScores& live, short club) {
        return *std::ranges::find(live.table, club, &LiveTableOutput::clubID);
    }
};

} // namespace

TEST_F(LiveScoresTest, GoalsElsewhereAreNewsInTheirMinuteAndMoveTheTable) {
    ASSERT_TRUE(other);
    LiveScores live;
    live.TakeTable(users);
    other->InitPreMatch();
    other->fixtureClubs[0].playerData[9].playerId = 7001;
    other->fixtureClubs[1].playerData[3].playerId = 7002;
    other->addGoal(7001, 12, CONST_GOALTYPE_OPENPLAY);
    other->addGoal(7001, 71, CONST_GOALTYPE_OWNGOAL);
    other->addRed(7002, 30);
    Play(other, 1, 1);
    live.TakeEvents(users);
    ASSERT_EQ(live.events.size(), 3);
    const short home = other->homeClubId(), away = other->awayClubId();
    EXPECT_EQ(RowOf(live, home).currentPoints, 1); // everybody begins with a draw
    EXPECT_EQ(RowOf(live, home).played, 1);

    EXPECT_FALSE(live.UpdateLiveScore(11));
    EXPECT_TRUE(live.UpdateLiveScore(12));
    EXPECT_EQ(RowOf(live, home).currentPoints, 3);
    EXPECT_EQ(RowOf(live, away).currentPoints, 0);
    EXPECT_EQ(live.table.front().clubID, home);

    EXPECT_TRUE(live.UpdateLiveScore(90)); // an own goal counts for the others
    EXPECT_EQ(RowOf(live, away).currentPoints, 1);
    EXPECT_EQ(live.events.back().score, (std::array{1, 1}));
    EXPECT_FALSE(live.events[1].goalEvent);
}

TEST_F(LiveScoresTest, TheUsersGoalsMoveHisRow) {
    LiveScores live;
    live.TakeTable(users);
    live.TakeEvents(users);
    live.UsersScore({0, 2});
    EXPECT_EQ(RowOf(live, users->awayClubId()).currentPoints, 3);
    EXPECT_EQ(RowOf(live, users->homeClubId()).currentGoalDifference, -2);
}

// Whoever has left his match finds the others of the hour in the table already.
TEST_F(LiveScoresTest, AMatchThatBeginsAnewCountsTheOthersOnce) {
    Play(other, 2, 0);
    TheGame().g_season->Schedule.UnplayedScheduleDate = users->Time.addDays(1);
    Helpers::calculateTableEntries();
    LiveScores live;
    live.TakeTable(users);
    live.TakeEvents(users);
    for (const short club : other->clubId) {
        EXPECT_EQ(RowOf(live, club).played, 1);
        EXPECT_EQ(RowOf(live, club).startingPoints, 0);
        EXPECT_EQ(RowOf(live, club).currentPoints, 1) << "everybody begins with a draw";
        EXPECT_EQ(RowOf(live, club).currentGoals, 0);
    }
}

// Else arrows would tell of goals that nobody has scored.
TEST_F(LiveScoresTest, LevelClubsStandAsInTheRealTable) {
    const auto isInOrder = [&] {
        LiveScores live;
        live.TakeTable(users);
        live.TakeEvents(users);
        return std::ranges::is_sorted(live.table, {}, [](const LiveTableOutput& row) {
            return std::pair(-row.currentPoints, row.StartPosition);
        });
    };
    TheGame().g_ClubData.at(other->homeClubId()).Name = "Écluse"; // not behind Z
    Helpers::calculateTableEntries();
    EXPECT_TRUE(isInOrder());

    CupGroup group;
    group.clubid = {users->homeClubId(), users->awayClubId(), other->homeClubId(), other->awayClubId()};
    group.clubix = {0, 1, 2, 3};
    group.gamespld = group.gameswon = group.gamesdrawn = {0, 0, 0, 0};
    group.goalsfor = group.goalsagainst = {0, 0, 0, 0};
    Helpers::SortLeagueTables(group);
    ContinentalComp& competition = TheGame().g_continentalCompetitions.at(UefaChampionsLeague);
    competition.Status = ContinentalCompStatus::GroupStage;
    competition.groups = {group};
    users->competitiontype = CONST_COMPETITION_TYPE_CONTINENTAL;
    users->competitionid = UefaChampionsLeague;
    EXPECT_TRUE(isInOrder());
}
