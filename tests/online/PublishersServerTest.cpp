// A server whose makers knew only what the game asks for: it says no more than that, and has never heard of
// what the game's own service does besides.
#include "SecureServer.h"
#include "core/UnixTime.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/CloudSaves.h"
#include "online/CustomerData.h"
#include "online/CustomerDataController.h"
#include "online/DailyLogin.h"
#include "online/DataPackController.h"
#include "online/LocalServer.h"
#include "platform/Json.h"
#include "platform/Routine.h"
#include "shop/Shop.h"
#include "support/OwnDevice.h"
#include "support/SmallWorld.h"
#include "ui/Stage.h"
#include "ui/parts/SaveSlots.h"

using namespace CustomerDataController;
using Json = json::Value;

namespace {

// What it answers besides "success"
const std::map<std::string, std::vector<const char*>> Known = {
    {"AuthenticateFirebaseUser", {}},
    {"RetrieveUserData", {"userdata", "metadata"}},
    {"SaveUserManagerProfile", {}},
    {"ConsumeItems", {"updatedvalues", "originalinput", "callback"}},
    {"BuyNonIapItems", {"productid", "userdata", "metadata"}},
    {"PurchaseProduct", {"productid", "itemsadded", "userdata", "metadata"}},
    {"GiveFreePack", {"freepackdate", "reward"}},
    {"ClaimDailyLoginReward", {"reward"}},
};

std::string answerOf(const std::string& operation, const std::string& request) {
    const auto known = Known.find(operation);
    if (known == Known.end()) return Listener::Answer(404, "404 page not found");
    const Json whole = LocalServer::Answer(operation, json::fromOutside(request));
    Json reply = {{"success", whole.at("success")}};
    for (const char* key : known->second) {
        if (whole.contains(key)) reply[key] = whole[key];
    }
    if (reply.contains("userdata")) {
        for (const char* own : {"PendingCash", "Payments", "FreePackDate"}) reply["userdata"].erase(own);
    }
    return Listener::Answer(reply["success"] ? 200 : 500, reply.dump());
}

class APublishersServer : public SmallWorld {
  protected:
    APublishersServer() {
        server.Certify(certificate);
        setenv("CURL_CA_BUNDLE", certificate.c_str(), true);
        Preferences::Set("server", server.host);
        Scheduler::UseWorkerThread(false);
        UI::SetupUI();
        club().BalanceSheets.resize(1);
        for (int i = 0; i < 15; ++i) Add(Own, Constants::PLAYER_POS_MC, 99); // for whom a pound is a pound
        Files::Write(Files::DataFolder() / "account.json", R"({"Credits": 5000, "Boosts": 5})");
        fetch();
    }
    ~APublishersServer() override {
        ModalController::CloseAllModals();
        Preferences::Delete("server");
        unsetenv("CURL_CA_BUNDLE");
    }
    static ManagedClub& club() { return Game::CurrentManagedClub(); }
    static void fetch() {
        GetCustomerData([] {});
        Scheduler::RunUntilIdle();
    }
    static double wealth() { return club().Balance + GetUserCurCreditAmount() + GetCurUserBoostAmount(); }

    const EmptyDevice device;
    const std::filesystem::path certificate = Files::DataFolder() / "server.pem";
    const SecureServer server{answerOf};
};

TEST_F(APublishersServer, SellsAndGivesAsTheGameAsksForIt) {
    Shop::PurchaseNONIapItem("cashinjection2");
    Scheduler::RunUntilIdle();
    EXPECT_EQ(GetUserCurCreditAmount(), 5000 - 1250);
    EXPECT_EQ(club().currentBalanceSheet().CashInjection, 265e6);
    Shop::PurchaseNONIapItem("kxd_boost_2");
    Scheduler::RunUntilIdle();
    EXPECT_GT(GetCurUserBoostAmount(), 5);
    Shop::PurchaseInAppProduct("kxd_bundle_2");
    ui::stage()["Modals/Confirm/ConfirmBtn"].click();
    Scheduler::RunUntilIdle();
    EXPECT_EQ(club().currentBalanceSheet().CashInjection, 265e6 + 560e6);

    const int boosts = GetCurUserBoostAmount();
    std::vector<bool> isRewarded;
    for (int claim = 0; claim < 2; ++claim) {
        DailyLogin::Claim([&](bool isIt) { isRewarded.push_back(isIt); });
        Scheduler::RunUntilIdle();
    }
    EXPECT_EQ(isRewarded, (std::vector{true, false})) << "a refusal is an answer, too";
    EXPECT_EQ(GetCurUserBoostAmount(), boosts + 1);
    EXPECT_EQ(GetUserData().ClaimedDays, 1);
    EXPECT_GT(FromUnixTime(GetUserData().NextAvailableDailyLoginReward), ServerTime());

    ASSERT_TRUE(HasFreePacks());
    for (const auto& open : {Shop::OpenFreePack, Shop::OpenVideoPack}) {
        const double had = wealth();
        open();
        Scheduler::RunUntilIdle();
        ModalController::CloseModal();
        EXPECT_FALSE(ModalController::IsModalDisplayed());
        EXPECT_GT(wealth(), had);
    }
    EXPECT_GT(GetFreePackEndTime(), ServerTime());
}

TEST_F(APublishersServer, IsNotAskedAgainForWhatOnlyTheGamesOwnServiceDoes) {
    CloudSaves::List([](const CloudSaves::Copies* copies) { EXPECT_FALSE(copies); });
    DataPackController::GetNamePackList([](const DataPackController::Packs* packs) { EXPECT_FALSE(packs); });
    ReturnPayments({7});
    RepairedSaveWasReturned();
    Scheduler::RunUntilIdle();
    EXPECT_FALSE(ModalController::IsModalDisplayed());
    ModalController::ShowSaveLoadModal(SaveKind::Career);
    Scheduler::RunUntilIdle();
    EXPECT_FALSE(ui::stage()["Modals/SaveLoad/Tabs"].shown());
    ModalController::CloseModal();
    ModalController::ShowDataPackModal();
    Scheduler::RunUntilIdle();
    ui::Element& packs = ui::stage()["Modals/DataPack"];
    packs["closebtn"].click(); // there is no list to go back to
    Scheduler::RunUntilIdle();
    EXPECT_TRUE(packs["RetryButton"].shown());
    ModalController::CloseModal();
    ConsumeItem(0, 30, [] {});
    Scheduler::RunUntilIdle();
    EXPECT_EQ(GetUserCurCreditAmount(), 5000 - 30);
}

} // namespace
