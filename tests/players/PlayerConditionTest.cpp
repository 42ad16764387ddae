#include "players/PlayerList.h"

#include "players/condition/InjuredPlayers.h"
#include "players/condition/PlayerStatusInfo.h"
#include "support/SmallWorld.h"
#include "transfers/Transfers.h"

namespace {

using namespace Constants;

class PlayerCondition : public SmallWorld {};

TEST_F(PlayerCondition, FitnessWithoutAMatchDriftsToNinety) {
    const struct {
        int position, before, gain, after;
    } players[] = {{PLAYER_POS_MC, 95, 3, 92}, {PLAYER_POS_MC, 91, 4, 90}, {PLAYER_POS_MC, 88, 4, 90},
                   {PLAYER_POS_MC, 70, 5, 75}, {PLAYER_POS_GK, 95, 3, 98}, {PLAYER_POS_GK, 99, 5, 100}};
    for (const auto& row : players) {
        const int id = Add(Own, row.position, 80);
        Player::GetStatus(id)->fitness = static_cast<byte>(row.before);
        PlayerList::ProcessFitness(row.gain);
        EXPECT_EQ(Player::GetFitness(id), row.after) << row.before;
    }
}

TEST_F(PlayerCondition, AnInjuryCostsFitnessDownToForty) {
    const struct {
        int before, days, from, to;
    } injuries[] = {{50, 20, 50, 50}, {51, 3, 40, 49}, {70, 20, 40, 49}, {90, 5, 74, 74}};
    for (const auto& row : injuries) {
        PlayerStatusInfo status;
        status.fitness = static_cast<byte>(row.before);
        status.reduceFitnessForInjury(row.days);
        EXPECT_GE(status.fitness, row.from) << row.before;
        EXPECT_LE(status.fitness, row.to) << row.before;
    }
}

TEST_F(PlayerCondition, GoodNewsNeverLowersTheMoraleOfWhoIsToGo) {
    const int id = Add(Own, PLAYER_POS_MC, 80);
    Player::SetBaseMorale(id, 9);
    Player::AddToTransferList(id);
    ASSERT_TRUE(Player::IsPlayerMoralCapped(id));
    for (const auto& [change, morale] : {std::pair{1, 9}, {-1, 5}, {1, 5}, {-1, 4}, {1, 5}}) {
        Player::ChangeBaseMorale(id, change);
        EXPECT_EQ(Player::GetStatus(id)->morale, morale);
    }
    Transfers::GetInstance().transferListManager.RemovePlayerFromTransferList(id);
    EXPECT_EQ(Player::GetStatus(id)->morale, 8) << "what it cost him to be for sale comes back";
}

TEST_F(PlayerCondition, InjuriesEndOnTheirDayOrWithTreatment) {
    Game& game = *Game::instance;
    InjuredPlayers& injuries = *game.g_injuredPlayers;
    const DateTime now = game.CurrentDate;
    const int first = Add(Own, PLAYER_POS_MC, 80), second = Add(Own, PLAYER_POS_MC, 80);
    injuries.AddPlayerInjury(first, now, now.addDays(10), 100);
    injuries.AddPlayerInjury(second, now.addDays(-5), now.addDays(2), 100);
    EXPECT_FALSE(injuries.ReduceInjuryLength(first, -7));
    EXPECT_TRUE(injuries.ReduceInjuryLength(second, -7));
    EXPECT_TRUE(Player::IsInjured(first));
    EXPECT_FALSE(Player::IsInjured(second));
    EXPECT_TRUE(Player::WasInjured(second, now.addDays(-4))) << "the match that he missed";

    game.CurrentDate = now.addDays(3).date(); // in the morning
    injuries.Process();
    EXPECT_FALSE(Player::IsInjured(first));
    EXPECT_TRUE(Player::WasInjured(first, now.addDays(1)));
    EXPECT_FALSE(Player::WasInjured(first, now.addDays(4)));
}

} // namespace
