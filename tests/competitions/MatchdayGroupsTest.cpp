#include "competitions/matchday/MatchdayGroups.h"

#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "support/SmallWorld.h"
#include "world/Club.h"

using namespace Constants;

namespace {

class MatchdayGroups : public SmallWorld {
  protected:
    static constexpr int Home = 10, Abroad = 11;
    static constexpr short Other = 3;

    MatchdayGroups() {
        Game::instance->ManagedCountry = Home;
        Game::instance->g_ClubData[Own].LeagueID = 5;
    }

    void Play(int type, int competition, int country) {
        set.Fixtures.push_back(Game::instance->g_fixtures->Add({.clubId = {Opponent, Other},
                                                                .countryid = country,
                                                                .competitiontype = type,
                                                                .competitionid = competition}));
    }

    std::vector<int> Competitions() const {
        std::vector<int> ids;
        for (const MatchdayGroup& group : GetMatchdayGroups(set)) ids.push_back(group.competitionid);
        return ids;
    }

    FixtureSet set;
};

} // namespace

TEST_F(MatchdayGroups, TheUsersLeagueComesFirst) {
    Play(CONST_COMPETITION_TYPE_CONTINENTAL, 0, 0);
    Play(CONST_COMPETITION_TYPE_LEAGUE, 5, Home);
    Play(CONST_COMPETITION_TYPE_LEAGUE, 3, Home);
    Play(CONST_COMPETITION_TYPE_LEAGUE, 5, Home);
    Play(CONST_COMPETITION_TYPE_LEAGUE, 7, Abroad);
    EXPECT_EQ(Competitions(), (std::vector{5, 0, 3}));
    EXPECT_EQ(GetMatchdayGroups(set)[0].fixtures.size(), 2U);
}

TEST_F(MatchdayGroups, CupsFromAbroadFollowWhatConcernsTheUser) {
    Play(CONST_COMPETITION_TYPE_CUP, 2, Abroad);
    Play(CONST_COMPETITION_TYPE_LEAGUE, 5, Home);
    Play(CONST_COMPETITION_TYPE_CUP, 9, Abroad);
    EXPECT_EQ(Competitions(), (std::vector{5, 9}));
    Game::instance->g_season->Cups.push_back({.CupDataID = 2, .CupOrderIndex = 3}); // a super cup
    EXPECT_EQ(Competitions(), (std::vector{5, 2, 9}));
}

TEST_F(MatchdayGroups, ADayWithoutMatchesIsEmpty) {
    EXPECT_TRUE(Competitions().empty());
}
