// From the logo to the menu.
#include "game/StartUp.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "platform/Routine.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"

#include <fcntl.h>
#include <sys/file.h>

namespace {

class Logo : public OwnDevice {
  protected:
    Logo() { UI::ClearScreens(); }
    ~Logo() override {
        ModalController::CloseAllModals();
        Game::instance.reset();
    }
    static bool stands() { return ui::stage()["Splash"].shown(); }
};

TEST_F(Logo, StaysUntilTheLastGameHasSavedAndClosed) {
    const int lastGame = open((Files::DataFolder() / "in-use").c_str(), O_RDWR | O_CREAT, 0600);
    flock(lastGame, LOCK_EX);
    const std::filesystem::path log = Files::DataFolder() / "outputlog.txt";
    Files::Write(log, "The last game saves");
    StartUp::Begin();
    Scheduler::RunUntilIdle();
    EXPECT_TRUE(stands());
    EXPECT_FALSE(ui::stage()["Splash/Status"].text().empty());
    EXPECT_EQ(Files::Read(log), "The last game saves");

    close(lastGame);
    Scheduler::RunUntilIdle();
    EXPECT_FALSE(stands());
    EXPECT_EQ(UI::g_currentscreen, Constants::SPLASH_SCREEN);
}

TEST_F(Logo, GivesWayAlsoWhenSomebodyHasBrokenAFileOfHisOwn) {
    const std::filesystem::path own = Files::DataFolder() / "resources/ServerAdverts.json";
    std::filesystem::create_directories(own.parent_path());
    Files::Write(own, "{");
    StartUp::Begin();
    Scheduler::RunUntilIdle();
    EXPECT_EQ(UI::g_currentscreen, Constants::SPLASH_SCREEN);
    EXPECT_FALSE(std::filesystem::exists(own)); // it is kept under another name
}

// Those of earlier versions have no second copy yet.
TEST_F(Logo, MedalsAreLookedAfterBeforeAnybodyAsksForThem) {
    const std::filesystem::path medals = Files::DataFolder() / "KXD_Challenges";
    Files::Write(medals, "damaged");
    StartUp::Begin();
    Scheduler::RunUntilIdle();
    EXPECT_FALSE(std::filesystem::exists(medals)) << "they are set aside";
}

TEST_F(Logo, ATapOrAKeyLeavesItAsSoonAsTheWorldIsThere) {
    const auto secondsToMenu = [](bool tap) {
        UI::ClearScreens();
        StartUp::Begin();
        const double start = Scheduler::Time();
        while (UI::g_currentscreen != Constants::SPLASH_SCREEN) {
            if (tap) ui::press(ui::Key::Back); // any key does the same
            Scheduler::RunFrame(0.01);
        }
        const double seconds = Scheduler::Time() - start;
        Scheduler::RunUntilIdle();
        ModalController::CloseAllModals(); // who he is
        return seconds;
    };
    EXPECT_GE(secondsToMenu(false), 1);
    EXPECT_LT(secondsToMenu(true), 0.5);
}

} // namespace
