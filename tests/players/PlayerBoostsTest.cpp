#include "players/condition/PlayerBoosts.h"

#include "competitions/Fixture.h"
#include "competitions/continental/ContinentalComp.h"
#include "core/CompetitionConstants.h"
#include "game/ModalController.h"
#include "players/Player.h"
#include "players/PlayerList.h"
#include "players/condition/InjuredPlayers.h"
#include "support/BegunCareer.h"
#include "support/OwnAccount.h"
#include "world/Association.h"
#include "world/ManagedClub.h"

using namespace Constants;
using CustomerDataController::GetCurUserBoostAmount;

namespace {

class BoostedPlayer : public BegunCareer {
  protected:
    BoostedPlayer() : BegunCareer("ENG") {
        SignIn(R"({"Boosts": 10})");
        NextMatch().competitiontype = CONST_COMPETITION_TYPE_LEAGUE;
    }

    static Fixture& NextMatch() { return *TheGame().GetNextFixture(Game::CurrentManagedClubId())->fixture; }

    // How many boosts it has cost
    int Buy(BoostType boost, int amount) const {
        const int before = GetCurUserBoostAmount();
        PlayerBoosts::Buy(player, boost, amount, [] {});
        Scheduler::RunUntilIdle();
        return before - GetCurUserBoostAmount();
    }
    int BuyOne(BoostType boost) const {
        const int before = GetCurUserBoostAmount();
        PlayerBoosts::BuyOne(player, boost, [] {});
        Scheduler::RunUntilIdle();
        return before - GetCurUserBoostAmount();
    }
    void Injure(int days) const {
        const DateTime now = TheGame().CurrentDate;
        TheGame().g_injuredPlayers->AddPlayerInjury(player, now, now.addDays(days), 100);
    }

    const int player = Game::CurrentManagedClub().currentTactics.lineUp[4];
    PlayerStatusInfo& status = *Player::GetStatus(player);
    Dictionary<int, int>& domesticBans =
        TheGame().g_association.at(Game::GetCurrentUserClubAssociation()).MatchBan;
    Dictionary<int, int>& continentalBans = TheGame().g_continentalCompetitions.entry(0).second.matchban;
};

TEST_F(BoostedPlayer, IsRefreshedAndCostsNoMoreThanHeNeeds) {
    const struct {
        int fitness, amount, cost, after;
    } cases[] = {{72, 2, 2, 92}, {95, 1, 1, 100}, {85, 5, 2, 100}, {100, 1, 0, 100}};
    for (const auto& row : cases) {
        status.fitness = static_cast<byte>(row.fitness);
        EXPECT_EQ(Buy(BoostType::Fitness, row.amount), row.cost) << row.fitness;
        EXPECT_EQ(status.fitness, row.after);
    }
}

TEST_F(BoostedPlayer, IsCheeredUp) {
    const int morale = Player::GetMorale(player);
    ASSERT_LT(morale, 10);
    Buy(BoostType::Morale, 1);
    EXPECT_EQ(Player::GetMorale(player), morale + 1);
    EXPECT_EQ(status.moraleBoostDate, TheGame().CurrentDate);
    TheGame().CurrentDate = TheGame().CurrentDate.addDays(7);
    PlayerList::Process();
    EXPECT_EQ(Player::GetMorale(player), morale) << "it lasts for a week";
}

TEST_F(BoostedPlayer, GrowsIntoTheSideByTrainingFirst) {
    const struct {
        float training, matches;
        int amount, cost;
        float trainingAfter, matchesAfter;
    } cases[] = {{5, 5, 1, 1, 15, 5},
                 {15, 12, 2, 2, 20, 20},
                 {20, 14, 1, 1, 20, 20},
                 {15, 12, 1, 1, 20, 17},
                 {20, 20, 1, 0, 20, 20}};
    for (const auto& row : cases) {
        status.Cohesion.TrainingAmount = row.training;
        status.Cohesion.MatchAmount = row.matches;
        EXPECT_EQ(Buy(BoostType::Chemistry, row.amount), row.cost);
        EXPECT_EQ(status.Cohesion.TrainingAmount, row.trainingAfter);
        EXPECT_EQ(status.Cohesion.MatchAmount, row.matchesAfter);
    }
}

TEST_F(BoostedPlayer, IsHealedAndOnlyWhileHeIsInjured) {
    status.fitness = 60;
    EXPECT_EQ(Buy(BoostType::Injury, 1), 0);
    Injure(10);
    EXPECT_EQ(Buy(BoostType::Injury, 3), 2);
    EXPECT_FALSE(Player::IsInjured(player));
    EXPECT_EQ(status.fitness, 80);

    Injure(20);
    EXPECT_EQ(BuyOne(BoostType::Injury), 1);
    EXPECT_EQ(Player::getInjuryDaysLeft(player), 13);
    EXPECT_EQ(status.fitness, 80); // from the pitch he stays as tired as he is
}

TEST_F(BoostedPlayer, SitsOutFewerMatches) {
    domesticBans[player] = 3;
    continentalBans[player] = 1;
    EXPECT_EQ(BuyOne(BoostType::Suspension), 1);
    EXPECT_EQ(domesticBans.get(player), 2);
    EXPECT_EQ(continentalBans.get(player), 1); // from the pitch only the ban that counts next
    EXPECT_EQ(Buy(BoostType::Suspension, 1), 1);
    EXPECT_EQ(domesticBans.get(player), 1);
    EXPECT_FALSE(continentalBans.contains(player));

    NextMatch().competitiontype = CONST_COMPETITION_TYPE_CONTINENTAL;
    NextMatch().competitionid = TheGame().g_continentalCompetitions.entry(0).first;
    EXPECT_EQ(BuyOne(BoostType::Suspension), 0); // he may play there
    EXPECT_EQ(domesticBans.get(player), 1);
}

TEST_F(BoostedPlayer, GetsNothingWithoutBoosts) {
    SignIn(R"({"Boosts": 1})");
    status.fitness = 50;
    EXPECT_EQ(Buy(BoostType::Fitness, 2), 0);
    EXPECT_EQ(status.fitness, 50);
    EXPECT_TRUE(ModalController::IsModalDisplayed());
}

} // namespace
