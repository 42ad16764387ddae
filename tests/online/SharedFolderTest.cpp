#include "online/SharedFolder.h"
#include "online/CloudSaves.h"
#include "persistence/SaveGame.h"
#include "platform/Json.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "support/SmallWorld.h"

#include <map>

namespace fs = std::filesystem;

namespace {

// Somebody who comes from a version in which devices could share a folder.
class FromASharedFolder : public SmallWorld {
  protected:
    const EmptyDevice device;
    const fs::path home = Files::DataFolder(), shared = home / "shared";

    FromASharedFolder() {
        fs::create_directories(shared);
        Preferences::Set("accounts", shared.string());
    }
    static std::map<fs::path, std::string> filesIn(const fs::path& folder) {
        std::map<fs::path, std::string> files;
        for (const auto& file : fs::recursive_directory_iterator(folder))
            if (file.is_regular_file()) files[file.path()] = Files::Read(file.path()).value();
        return files;
    }
};

TEST_F(FromASharedFolder, HeFindsTheMoreCompleteOfHisAccounts) {
    const struct {
        const char *here, *there, *kept;
    } cases[] = {
        {R"({"Changes": 3})", R"({"Changes": 5})", "there"},
        {R"({"Changes": 5})", R"({"Changes": 3})", "here"}, // an old backup
        {R"({"Changes": 5})", R"({"Changes": 5})", "here"},
        {R"({"Changes": 3, "PurchaseTotal": 9.99})", R"({"Changes": 5})", "here"},
        {R"({"Changes": 5, "PurchaseTotal": 42.48})",
         R"({"Changes": 3, "PurchaseTotal": 42.480000000000004})", "here"}, // the same, summed up otherwise
        {R"({"Changes": 9, "ManagerLevel": 2})", R"({"Changes": 5, "ManagerLevel": 3})", "there"},
        {"{", R"({"Changes": 5})", "there"},
        {R"({"Changes": 5})", "{", "here"},
    };
    for (const auto& [here, there, kept] : cases) {
        for (const auto& [folder, text, name] : {std::tuple(home, here, "here"), {shared, there, "there"}}) {
            json::Value account = json::fromOutside(text);
            if (account.is_object()) account.update({{"Uid", "ada"}, {"Name", name}});
            Files::Write(folder / "account.json", account.is_object() ? account.dump() : text);
            fs::remove(folder / "account.copy.json");
        }
        Preferences::Set("accounts", shared.string());
        const auto before = filesIn(shared);
        SharedFolder::BringHome();
        EXPECT_EQ(json::readFile(home / "account.json").at("Name"), kept) << here << there;
        EXPECT_EQ(filesIn(shared), before);
        const bool isDamaged = std::string(here) == "{" || std::string(there) == "{";
        const fs::path other = home / "account.other1.json"; // the one that gave way
        EXPECT_EQ(fs::exists(other), !isDamaged);
        EXPECT_NE(json::readFile(other).value("Name", ""), kept);
        fs::remove(other);
    }
}

TEST_F(FromASharedFolder, EverybodyIsThereWithHisName) {
    Files::Write(home / "account.json", R"({"Uid": "ada", "Credits": 1})");
    Files::Write(home / "players.json", R"({"Players": [{"ID": "1", "Name": "Ada"}]})");
    Files::Write(shared / "account.json", R"({"Uid": "grace", "Credits": 2, "ManagerLevel": 1})");
    Files::Write(shared / "players.json",
                 R"({"Players": [{"ID": "2", "Name": "Grace"}, {"ID": "1", "Name": "Ada"}]})");
    SharedFolder::BringHome();
    EXPECT_EQ(json::readFile(home / "account.json").at("Credits"), 1);
    EXPECT_EQ(json::readFile(home / "account-grace.json").at("Credits"), 2);
    EXPECT_EQ(json::readFile(home / "players.json").at("Players").size(), 2);
}

TEST_F(FromASharedFolder, ADriveThatIsAwayIsTriedAgain) {
    const auto find = [this] {
        SharedFolder::BringHome();
        return fs::exists(home / "account.json");
    };
    EXPECT_FALSE(find()) << "only its place is there";
    Files::Write(shared / "desktop.ini", "of the system");
    Files::Write(shared / "accounts-2019.json", R"([{"Paid": 7}])");
    fs::create_directories(shared / "copies" / "letters");
    EXPECT_FALSE(find()) << "and somebody else's files";
    fs::remove_all(shared);
    EXPECT_FALSE(find());
    fs::create_directories(shared);
    Files::Write(shared / "account.copy.json", R"({"Uid": "ada", "ManagerLevel": 1})");
    EXPECT_TRUE(find());
    fs::remove(home / "account.json");
    EXPECT_FALSE(find()) << "once is enough";
}

TEST_F(FromASharedFolder, OfEachCareerTheCopyComesThatWasBroughtFurther) {
    SignIn("{}");
    AddSquad(Own);
    SaveGame::currentSlot = 0;
    const DateTime begun = Game::instance->CurrentDate;
    SaveGame::SaveData(0, false, true);
    const auto keep = [&](int days) {
        Game::instance->CurrentDate = begun.addDays(days);
        SaveGame::SaveData(0, false, false); // the same career
        Scheduler::RunUntilIdle();
        CloudSaves::Upload(0, [](bool isKept) { EXPECT_TRUE(isKept); });
        Scheduler::RunUntilIdle();
    };
    const auto daysKept = [&] {
        std::vector<int> days;
        CloudSaves::List([&](const CloudSaves::Copies* copies) {
            for (const auto& [place, career] : *copies) days.push_back((career.GameDate - begun).days());
        });
        Scheduler::RunUntilIdle();
        return days;
    };
    keep(60);
    fs::rename(home / "copies", shared / "copies");
    for (const auto& [here, kept] : {std::pair(0, 60), {30, 60}, {90, 90}}) {
        if (here > 0) keep(here);
        Preferences::Set("accounts", shared.string());
        SharedFolder::BringHome();
        EXPECT_EQ(daysKept(), std::vector{kept});
    }

    Game::instance->g_ClubPlayer.begin()->second.players.push_back(31'000); // nobody could load it
    keep(120);
    for (const auto& [from, to] : {std::pair(home, shared), {shared, home}}) {
        Preferences::Set("accounts", shared.string());
        SharedFolder::BringHome();
        EXPECT_EQ(daysKept(), std::vector{60}) << "from either side";
        fs::remove_all(to / "copies");
        fs::rename(from / "copies", to / "copies");
    }
    SaveGame::currentSlot = -1;
}

} // namespace
