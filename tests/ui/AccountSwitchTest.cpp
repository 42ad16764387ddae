// Somebody else signs in while a career is running.
#include "competitions/matchday/UserMatch.h"
#include "driver/Career.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "online/ServerRequest.h"
#include "online/SignIn.h"
#include "persistence/SaveGame.h"
#include "platform/GamesService.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

namespace {

class AccountSwitch : public OwnDevice, GamesService {
  protected:
    std::function<void(const Answer&)> answer;

    AccountSwitch() {
        driver::LoadWorld();
        UI::SetupUI();
        CustomerDataController::GetCustomerData([] {});
        Game::instance->ChosenCountries = {Club::GetAssociationID(12)};
        SaveGame::currentSlot = 0;
        Start(StartUp::StartCareer(12, 5));
        Scheduler::RunUntilIdle();
        SignIn::Use(this);
        Scheduler::UseWorkerThread(true);
    }
    ~AccountSwitch() override {
        Scheduler::UseWorkerThread(false);
        SignIn::Use(nullptr);
        ModalController::CloseAllModals();
        Game::instance.reset();
    }
    void authenticate(bool /*mayAsk*/, std::function<void(const Answer&)> whenAnswered) override {
        answer = std::move(whenAnswered);
    }
    void keepAccount(const GamesPlayer& /*player*/) override {}
    void signOut() override {}

    void become(const char* player) {
        SignIn::AndroidLogin(false);
        EXPECT_TRUE(LoadingPanel::Showing());
        answer({GamesPlayer{player, player}});
        Scheduler::RunUntilIdle();
        EXPECT_EQ(SignIn::CurrentUser().player, player);
        EXPECT_EQ(UI::g_currentscreen, Constants::SPLASH_SCREEN);
        EXPECT_FALSE(LoadingPanel::Showing());
        EXPECT_FALSE(Game::GetCurrentUserClub());
    }
    static DateTime savedCareer() {
        StartUp::LoadCareer(0);
        Scheduler::RunUntilIdle();
        EXPECT_EQ(Game::GetCurrentUserClubID(), 12);
        return Game::instance->CurrentDate;
    }
};

TEST_F(AccountSwitch, WaitsForThePressOfContinueAndKeepsTheCareer) {
    const DateTime before = Game::instance->CurrentDate;
    UI::ContinueButtonClick();
    while (Game::instance->CurrentDate.hour() != 9) Scheduler::RunFrame(1); // the worker is at the markets
    become("Ada");
    EXPECT_GT(savedCareer(), before.addHours(1));
}

TEST_F(AccountSwitch, AnswersOfTheServerWaitForThePressOfContinueToo) {
    bool isGiven = false;
    CustomerDataController::ConsumeItem(0, 30, [&isGiven] { isGiven = true; });
    UI::ContinueButtonClick();
    while (LoadingPanel::Showing()) {
        EXPECT_FALSE(isGiven);
        Scheduler::RunFrame(0.01);
    }
    Scheduler::RunUntilIdle();
    EXPECT_TRUE(isGiven);
}

// The match can't end while the loading panel lies over it.
TEST_F(AccountSwitch, WhoBuysDuringAMatchPlaysOn) {
    bool isGiven = false;
    UserMatch::isOnStage = true;
    CustomerDataController::ConsumeItem(0, 30, [&isGiven] { isGiven = true; });
    Scheduler::RunUntilIdle();
    UserMatch::isOnStage = false;
    EXPECT_TRUE(isGiven);
    EXPECT_FALSE(LoadingPanel::Showing());
}

TEST_F(AccountSwitch, WhoGivesUpOnTheServerDuringAMatchPlaysOn) {
    ui::stage()["Splash"].shown(false); // he is past the logo
    for (const bool isPlaying : {false, true}) {
        UserMatch::isOnStage = isPlaying;
        for (const char* button : {"ConfirmBtn", "ConfirmBtn", "ConfirmBtn", "CancelBtn"}) {
            ServerRequest::ShowRetryError([] {});
            Scheduler::RunUntilIdle(); // it counts down first
            ASSERT_TRUE(ui::stage()["Modals/Confirm"][button].click());
        }
        EXPECT_EQ(ModalController::IsModalDisplayed(), !isPlaying); // whether he wants to save and leave
        ModalController::CloseAllModals();
    }
    UserMatch::isOnStage = false;
}

TEST_F(AccountSwitch, LeavesASaveThatIsOnItsWayAlone) {
    driver::Continue();
    const DateTime played = Game::instance->CurrentDate;
    SaveGame::SaveData();
    become("Ada");
    EXPECT_EQ(savedCareer(), played);
}

TEST_F(AccountSwitch, WhatThePreviousPersonAskedForIsNotAnsweredToTheNext) {
    bool isGiven = false;
    CustomerDataController::ConsumeItem(0, 30, [&isGiven] { isGiven = true; });
    become("Ada");
    EXPECT_FALSE(isGiven);
    EXPECT_EQ(CustomerDataController::GetUserCurCreditAmount(), 100);
}

} // namespace
