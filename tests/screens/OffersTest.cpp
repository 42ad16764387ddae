// What the office offers by itself, and the videos that he may watch.
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "platform/Preferences.h"
#include "screens/home/AutomaticDialogs.h"
#include "screens/shop/SponsorAdverts.h"
#include "shop/AdsController.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "support/SmallWorld.h"
#include "ui/ModalStack.h"
#include "ui/Stage.h"
#include "world/Sponsor.h"

namespace {

class Offers : public SmallWorld {
  protected:
    Offers() {
        UI::SetupUI();
        SignIn("{}");
        SponsorAdverts::Offer();
    }
    ~Offers() override {
        AdsController::Use(nullptr);
        ModalController::CloseAllModals();
    }
    static void pass(double minutes) {
        Scheduler::RunFrame(60 * minutes);
        Scheduler::RunUntilIdle();
    }

    const EmptyDevice device;
};

TEST_F(Offers, OfAMembershipComeOnceAMatch) {
    std::string story;
    UI::g_currentscreen = Constants::CLUB_OVERVIEW_SCREEN;
    for (const int games : {2, 2, 3, 7, 7}) {
        Game::NumGamesPlayedThisSession = games;
        pass(6);
        ShowRequiredModalForOverviewScreenAutomatically();
        Scheduler::RunUntilIdle();
        story += ModalController::IsModalDisplayed() ? 'x' : '-';
        ModalController::CloseAllModals();
    }
    EXPECT_EQ(story, "x--x-");
    Game::NumGamesPlayedThisSession = 0;
}

TEST_F(Offers, OfVideosEndAfterThreeAndComeBackOneByOne) {
    const auto watchAll = [] {
        int rewards = 0;
        while (AdsController::IsRewardVideoAvailable() && rewards < 10) {
            AdsController::ShowRewardVideo([&rewards] { ++rewards; });
            Scheduler::RunUntilIdle();
        }
        return rewards;
    };
    EXPECT_EQ(watchAll(), 3);
    pass(5);
    EXPECT_EQ(watchAll(), 1);
    pass(60);
    EXPECT_EQ(watchAll(), 3);
}

TEST_F(Offers, OfCreditsPayForTheVideoThatTheyName) {
    AdsController::ShowOffers("");
    Scheduler::RunUntilIdle();
    ui::stage()["Modals/OfferWall/Offers/2/Take"].click();
    EXPECT_EQ(ui::stage()["Modals/Advert/Name"].text(), SponsorData::GetName(3));
}

} // namespace
