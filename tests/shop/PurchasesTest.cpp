// A career can lie in several slots, on two devices and with the server, and any of them may be opened next.
// Whoever has paid has what he paid for, or his credits: never both, and never neither.
#include "club/ManagedClubProfile.h"
#include "core/PreferenceKeys.h"
#include "game/LoadingPanel.h"
#include "game/UI.h"
#include "online/CloudSaves.h"
#include "online/LocalServer.h"
#include "persistence/SaveGame.h"
#include "persistence/SaveStages.h"
#include "platform/Json.h"
#include "shop/Shop.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "support/SmallWorld.h"

#include <fmt/format.h>

#include <random>
#include <set>

namespace fs = std::filesystem;

namespace {
using Numbers = std::set<std::int64_t>; // of purchases

Numbers unite(Numbers some, const Numbers& others) {
    some.insert(others.begin(), others.end());
    return some;
}
Numbers without(Numbers some, const Numbers& others) {
    std::erase_if(some, [&](std::int64_t number) { return others.contains(number); });
    return some;
}

class Purchases : public SmallWorld {
  protected:
    Purchases() {
        UI::SetupUI();
        SignIn(R"({"Credits": 1000000, "SaveSlots": 3})");
        takeTheOtherDevice(0);
        begin(0);
    }
    ~Purchases() override { SaveGame::currentSlot = -1; }

    static inline Numbers returned; // for credits

    // --- Where they are
    static CloudSaves::Copies copies() {
        CloudSaves::Copies all;
        CloudSaves::List([&all](const CloudSaves::Copies* known) { all = *known; });
        Scheduler::RunUntilIdle();
        return all;
    }
    static Numbers inCopies() {
        Numbers all;
        for (const auto& [place, save] : copies()) all.insert(save.Purchases.begin(), save.Purchases.end());
        return all;
    }
    static Numbers inSaves() { // of both devices
        Numbers all;
        for (const fs::path& file : fs::recursive_directory_iterator(Files::DataFolder())) {
            if (!file.filename().string().starts_with("KXD_save")) continue;
            try {
                const SaveMetadata save = SaveGame::ReadMetadata(file);
                all.insert(save.Purchases.begin(), save.Purchases.end());
            } catch (const std::exception&) { // it is damaged
            }
        }
        return all;
    }
    static Numbers withTheAccount() { // they may still come
        Numbers all;
        const json::Value account = json::readFile(Files::DataFolder() / "account.json");
        for (const char* list : {"Payments", "PendingCash"}) {
            for (const json::Value& purchase : json::valueOr(account, list, json::Value::array()))
                all.insert(purchase.at("Number").get<std::int64_t>());
        }
        return all;
    }

    // --- What he may do
    static void begin(int slot) {
        if (SaveGame::HasSaveFile(slot)) return;
        Renew();
        AddSquad(Own);
        Game::CurrentManagedClub().BalanceSheets.resize(1);
        SaveGame::SaveData(SaveGame::currentSlot = slot, false, true);
    }
    static void buy(int) {
        if (SaveGame::currentSlot >= 0) CustomerDataController::ConsumeItem(0, 10, [] {});
    }
    static void buyCash(int) { // and the program ends before the club has it
        const json::Value user = json::readFile(Files::DataFolder() / "user.json");
        LocalServer::Answer("PurchaseProduct", {{"uid", user.at("id")},
                                                {"token", user.at("secret")},
                                                {"productid", "kxd_bundle_2"},
                                                {"career", CustomerDataController::BuyingCareer()}});
        SaveGame::currentSlot = -1;
    }
    static void save(int) { SaveGame::SaveData(); }
    static void open(int slot) { // in a program that has just begun
        SaveGame::currentSlot = -1;
        CustomerDataController::GetCustomerData([] {});
        Scheduler::RunUntilIdle();
        if (!SaveGame::HasSaveFile(slot)) return;
        Start(SaveGame::LoadData(slot));
        Scheduler::RunUntilIdle();
        LoadingPanel::Hide();
        if (SaveGame::currentSlot != slot) return;
        const Numbers delivered = unite(inSaves(), inCopies());
        const auto& inCareer = Game::instance->ManagedClubProfile->ShopDeliveries;
        const auto before = static_cast<std::ptrdiff_t>(inCareer.size());
        Shop::DeliverCash();
        for (auto cash = inCareer.begin() + before; cash != inCareer.end(); ++cash)
            EXPECT_FALSE(delivered.contains(*cash)) << "money for a second time";
        Scheduler::RunUntilIdle();
        const Numbers open = withTheAccount();
        Shop::ReturnPayments();
        Scheduler::RunUntilIdle();
        returned = unite(returned, without(open, withTheAccount()));
    }
    static void damage(int slot) {
        SaveGame::currentSlot = -1;
        if (exists(SaveStages::BeforeOf(slot))) Files::Write(SaveStages::FileOf(slot), "damaged");
    }
    static void upload(int slot) {
        CloudSaves::Upload(slot, [](bool) {});
    }
    static void download(int slot) {
        for (const auto& [place, save] : copies()) CloudSaves::Download(place, slot, [](bool) {});
    }
    static void throwAway(int slot) {
        SaveGame::currentSlot = -1;
        SaveGame::DeleteSaveGame(slot);
    }
    static void throwCopiesAway(int) {
        for (const auto& [place, save] : copies()) CloudSaves::Delete(place, [](bool) {});
    }
    static void takeTheOtherDevice(int) { // whose saves lie in a folder
        SaveGame::currentSlot = -1;
        const fs::path here = Files::DataFolder();
        const auto move = [&here](const char* from, const char* to) {
            create_directories(here / from);
            create_directories(here / to);
            for (const fs::path& file : fs::directory_iterator(here / from)) {
                const std::string name = file.filename();
                if (name.starts_with("KXD_")) rename(file, here / to / name);
            }
        };
        move("", "passing");
        move("other", "");
        move("passing", "other");
        const bool isPhone = Preferences::GetString(Constants::PREFS_DEVICE) == "phone";
        Preferences::Set(Constants::PREFS_DEVICE, isPhone ? "tablet" : "phone");
    }

    const EmptyDevice device;
};
} // namespace

TEST_F(Purchases, AreNeitherFreeNorLostWhereverTheCareerLies) {
    const std::pair<const char*, void (*)(int slot)> moves[] = {
        {"buy", buy},
        {"buy", buy},
        {"buy cash", buyCash},
        {"save", save},
        {"open", open},
        {"open", open},
        {"begin", begin},
        {"damage", damage},
        {"upload", upload},
        {"download", download},
        {"throw away", throwAway},
        {"throw copies away", throwCopiesAway},
        {"take the other device", takeTheOtherDevice}};
    constexpr int Steps = 100, Seed = 1;
    std::mt19937 hand(Seed);
    std::string story;
    Numbers bought, thrownAway;
    for (int step = 0; step < Steps; ++step) {
        const auto& [name, act] = moves[hand() % std::size(moves)];
        const int slot = static_cast<int>(hand() % 3);
        story += fmt::format("{} {}, ", name, slot);
        const Numbers copied = inCopies(), saved = inSaves();
        act(slot);
        Scheduler::RunUntilIdle();
        const Numbers isCopied = inCopies(), isSaved = inSaves(), his = unite(isCopied, isSaved);
        bought = unite(bought, withTheAccount());
        if (act == upload || act == throwAway || act == throwCopiesAway) // a copy replaces the last one
            thrownAway = unite(thrownAway, unite(without(copied, isCopied), without(saved, isSaved)));
        for (const std::int64_t number : bought) {
            const bool isBack = returned.contains(number), mayCome = withTheAccount().contains(number);
            ASSERT_FALSE(his.contains(number) && isBack) << "for nothing: " << story;
            ASSERT_TRUE(his.contains(number) || isBack || mayCome || thrownAway.contains(number))
                << "lost: " << story;
        }
    }
    EXPECT_FALSE(returned.empty());
}
