#include "game/GameLoopController.h"

#include "core/ScreenIds.h"
#include "game/UI.h"
#include "platform/Routine.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "transfers/ContractTalks.h"

namespace {

class LoopController : public BegunCareer {
  protected:
    LoopController() : BegunCareer("CHN") { loop = {}; }
    ~LoopController() override { loop = {}; }

    GameLoopController& loop = GameLoopController::Instance;
};

} // namespace

TEST_F(LoopController, ADrawWaitsForTheReviewOfTheSeason) {
    loop.PauseGameLoopEndOfSeason();
    loop.PauseGameLoopForContinentalDraw(3);
    loop.ShowNextScreen();
    EXPECT_EQ(UI::g_currentscreen, Constants::END_OF_SEASON_SCREEN);
    EXPECT_EQ(Game::CurrentManagedClub().WaitingDraws.at(0).competitionID, 3);
    loop = {}; // he has left the game, and comes back
    loop.Reset(UI::g_currentscreen);
    EXPECT_TRUE(loop.IsPaused());
    loop.ShowNextScreen();
    EXPECT_EQ(UI::g_currentscreen, Constants::CUP_DRAW_SCREEN);
    loop.Reset(UI::g_currentscreen);
    EXPECT_FALSE(loop.IsPaused());
}

TEST_F(LoopController, WhoWaitsForTheFirstOrTheLastDayOfTheMarketCanDealOnIt) {
    for (const DateTime day :
         {DateTime(2020, 4, 15), DateTime(2020, 6, 15), DateTime(2020, 7, 31), DateTime(2020, 12, 15)}) {
        driver::PlayUntil(day);
        EXPECT_EQ(TheGame().CurrentDate.date(), day);
    }
}

TEST_F(LoopController, OnTheLastDayOfAContractItCanStillBeRenewed) {
    driver::PlayUntil(DateTime(2020, 3, 22)); // quiet days follow, which one press would pass over
    const DateTime today = TheGame().CurrentDate.date();
    const int player = Club::GetPlayers(Game::GetCurrentUserClubID())->players.front();
    Player::Get(player).ContractExpiryDate = today.addDays(2);
    driver::Continue();
    EXPECT_EQ(TheGame().CurrentDate.date(), today.addDays(1));
}

// With the new season players are a year older, and the better ones ask for more.
TEST_F(LoopController, WhoWasOfferedWhatHeAskedForOnHisLastDayStays) {
    const short user = Game::GetCurrentUserClubID();
    const DateTime newSeason = Player::GetNextContractExpiryDate(-1).addYears(-1);
    TheGame().CurrentDate = newSeason.addHours(-1);
    const int player = Club::GetPlayers(user)->players.front();
    Player::Get(player).ContractExpiryDate = newSeason;
    Player::Get(player).CacheRating -= 8;
    const ContractTalks::Demands demands = ContractTalks::GetDemands(player);
    ASSERT_TRUE(ContractTalks::Confirm(player, demands.wage, demands.years, demands.squadStatus));
    Start(TheGame().Continue());
    Scheduler::RunUntilIdle();
    EXPECT_EQ(Player::GetClubID(player), user);
    EXPECT_EQ(Player::GetContractExpiryDate(player), demands.expiry);
    EXPECT_GT(ContractTalks::GetDemands(player, demands.years).wage, demands.wage);
}
