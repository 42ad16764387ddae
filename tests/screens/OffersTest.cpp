// What the office offers by itself, and the videos that he may watch.
#include "competitions/matchday/MatchInHand.h"
#include "development/Scouting.h"
#include "development/TrainingRun.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "platform/Preferences.h"
#include "players/condition/PlayerBoosts.h"
#include "profile/MatchReward.h"
#include "profile/UserManagerProfileController.h"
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
        UI::ClearScreens();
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

TEST_F(Offers, OfVideosKeepTheirWord) {
    const std::array<int, 18> squad = AddSquad(Own);
    Game& game = *Game::instance;
    const int stranger = squad[3];
    Player::Get(stranger).Potential = 99;
    game.managedClub[0].currentTactics.lineUp = squad;
    game.matchInHand->matchdayBoost.Offer();
    game.g_scouting->ScoutingSearch = {{.searchid = "far away", .datestart = game.CurrentDate}};
    std::size_t trained = 0;
    const struct {
        const char* promise;
        std::function<void()> watch;
        std::function<double()> reached;
    } videos[] = {
        {"a week of scouting", [&] { game.g_scouting->EarnWeek("far away", [] {}); },
         [&] { return (game.CurrentDate - game.g_scouting->ScoutingSearch[0].datestart).days() / 7.0; }},
        {"one more training",
         [&] { TrainingRun::Earn([&](const auto& report) { trained = report.size(); }); },
         [&] { return trained; }},
        {"better chemistry", [&] { PlayerBoosts::EarnOne(stranger, BoostType::Chemistry, [] {}); },
         [&] { return Player::GetTeamCohesion(stranger).Total(); }},
        {"a stronger player in the next match",
         [] {
             ModalController::ShowPreMatchPlayerBoostModal();
             ui::stage()["Modals/PreMatchBoost/Players/0/ButtonVideo"].click();
         },
         [&] { return game.matchInHand->matchdayBoost.Options[0].IsUnlocked; }},
        {"a win's experience once more",
         [] {
             MatchReward::Offer(25);
             ui::stage()["Modals/MatchReward/Watch"].click();
         },
         UserManagerProfileController::GetManagerXP}};
    for (const auto& [promise, watch, reached] : videos) {
        const double before = reached();
        watch();
        EXPECT_EQ(reached(), before) << promise << " for nothing";
        Scheduler::RunUntilIdle();
        EXPECT_GE(reached(), before + 1) << promise;
        ModalController::CloseAllModals();
        pass(5); // until there is another one
    }
}

TEST_F(Offers, OfCreditsPayForTheVideoThatTheyName) {
    AdsController::ShowOffers("");
    Scheduler::RunUntilIdle();
    ui::stage()["Modals/OfferWall/Offers/2/Take"].click();
    EXPECT_EQ(ui::stage()["Modals/Advert/Name"].text(), SponsorData::GetName(3));
}

} // namespace
