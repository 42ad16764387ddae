#include "shop/Spotlight.h"

#include "core/Money.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "platform/Preferences.h"
#include "profile/UsersChallenge.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "support/SmallWorld.h"
#include "ui/Stage.h"

namespace {

class InTheSpotlight : public SmallWorld {
  protected:
    InTheSpotlight() {
        Game::instance->ChosenCountries = {10};
        AddSquad(Own);
        SignIn("{}");
    }
    static std::vector<int> Players() { return Spotlight::GetPlayers(Spotlight::Kind::Senior); }

    const EmptyDevice device;
};

TEST_F(InTheSpotlight, StandFourOfOtherClubsForAnHour) {
    AddSquad(Opponent);
    const std::vector<int> players = Players();
    ASSERT_EQ(players.size(), 4);
    for (const int player : players) EXPECT_EQ(Player::GetClubID(player), Opponent);
    EXPECT_TRUE(std::ranges::is_sorted(players, std::greater(), Spotlight::FullPrice));
    EXPECT_EQ(Players(), players);
    EXPECT_TRUE(Spotlight::GetPlayers(Spotlight::Kind::Youth).empty()); // they are all grown men

    Game::instance->g_PlayerData.at(players[2]).ClubId = 0; // he can't be had any more
    EXPECT_EQ(std::ranges::count(Players(), players[2]), 0);
}

TEST_F(InTheSpotlight, ComeAtOnceForWhatStandsOnTheirCard) {
    AddSquad(Opponent);
    SignIn(R"({"Credits": 100000})");
    UI::SetupUI();
    UI::ChangeScreen(Constants::PLAYER_SHOP_SCREEN);
    ui::Element& card = ui::stage()["Screens/Shop/ShopSpotlight/Senior/Players/0"];
    const int player = Players().front();
    const std::string price = card["Price"].text(), wage = card["Wage"].text();
    card.click();
    card["Confirm"].click();
    Game::instance->DEBUG_TOOLS_PROCESSING = true; // he looks at nothing else
    Scheduler::RunUntilIdle();
    EXPECT_EQ(Player::GetClubID(player), Own);
    EXPECT_EQ(Util::NumberFormatter(100'000 - CustomerDataController::GetUserCurCreditAmount()), price);
    EXPECT_NE(wage.find(Helpers::GetValueText(Player::GetWages(player)) + " "), std::string::npos) << wage;
    ModalController::CloseAllModals();
    UI::ClearScreens();
}

TEST_F(InTheSpotlight, StandFewerInASmallWorld) {
    EXPECT_TRUE(Players().empty());
    const int only = Add(Opponent, Constants::PLAYER_POS_FC, 70);
    EXPECT_TRUE(Players().empty()) << "nobody is looked for twice in an hour";
    Preferences::Delete("spotlightseed"); // the next hour
    EXPECT_EQ(Players(), std::vector{only});

    Game::ChallengeMode = true;
    Game::instance->UsersChallenge->CurrentChallenge.emplace().Limitation = {
        .Type = ChallengeLimitations::SignUnder, .LimitationValue = 21};
    EXPECT_TRUE(Players().empty()) << "whom a challenge forbids";
    Game::ChallengeMode = false;
}
} // namespace
