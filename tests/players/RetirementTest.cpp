#include "players/PlayerList.h"
#include "players/newcomers/PlayerRespawn.h"

#include "core/PlayerConstants.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "world/Association.h"
#include "world/Club.h"

#include <algorithm>

namespace {

constexpr int Clubless = 2;

class Retirement : public BegunCareer {
  protected:
    Retirement() : BegunCareer("ENG") {}
};

TEST_F(Retirement, TheClublessStopAndTheYoungBeginAnew) {
    const std::vector<int> clubless = Association::GetAllPlayerList(Clubless);
    ASSERT_FALSE(clubless.empty());
    std::vector<int> veterans;
    std::ranges::copy_if(clubless, std::back_inserter(veterans),
                         [](int id) { return Player::GetAge(id) >= 30; });
    const int seed = TheGame().Random.GetSeed();

    EXPECT_EQ(PlayerList::RetireAssoc(Clubless), veterans);
    EXPECT_EQ(TheGame().Random.GetSeed(), seed);
    for (int id : clubless) {
        const bool old = std::ranges::count(veterans, id);
        EXPECT_EQ(Player::IsRetired(id), old);
        EXPECT_EQ(Player::GetAge(id) == 16, !old);
    }
}

TEST_F(Retirement, WhoHasPlayedLeavesHisPastToNobody) {
    const std::vector<int> clubless = Association::GetAllPlayerList(Clubless);
    const auto young = std::ranges::find_if(clubless, [](int id) { return Player::GetAge(id) < 30; });
    ASSERT_NE(young, clubless.end());
    TheGame().g_playerCareerStats[*young] = {};
    const std::vector<int> toFollow = PlayerList::RetireAssoc(Clubless);
    EXPECT_TRUE(std::ranges::count(toFollow, *young));
    EXPECT_TRUE(Player::IsRetired(*young));
}

TEST_F(Retirement, EveryVeteranHasAYoungSuccessor) {
    const std::vector<int> retired = PlayerList::RetireAssoc(Clubless);
    const int first = TheGame().g_PlayerData_NextPlayerID;
    const Game before = TheGame();
    PlayerRespawn::Respawn(retired);
    ASSERT_GE(TheGame().g_PlayerData_NextPlayerID, first + static_cast<int>(retired.size()));
    std::vector<std::string> names;
    for (std::size_t i = 0; i < retired.size(); ++i) {
        const PlayerData& old = Player::Get(retired[i]);
        const PlayerData& young = Player::Get(first + static_cast<int>(i));
        EXPECT_EQ(young.Position, old.Position);
        EXPECT_EQ(young.Potential, old.Potential);
        EXPECT_GE(young.Age(), 16);
        EXPECT_LE(young.Age(), 21);
        EXPECT_LE(young.Rating, young.Potential);
        names.push_back(Player::GetName(young.PlayerId, true));
    }

    TheGame() = before;
    PlayerRespawn::Respawn(retired);
    for (std::size_t i = 0; i < names.size(); ++i)
        EXPECT_EQ(Player::GetName(first + static_cast<int>(i), true), names[i]) << "the same career repeats";
}

TEST_F(Retirement, AClubWithoutAKeeperGetsOne) {
    const short club = driver::StrongestClub("GER");
    const int next = TheGame().g_PlayerData_NextPlayerID;
    ASSERT_TRUE(PlayerRespawn::RespawnPlayerForClub(club, Constants::PLAYER_POS_GK));
    const PlayerData& keeper = Player::Get(next);
    EXPECT_TRUE(keeper.IsGoalKeeper());
    EXPECT_EQ(keeper.ClubId, club);
    EXPECT_EQ(keeper.SquadStatus, ePlayerSquadStatus::Youngster);
    EXPECT_EQ(keeper.Age(), PlayerRespawn::INSTANT_RESPAWN_AGE);
    EXPECT_GT(keeper.ContractExpiryDate, TheGame().CurrentDate);
    EXPECT_GE(Club::GetPlayers(club)->IndexOf(next), 0);
}

} // namespace
