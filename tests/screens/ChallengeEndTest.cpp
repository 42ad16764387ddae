#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "persistence/SaveGame.h"
#include "profile/ChallengeController.h"
#include "support/BegunCareer.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"

namespace {
class ChallengeEnd : public BegunCareer {
  protected:
    ChallengeEnd() : BegunCareer("ENG") {}
    const EmptyDevice device;
};
} // namespace

// The publisher's server is out of reach when he has won.
TEST_F(ChallengeEnd, KeepsNobodyAndNoPrize) {
    const int slot = SaveGame::ChallengeSaveSlots.front();
    SignIn("{}");
    UI::SetupUI();
    TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
    MainChallenge won{.ID = 7, .SeasonLength = 1, .Completed = true, .Won = true};
    won.OptionalChallenge.emplace_back();
    won.SilverRewardID = "challenge-104-silver";
    TheGame().UsersChallenge->CurrentChallenge = won;
    TheGame().UsersChallenge->IsTold = true;
    Game::ChallengeMode = true;
    ChallengeController::AddCompletedChallenge(won);
    SaveGame::SaveData(SaveGame::currentSlot = slot, false, true);
    Scheduler::RunUntilIdle();
    LoadingPanel::Hide(); // the career is open

    const auto leave = [] {
        Scheduler::RunUntilIdle();
        ModalController::CloseAllModals(); // he no longer tries to reach it
        EXPECT_TRUE(ui::stage()["Screens/ChallengeEnd/Continue"].click());
        Scheduler::RunUntilIdle();
        EXPECT_EQ(UI::g_currentscreen, Constants::SPLASH_SCREEN);
        return CustomerDataController::GetUserCurCreditAmount();
    };
    Preferences::Set("server", "localhost:1");
    UI::ChangeScreen(Constants::CHALLENGE_END_SCREEN);
    EXPECT_EQ(leave(), 100);
    EXPECT_TRUE(SaveGame::HasSaveFile(slot));
    Preferences::Delete("server");
    ModalController::CloseAllModals();
    StartUp::LoadCareer(slot);
    EXPECT_EQ(leave(), 150);
    EXPECT_FALSE(SaveGame::HasSaveFile(slot));
}
