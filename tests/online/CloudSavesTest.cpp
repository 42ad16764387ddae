#include "online/CloudSaves.h"

#include "game/ModalController.h"
#include "game/UI.h"
#include "online/LocalServer.h"
#include "persistence/SaveGame.h"
#include "platform/Preferences.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "support/SmallWorld.h"
#include "ui/Stage.h"
#include "ui/parts/SaveSlots.h"

#include <algorithm>
#include <ranges>

namespace {

class CopiesOfCareers : public SmallWorld {
  protected:
    CopiesOfCareers() {
        SignIn(R"({"SaveSlots": 2})");
        SaveGame::currentSlot = 0;
    }
    ~CopiesOfCareers() override { SaveGame::currentSlot = -1; }

    static void save(int slot) {
        SaveGame::SaveData(slot, false, true);
        Scheduler::RunUntilIdle();
    }
    static CloudSaves::Copies list() {
        CloudSaves::Copies copies;
        CloudSaves::List([&copies](const CloudSaves::Copies* known) { copies = *known; });
        Scheduler::RunUntilIdle();
        return copies;
    }
    template <class Operation, class... Slots>
    static bool does(Operation operation, Slots... slots) {
        bool isDone = false;
        operation(slots..., [&isDone](bool success) { isDone = success; });
        Scheduler::RunUntilIdle();
        return isDone;
    }

    const EmptyDevice device;
};

} // namespace

TEST_F(CopiesOfCareers, BringACareerBack) {
    save(0);
    const SaveMetadata saved = SaveGame::GetSaveGameSlotMetadata().at(0);
    ASSERT_TRUE(does(CloudSaves::Upload, 0));
    SaveGame::DeleteSaveGame(0);

    ASSERT_EQ(list().size(), 1u);
    const auto [copy, summary] = *list().begin();
    EXPECT_EQ(summary.Name, saved.Name);
    EXPECT_TRUE(does(CloudSaves::Download, copy, 1));
    EXPECT_EQ(SaveGame::GetSaveGameSlotMetadata().at(1).SaveUID, saved.SaveUID);
    EXPECT_FALSE(does(CloudSaves::Download, copy, 1)) << "the career that is there stays";
    EXPECT_TRUE(does(CloudSaves::Delete, copy));
    EXPECT_TRUE(list().empty());
    EXPECT_FALSE(does(CloudSaves::Download, copy, 0));
    EXPECT_FALSE(SaveGame::HasSaveFile(0));
}

TEST_F(CopiesOfCareers, TakeOnePlaceEach) {
    save(0);
    EXPECT_TRUE(does(CloudSaves::Upload, 0));
    EXPECT_TRUE(does(CloudSaves::Upload, 0));
    EXPECT_EQ(list().size(), 1u);
}

// His other device has played on, and put the career away.
TEST_F(CopiesOfCareers, GiveWayToAnEarlierDayOnlyWhenHeSaysSo) {
    UI::SetupUI();
    const DateTime today = Game::instance->CurrentDate, later = today.addDays(60);
    Game::instance->CurrentDate = later;
    save(0);
    ASSERT_TRUE(does(CloudSaves::Upload, 0));
    Game::instance->CurrentDate = today;
    SaveGame::SaveData(0, false, false); // the same career
    Scheduler::RunUntilIdle();
    ModalController::ShowSaveLoadModal(SaveKind::Career);
    Scheduler::RunUntilIdle();
    const auto putAwayAnd = [](const char* answer) {
        ui::stage()["Modals/SaveLoad/SaveSlots/0/BtnCloud"].click();
        Scheduler::RunUntilIdle();
        EXPECT_TRUE(ui::stage()["Modals/Confirm"][answer].click());
        Scheduler::RunUntilIdle();
        return list().begin()->second.GameDate;
    };
    EXPECT_EQ(putAwayAnd("CancelBtn"), later);
    EXPECT_EQ(putAwayAnd("ConfirmBtn"), today);
    ModalController::CloseAllModals();
}

TEST_F(CopiesOfCareers, OfTwoDevicesStandBesideEachOther) {
    const std::filesystem::path shared = Files::DataFolder() / "shared";
    std::filesystem::create_directories(shared);
    save(0);
    ASSERT_TRUE(does(CloudSaves::Upload, 0));
    ASSERT_TRUE(LocalServer::MoveTo(shared.string()));
    std::filesystem::remove_all(Files::DataFolder() / "copies");
    ASSERT_TRUE(LocalServer::MoveTo(""));
    ASSERT_TRUE(does(CloudSaves::Delete, list().begin()->first)); // as on a device that was never there
    save(1);
    ASSERT_TRUE(does(CloudSaves::Upload, 1));
    ASSERT_TRUE(LocalServer::MoveTo(shared.string()));
    EXPECT_EQ(list().size(), 2u);
    EXPECT_TRUE(LocalServer::MoveTo(""));
    EXPECT_EQ(list().size(), 2u);
}

// Each of the devices has the folder for itself, and a service brings what the other one has put there.
TEST_F(CopiesOfCareers, OfTwoDevicesDontReplaceEachOtherOnTheWay) {
    const std::filesystem::path copies = LocalServer::Folder() / "copies",
                                away = LocalServer::Folder() / "away";
    save(0);
    ASSERT_TRUE(does(CloudSaves::Upload, 0));
    std::filesystem::rename(copies, away);
    save(1);
    ASSERT_TRUE(does(CloudSaves::Upload, 1));
    using Options = std::filesystem::copy_options;
    std::filesystem::copy(away, copies, Options::recursive | Options::overwrite_existing);
    EXPECT_EQ(list().size(), 2u);
}

// Each device has played on from the same day, and brings its copy to the shared folder when it joins.
TEST_F(CopiesOfCareers, GiveWayOnlyToALaterDayWhenTheyMove) {
    const std::filesystem::path shared = Files::DataFolder() / "shared";
    std::filesystem::create_directories(shared);
    const DateTime begun = Game::instance->CurrentDate;
    save(0);
    for (const auto& [days, furthest] : {std::pair(60, 60), {30, 60}, {90, 90}}) {
        Preferences::Delete("accounts"); // another device
        Game::instance->CurrentDate = begun.addDays(days);
        SaveGame::SaveData(0, false, false); // the same career
        Scheduler::RunUntilIdle();
        ASSERT_TRUE(does(CloudSaves::Upload, 0));
        ASSERT_TRUE(LocalServer::MoveTo(shared.string()));
        ASSERT_EQ(list().size(), 1u);
        EXPECT_EQ(list().begin()->second.GameDate, begun.addDays(furthest)) << days;
    }
}

TEST_F(CopiesOfCareers, AreFoundWithoutTheirSummary) {
    save(0);
    const SaveMetadata saved = SaveGame::GetSaveGameSlotMetadata().at(0);
    ASSERT_TRUE(does(CloudSaves::Upload, 0));
    const auto copies = LocalServer::Folder() / "copies";
    for (const auto& entry : std::filesystem::recursive_directory_iterator(copies))
        if (entry.path().extension() == ".json") std::filesystem::remove(entry.path());

    save(1); // another career, which looks for a free place
    ASSERT_TRUE(does(CloudSaves::Upload, 1));
    const CloudSaves::Copies copiesNow = list();
    ASSERT_EQ(copiesNow.size(), 2u);
    EXPECT_EQ(std::ranges::count(copiesNow | std::views::values, saved.SaveUID, &SaveMetadata::SaveUID), 1);
}
