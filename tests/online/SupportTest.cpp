// What the support desk answers, and gives back.
#include "game/LoadingPanel.h"
#include "online/CustomerData.h"
#include "online/LocalSupport.h"
#include "online/SupportDesk.h"
#include "persistence/Archive.h"
#include "persistence/SaveGame.h"
#include "persistence/SaveStages.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "support/SmallWorld.h"

namespace {

class RepairedSaves : public SmallWorld {
  protected:
    RepairedSaves() { AddSquad(Own); }
    ~RepairedSaves() override {
        SaveGame::currentSlot = -1;
        LoadingPanel::Hide(); // of a career that was loaded
    }

    static void save(int slot) {
        SaveGame::SaveData(slot, false, true);
        Scheduler::RunUntilIdle();
    }
    // As whoever mends it does
    static void giveBack(const std::string& career) {
        Files::Write(LocalSupport::Folder() / "KXD_save_0", career);
        Files::Write(LocalSupport::Folder() / "repaired.json",
                     R"({"TicketID": 7, "SaveFileName": "KXD_save_0", "Message": "Here it is"})");
        SignIn(R"({"SaveSlots": 3})");
    }
    static bool takeBack(int slot) {
        bool isBack = false;
        SupportDesk::DownloadRepairedSaveFile(slot, [&isBack](bool success) { isBack = success; });
        Scheduler::RunUntilIdle();
        return isBack;
    }

    const EmptyDevice device;
};

} // namespace

TEST(SupportDesk, EachCategoryHasItsOwnQuestions) {
    const std::vector<std::string> six = {"1", "2", "3", "4", "5", "6"};
    const FAQData whole{{"a", "b", "c"}, {2, 3, 1}, six, six};
    ASSERT_EQ(whole.Questions(1).size(), 3u);
    EXPECT_EQ(whole.Questions(1)[0].title, "3");
    EXPECT_EQ(whole.Questions(2)[0].answer, "6");
    EXPECT_TRUE(whole.Questions(3).empty());
    const FAQData broken{{"a", "b"}, {-4, 900}, six, {"1", "2"}}; // a server can be wrong
    EXPECT_TRUE(broken.Questions(0).empty());
    EXPECT_EQ(broken.Questions(1).size(), 2u);
}

TEST_F(RepairedSaves, ACrashInTheMenuNamesTheLastCareerAndReportsFollowEachOther) {
    SignIn(R"({"UserManagerProfile": {"CustomerDeviceData": {"Platform": "Phone"}}})"); // he played there
    save(0);
    SaveGame::currentSlot = -1;
    SupportDesk::SubmitCrash("boom", "", [](bool) {});
    for (const char* report : {"first report", "second report"}) SupportDesk::SubmitBug(report, [](bool) {});
    Scheduler::RunUntilIdle();
    const auto crash = json::fromOutside(Files::Read(LocalSupport::Folder() / "crashes.json").value()).at(0);
    EXPECT_EQ(crash.at("crashinfo").at("SaveUid"), SaveGame::GetSaveGameSlotMetadata().at(0).SaveUID);
    EXPECT_EQ(crash.at("devicedata").at("Platform"), "Desktop");
    const json::Value account = json::readFile(Files::DataFolder() / "account.json");
    const auto ticket = json::read<TicketData>(LocalSupport::Ticket(account));
    ASSERT_EQ(ticket.Comments.size(), 3u);
    EXPECT_EQ(ticket.Comments[2].Comment, "second report");
}

// The game may have been updated since.
TEST_F(RepairedSaves, ACrashNamesTheVersionInWhichTheCareerWasBegun) {
    SignIn("{}");
    save(0);
    SaveMetadata summary = SaveGame::ReadMetadata(SaveStages::FileOf(0));
    summary.BuildVersion = "0.9";
    const std::string old = archive::Write(summary), game = SaveFile::Read(SaveStages::FileOf(0), "game");
    SaveFile::Write(SaveStages::FileOf(0),
                    std::array<SaveFile::Entry, 2>{{{"metadata", old}, {"game", game}}});
    Start(SaveGame::LoadData(0));
    Scheduler::RunUntilIdle();
    ASSERT_EQ(SaveGame::currentSlot, 0) << SaveGame::LoadGameFailureError;
    SupportDesk::SubmitCrashSilently("boom");
    Scheduler::RunUntilIdle();
    const auto crash = json::fromOutside(Files::Read(LocalSupport::Folder() / "crashes.json").value()).at(0);
    EXPECT_EQ(crash.at("crashinfo").at("SaveVersion"), "0.9");
}

// Not the one that was saved last
TEST_F(RepairedSaves, TheCareerThatCannotBeOpenedGoesWithTheReport) {
    SignIn("{}");
    EXPECT_FALSE(CustomerDataController::GetErrorSettings()->ErrorsReportBugModalToggleList.empty())
        << "nobody would be asked";
    save(0);
    save(1);
    SaveGame::currentSlot = -1;
    const std::string summary = SaveFile::Read(SaveStages::FileOf(0), "metadata"), game = "its end";
    SaveFile::Write(SaveStages::FileOf(0),
                    std::array<SaveFile::Entry, 2>{{{"metadata", summary}, {"game", game}}});
    Start(SaveGame::LoadData(0));
    Scheduler::RunUntilIdle();
    LoadingPanel::Hide();
    Files::Write(Files::DataFolder() / "outputlog.txt", "what has happened");
    SupportDesk::SubmitCrash("boom", "I opened it", [](bool isReceived) { EXPECT_TRUE(isReceived); });
    Scheduler::RunUntilIdle();
    EXPECT_EQ(Files::Read(LocalSupport::Folder() / "KXD_save_0"), Files::Read(SaveStages::FileOf(0)));
    EXPECT_EQ(Files::Read(LocalSupport::Folder() / "KXD_ErrorLog.txt"), "what has happened");

    save(1); // he plays another one instead
    SaveGame::currentSlot = -1;
    EXPECT_EQ(SaveGame::GetSlotInQuestion(), 1);
}

TEST_F(RepairedSaves, TakeThePlaceOfTheOldOne) {
    SignIn(R"({"SaveSlots": 3})");
    save(0);
    const std::string uid = SaveGame::GetSaveGameSlotMetadata().at(0).SaveUID;
    const std::string career = Files::Read(SaveStages::FileOf(0)).value();
    save(1);
    SaveGame::currentSlot = -1;

    giveBack("no career");
    ASSERT_TRUE(CustomerDataController::GetRepairedSave());
    const std::string old = Files::Read(SaveStages::FileOf(1)).value();
    EXPECT_FALSE(takeBack(1));
    EXPECT_EQ(Files::Read(SaveStages::FileOf(1)), old) << "a broken file replaces nothing";

    giveBack(career);
    SaveGame::currentSlot = 1;
    EXPECT_FALSE(takeBack(1)) << "nor is a running career replaced";
    SaveGame::currentSlot = -1;
    EXPECT_TRUE(takeBack(1));
    EXPECT_EQ(SaveGame::GetSaveGameSlotMetadata().at(1).SaveUID, uid);
    SignIn(R"({"SaveSlots": 3})");
    EXPECT_FALSE(CustomerDataController::GetRepairedSave());
}
