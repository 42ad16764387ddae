#include "tools/CareerTests.h"

#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "players/newcomers/PlayerRespawn.h"
#include "support/SmallWorld.h"

namespace {

class CareerTestsTest : public SmallWorld {
  protected:
    static PlayerData& AddPlayer() { return Player::Get(Add(Own, Constants::PLAYER_POS_GK, 80)); }
};

TEST_F(CareerTestsTest, NamesWhoIsTooOldOrHasNoPotential) {
    AddPlayer().DateOfBirth = DateTime(1969, 9, 13); // 50 until tomorrow
    EXPECT_EQ(CareerTests::TEST_PlayerAges(50).text, "TEST_PlayerAges() : <color=lime>PASS</color>");
    PlayerData& old = AddPlayer();
    old.DateOfBirth = DateTime(1969, 9, 11);
    const Finding ages = CareerTests::TEST_PlayerAges(50);
    EXPECT_FALSE(ages.passed);
    EXPECT_NE(ages.text.find("[2] = 51"), std::string::npos) << ages.text;
    old.Status = ePlayerStatus::RETIRED;
    EXPECT_TRUE(CareerTests::TEST_PlayerAges(50).passed);

    PlayerData& talent = AddPlayer();
    for (const auto& [potential, passes] : {std::pair(59, false), {60, true}, {99, true}, {100, false}}) {
        talent.Potential = static_cast<byte>(potential);
        EXPECT_EQ(CareerTests::TEST_PlayerPotential().passed, passes) << potential;
    }
}

TEST_F(CareerTestsTest, MissesYoungPlayersWhereverNewOnesAreMade) {
    PlayerRespawnProfile& profile = *Game::instance->g_player_respawnprofile;
    profile.origsummary.back()[0] = 4; // stars are followed one by one
    EXPECT_TRUE(CareerTests::TEST_PlayerRespawnDistribution(0.2).passed);
    profile.origsummary.front()[0] = 4;
    EXPECT_FALSE(CareerTests::TEST_PlayerRespawnDistribution(0.2).passed);
}

TEST_F(CareerTestsTest, FindsMatchesAtMidnightAndForgottenOnes) {
    const auto add = [](DateTime time, bool isPlayed) {
        Fixture match;
        match.Time = time;
        match.isPlayed = isPlayed;
        Game::instance->g_season->Schedule.schedule.push_back(
            {time, {Game::instance->g_fixtures->Add(match)}});
    };
    add(DateTime(2020, 9, 5, 15), true);
    add(DateTime(2020, 9, 19, 15), false);
    EXPECT_TRUE(CareerTests::TEST_FixtureTimesValid().passed);
    EXPECT_TRUE(CareerTests::TEST_IllegalUnplayedGames().passed);
    add(DateTime(2020, 9, 6, 0, 30), false);
    EXPECT_EQ(CareerTests::TEST_FixtureTimesValid().text,
              "TEST_FixtureTimesValid() : FAIL - 1 invalid fixture times");
    EXPECT_FALSE(CareerTests::TEST_IllegalUnplayedGames().passed);
}

} // namespace
