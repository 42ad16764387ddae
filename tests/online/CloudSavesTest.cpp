#include "online/CloudSaves.h"

#include "core/Translation.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "persistence/Archive.h"
#include "persistence/CareerHistory.h"
#include "persistence/SaveGame.h"
#include "persistence/SaveStages.h"
#include "platform/Base64.h"
#include "platform/Database.h"
#include "platform/Files.h"
#include "platform/Json.h"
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
    std::string damaged = *Files::Read(SaveStages::FileOf(0));
    damaged[damaged.size() / 2] ^= 1;
    Files::Write(SaveStages::FileOf(0), damaged);
    EXPECT_FALSE(does(CloudSaves::Upload, 0)) << "the good copy stays";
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

TEST_F(CopiesOfCareers, FillNoSlotWhenTheyAreDamaged) {
    save(0);
    ASSERT_TRUE(does(CloudSaves::Upload, 0));
    for (const auto& entry : std::filesystem::recursive_directory_iterator(Files::DataFolder() / "copies")) {
        if (entry.path().extension() != ".career") continue;
        auto copy = nlohmann::json::parse(*Files::Read(entry.path()));
        auto career = copy["savedata"].get<std::string>();
        char& letter = career[career.size() / 2];
        letter = letter == 'A' ? 'B' : 'A';
        copy["savedata"] = career;
        Files::Write(entry.path(), copy.dump());
    }
    EXPECT_FALSE(does(CloudSaves::Download, list().begin()->first, 1));
    EXPECT_FALSE(SaveGame::HasSaveFile(1));
}

TEST_F(CopiesOfCareers, BringThePastAlong) {
    Game::instance->g_history->tables.Of<BestTeamAwardRec>().recent.resize(3);
    save(0);
    ASSERT_TRUE(does(CloudSaves::Upload, 0));
    const auto past = [](int slot) { return Files::DataFolder() / ("KXD_" + std::to_string(slot) + ".db"); };
    const auto rowsFetched = [&] {
        EXPECT_TRUE(does(CloudSaves::Download, 0, 1));
        const int rows = Database(past(1)).LastId<BestTeamAwardRec>();
        SaveGame::DeleteSaveGame(1);
        return rows;
    };
    EXPECT_EQ(rowsFetched(), 3);
    std::filesystem::path file;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(Files::DataFolder() / "copies"))
        if (entry.path().extension() == ".career") file = entry.path();
    auto copy = nlohmann::json::parse(*Files::Read(file));
    copy["dbdata"] = base64::encode(*Files::Read(past(0)));
    Files::Write(file, copy.dump());
    EXPECT_EQ(rowsFetched(), 3) << "from an earlier version";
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

TEST_F(CopiesOfCareers, AreNotMadeOfADamagedCareerAndHeHearsWhy) {
    UI::SetupUI();
    save(0);
    ModalController::ShowSaveLoadModal(SaveKind::Career);
    std::string damaged = *Files::Read(SaveStages::FileOf(0));
    damaged[damaged.size() / 2] ^= 1;
    Files::Write(SaveStages::FileOf(0), damaged);
    ui::stage()["Modals/SaveLoad/SaveSlots/0/BtnCloud"].click();
    EXPECT_EQ(ui::stage()["Toasts/Messages/0"].text(), Translation::GetText("save-damaged"));
    ModalController::CloseAllModals();
}

TEST_F(CopiesOfCareers, AreMadeOfTheSaveFromWhichTheCareerGoesOn) {
    const DateTime today = Game::instance->CurrentDate;
    save(0);
    Game::instance->CurrentDate = today.addDays(1);
    SaveGame::SaveData(0, false, false);
    Scheduler::RunUntilIdle();
    Files::Write(SaveStages::FileOf(0), "damaged");
    EXPECT_TRUE(does(CloudSaves::Upload, 0));
    EXPECT_EQ(list().begin()->second.GameDate, today);
}

TEST_F(CopiesOfCareers, AreFoundBesideADamagedSummary) {
    save(0);
    const SaveMetadata saved = SaveGame::GetSaveGameSlotMetadata().at(0);
    ASSERT_TRUE(does(CloudSaves::Upload, 0));
    std::filesystem::path file;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(Files::DataFolder() / "copies"))
        if (entry.path().extension() == ".json") file = entry.path();
    const std::string whole = *Files::Read(file);
    for (std::size_t bit = 0; bit < 8 * whole.size(); bit += 13) {
        std::string flipped = whole;
        flipped[bit / 8] = static_cast<char>(flipped[bit / 8] ^ 1 << bit % 8);
        Files::Write(file, flipped);
        const CloudSaves::Copies copies = list();
        ASSERT_EQ(copies.size(), 1u) << flipped;
        ASSERT_EQ(archive::Write(copies.begin()->second), archive::Write(saved)) << flipped;
    }
}

TEST_F(CopiesOfCareers, AreFoundWithoutTheirSummary) {
    save(0);
    const SaveMetadata saved = SaveGame::GetSaveGameSlotMetadata().at(0);
    ASSERT_TRUE(does(CloudSaves::Upload, 0));
    const auto copies = Files::DataFolder() / "copies";
    for (const auto& entry : std::filesystem::recursive_directory_iterator(copies))
        if (entry.path().extension() == ".json") std::filesystem::remove(entry.path());

    save(1); // another career, which looks for a free place
    ASSERT_TRUE(does(CloudSaves::Upload, 1));
    const CloudSaves::Copies copiesNow = list();
    ASSERT_EQ(copiesNow.size(), 2u);
    EXPECT_EQ(std::ranges::count(copiesNow | std::views::values, saved.SaveUID, &SaveMetadata::SaveUID), 1);
}
