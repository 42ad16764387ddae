#include "players/squad/ShirtNumbers.h"

#include "players/squad/PlayerSquad.h"
#include "support/SmallWorld.h"
#include "world/Club.h"

namespace {

class ShirtNumbersTest : public SmallWorld {
  protected:
    std::array<int, 18> players = AddSquad(Own);
};

TEST_F(ShirtNumbersTest, APlayerTakesOverANumberAndTheFormerHolderWaits) {
    Player::Get(players[0]).SquadNo = 9;
    ShirtNumbers numbers;
    numbers.Give(players[1], 9);
    EXPECT_EQ(numbers.HolderOf(9), players[1]);
    EXPECT_EQ(numbers.Waiting().back(), players[0]);
    EXPECT_EQ(Player::GetSquadNo(players[0]), 9) << "nothing is final before Submit";

    numbers.Submit();
    EXPECT_EQ(Player::GetSquadNo(players[0]), 0);
    EXPECT_EQ(Player::GetSquadNo(players[1]), 9);
}

TEST_F(ShirtNumbersTest, ClearAloneCanBeUndoneButNotSubmitted) {
    Player::Get(players[0]).SquadNo = 9;
    ShirtNumbers numbers;
    numbers.Clear();
    EXPECT_EQ(numbers.HolderOf(9), 0);
    EXPECT_TRUE(numbers.IsChanged());
    EXPECT_FALSE(numbers.CanSubmit());
    numbers.Give(players[1], 9);
    EXPECT_TRUE(numbers.CanSubmit());
    numbers.UndoChanges();
    EXPECT_EQ(numbers.HolderOf(9), players[0]);
    EXPECT_FALSE(numbers.CanSubmit());
}

TEST_F(ShirtNumbersTest, OfTwoPlayersWithOneNumberTheLaterChoosesAgain) {
    const std::vector<int> squad = Club::GetPlayers(Own)->players;
    Player::Get(squad[0]).SquadNo = Player::Get(squad[1]).SquadNo = 7;
    const ShirtNumbers numbers;
    EXPECT_EQ(numbers.HolderOf(7), squad[0]);
    EXPECT_EQ(std::ranges::count(numbers.Waiting(), squad[1]), 1);
}

TEST_F(ShirtNumbersTest, AutoPickLeavesNobodyWithoutAndNoNumberTwice) {
    ShirtNumbers numbers;
    numbers.AutoPick();
    numbers.Submit();
    std::vector<int> worn;
    for (int id : players) worn.push_back(Player::GetSquadNo(id));
    std::ranges::sort(worn);
    EXPECT_GT(worn.front(), 0);
    EXPECT_EQ(std::ranges::adjacent_find(worn), worn.end());
    for (int number : worn)
        EXPECT_FALSE(std::ranges::count(*Club::GetAvailableSquadNo(Game::CurrentManagedClubId()), number));
}

} // namespace
