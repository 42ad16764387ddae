#include "online/CustomerDataController.h"
#include "platform/Files.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "ui/ModalController.h"
#include "ui/Stage.h"
#include "ui/UI.h"

#include <gtest/gtest.h>

#include <thread>

using namespace CustomerDataController;

namespace {
class Account : public testing::Test {
  protected:
    void SetUp() override {
        folder = std::filesystem::temp_directory_path() / "account-test";
        std::filesystem::remove_all(folder);
        Files::UseDataFolder(folder);
        Scheduler::UseWorkerThread(false);
        fetch();
    }
    static void fetch() {
        GetCustomerData([] {});
        Scheduler::RunUntilIdle();
    }
    static bool consume(int boosts, int credits) {
        bool answer = false;
        ConsumeItem(boosts, credits, [&answer](bool taken) { answer = taken; });
        EXPECT_FALSE(answer); // never at once: a loading panel may still open
        Scheduler::RunUntilIdle();
        return answer;
    }
    std::filesystem::path folder;
};
} // namespace

TEST_F(Account, RemembersWhatWasSpent) {
    const int credits = GetUserCurCreditAmount();
    EXPECT_TRUE(consume(2, 30));
    EXPECT_FALSE(consume(0, credits));
    fetch();
    EXPECT_EQ(GetUserCurCreditAmount(), credits - 30);
    EXPECT_EQ(GetCurUserBoostAmount(), 3);
}

TEST_F(Account, KeepsTheNameOfTheManager) {
    ChangeManagerName("Ada Lovelace");
    Scheduler::RunUntilIdle();
    fetch();
    EXPECT_EQ(GetManagerName(), "Ada Lovelace");
    for (const char* refused : {"", "   ", "Al", "A name of more than twenty"})
        EXPECT_FALSE(IsValidName(refused));
}

TEST_F(Account, ABrokenFileIsSetAside) {
    const std::string broken = "{\"Credits\": 90000, ";
    Files::Write(folder / "account.json", broken);
    fetch();
    EXPECT_EQ(GetUserCurCreditAmount(), 100);
    EXPECT_EQ(Files::Read(folder / "account.broken.json"), broken);
}

TEST_F(Account, ASilentServerIsAskedAgain) {
    UI::SetupUI();
    Preferences::Set("server", "127.0.0.1:9"); // nobody listens there
    bool fetched = false;
    GetCustomerData([&fetched] { fetched = true; });
    while (!ModalController::IsModalDisplayed()) {
        Scheduler::RunUntilIdle();
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    EXPECT_FALSE(fetched);
    Preferences::Delete("server");
    ui::stage()["Modals/Confirm/ConfirmBtn"].click();
    Scheduler::RunUntilIdle();
    EXPECT_TRUE(fetched);
    EXPECT_FALSE(ModalController::IsModalDisplayed());
}
