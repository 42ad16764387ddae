#include "shop/Shop.h"

#include "core/Money.h"
#include "core/UnixTime.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "online/LocalServer.h"
#include "platform/Json.h"
#include "shop/PackModal.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "support/SmallWorld.h"
#include "ui/Stage.h"

#include <fmt/format.h>

namespace {
using namespace CustomerDataController;

class TheShop : public SmallWorld {
  protected:
    TheShop() {
        club().BalanceSheets.resize(1);
        for (int i = 0; i < 15; ++i) Add(Own, Constants::PLAYER_POS_MC, 99); // for whom a pound is a pound
        SignIn(R"({"Credits": 5000, "Boosts": 1})");
    }
    ~TheShop() override {
        ModalController::CloseAllModals();
        UI::ClearScreens();
    }

    static ManagedClub& club() { return Game::CurrentManagedClub(); }
    static void BuyWithCredits(const char* product) {
        Shop::PurchaseNONIapItem(product);
        Scheduler::RunUntilIdle();
    }

    const EmptyDevice device;
    static json::Value user() { return json::readFile(Files::DataFolder() / "user.json"); }
};

TEST_F(TheShop, TakesCreditsForMoneyAndKeepsThemWhenTheyDoNotSuffice) {
    BuyWithCredits("cashinjection2");
    EXPECT_EQ(GetUserCurCreditAmount(), 5000 - 1250);
    EXPECT_EQ(club().Balance, 265e6);
    EXPECT_EQ(club().currentBalanceSheet().CashInjection, 265e6);

    BuyWithCredits("cashinjection5");
    EXPECT_EQ(GetUserCurCreditAmount(), 5000 - 1250);
    EXPECT_EQ(club().Balance, 265e6);
}

TEST_F(TheShop, AGiftThatIsRefusedLateClosesNothingElse) {
    PackModal::Open();
    Scheduler::RunFrame(10.1);
    ModalController::CloseModal();
    ModalController::ShowTextModal("", "");
    PackModal::Close();
    EXPECT_TRUE(ModalController::IsModalDisplayed());
}

// The program ends after the server has taken the order, then again before it has heard of the delivery.
TEST_F(TheShop, DeliversOnceWhateverInterrupts) {
    const auto restart = [] {
        GetCustomerData([] {});
        Scheduler::RunUntilIdle();
        Shop::DeliverCash();
    };
    const json::Value order = {{"uid", user().at("id")},
                               {"token", user().at("secret")},
                               {"productid", "kxd_bundle_2"},
                               {"career", ""}};
    EXPECT_EQ(LocalServer::Answer("PurchaseProduct", order).at("success"), true);
    EXPECT_EQ(club().Balance, 0);
    restart();
    EXPECT_EQ(club().Balance, 560e6);
    restart();
    Scheduler::RunUntilIdle();
    restart();
    EXPECT_EQ(club().Balance, 560e6);
    EXPECT_EQ(GetUserCurCreditAmount(), 5000 + 1350);
    EXPECT_EQ(GetCurUserBoostAmount(), 1 + 25);
}

// Both devices begin with the first save slot.
TEST_F(TheShop, LeavesToACareerOnTheOtherDeviceWhatItHasBought) {
    const auto open = [](const char* career, std::int64_t number) {
        const json::Value account = {
            {"Credits", 100},
            {"PendingCash", {{{"Career", career}, {"Number", number}, {"Cash", 1'000'000}}}},
            {"Payments", {{{"Career", career}, {"Number", number + 1}, {"Credits", 30}}}}};
        SignIn(account.dump());
        Shop::DeliverCash();
        Shop::ReturnPayments();
        Scheduler::RunUntilIdle();
    };
    open("on the tablet", ToUnixTime(ServerTime()));
    EXPECT_EQ(club().Balance, 0);
    EXPECT_EQ(GetUserCurCreditAmount(), 100);
    open("long deleted", 1);
    EXPECT_EQ(club().Balance, 1e6);
    EXPECT_EQ(GetUserCurCreditAmount(), 130);
    open("-1", ToUnixTime(ServerTime())); // of an earlier version
    EXPECT_EQ(club().Balance, 2e6);
}

TEST_F(TheShop, MoneyIsWorthWhatItBuys) {
    EXPECT_EQ(Shop::GetCashAmount(1'000'000), 1'000'000);
    for (const int player : Club::GetPlayers(Own)->players) {
        PlayerData& data = Game::instance->g_PlayerData.at(player);
        data.StartRating = data.CacheRating = data.Potential = 79;
    }
    EXPECT_EQ(Shop::GetCashAmount(2'000'000), 70'000);
    EXPECT_EQ(Shop::GetCashAmount(10'000'000), 250'000);
}

TEST_F(TheShop, PaysForAnOfferOnceADay) {
    const json::Value request = {
        {"uid", user().at("id")}, {"token", user().at("secret")}, {"productid", "offer_3"}};
    EXPECT_EQ(LocalServer::Answer("TakeOffer", request).at("success"), true);
    EXPECT_EQ(LocalServer::Answer("TakeOffer", request).at("success"), false);
    EXPECT_EQ(json::readFile(Files::DataFolder() / "account.json").at("Credits"), 5010);
}

TEST_F(TheShop, GivesAFreePackEveryFourHours) {
    const auto isReady = [] { return ServerTime() >= GetFreePackEndTime(); };
    EXPECT_TRUE(isReady());
    Shop::OpenFreePack();
    ModalController::CloseModal();
    EXPECT_TRUE(ModalController::IsModalDisplayed()) << "the pack is on its way";
    Scheduler::RunUntilIdle();
    EXPECT_FALSE(isReady());
    ModalController::CloseModal();
    EXPECT_FALSE(ModalController::IsModalDisplayed());
    const double had = club().Balance + GetUserCurCreditAmount() + GetCurUserBoostAmount();
    EXPECT_GT(had, 5001);
    Shop::OpenFreePack();
    Scheduler::RunUntilIdle();
    EXPECT_EQ(club().Balance + GetUserCurCreditAmount() + GetCurUserBoostAmount(), had);
}

// It is drawn: money for the club, boosts or credits.
TEST_F(TheShop, AGiftIsWhatItsDialogShows) {
    const auto has = [](const std::string& icon) {
        if (icon == "icons/cash") return Helpers::GetLongValueText(club().Balance);
        return std::to_string(icon == "icons/boosts" ? GetCurUserBoostAmount() : GetUserCurCreditAmount());
    };
    for (int gift = 0; gift < 24; ++gift) {
        const bool isForVideo = gift % 2;
        const json::Value account = {
            {"Credits", 0},
            {"Boosts", 0},
            {"FreePackDate", ToUnixTime(DateTime::utcNow()) + (isForVideo ? 3'600'000 : -1)},
            {"UserManagerProfile", {{"RewardVideoFreePackDate", 1}}}};
        SignIn(account.dump());
        club().Balance = 0;
        isForVideo ? Shop::OpenVideoPack() : Shop::OpenFreePack();
        Scheduler::RunUntilIdle();
        ui::Element& items = ui::stage()["Modals/FreePack/Items"];
        ASSERT_EQ(items.count(), 1);
        const std::string icon = items.child(0)["Icon"].picture();
        EXPECT_EQ("+" + has(icon), items.child(0)["Amount"].text()) << icon;
        GetCustomerData([] {}); // he leaves the game and comes back
        Scheduler::RunUntilIdle();
        Shop::DeliverCash();
        EXPECT_EQ("+" + has(icon), items.child(0)["Amount"].text()) << icon << " the next time";
        ModalController::CloseAllModals();
    }
}

TEST_F(TheShop, SellsEachMembershipOnceAndTheLightOneToNobodyWhoHasTheWhole) {
    const auto sells = [](const char* product) {
        const json::Value order = {
            {"uid", user().at("id")}, {"token", user().at("secret")}, {"productid", product}, {"career", ""}};
        return LocalServer::Answer("PurchaseProduct", order).at("success").get<bool>();
    };
    EXPECT_TRUE(sells("kxd_vip_light"));
    EXPECT_FALSE(sells("kxd_vip_light"));
    EXPECT_TRUE(sells("kxd_vip"));
    EXPECT_FALSE(sells("kxd_vip"));
    SignIn(R"({"VIP": "true"})");
    EXPECT_FALSE(sells("kxd_vip_light"));
}

TEST_F(TheShop, EachPackBringsWhatItsCardSaysForItsPrice) {
    SignIn(R"({"Credits": 1000000})");
    UI::SetupUI();
    const auto number = [](double amount) { return Util::NumberFormatter(amount); };
    const auto money = [](double amount) { return Helpers::GetLongValueText(amount); };
    const auto credits = [] { return 1.0 * GetUserCurCreditAmount(); };
    const struct {
        int screen;
        const char* packs;
        std::function<double()> stock, purse;
        std::function<std::string(double)> amount, price;
    } shelves[] = {{Constants::BOOSTS_SCREEN, "ShopBoosts/Sections/0/Packs", GetCurUserBoostAmount, credits,
                    number, number},
                   {Constants::BOOSTS_SCREEN, "ShopBoosts/Sections/1/Packs", GetObtainedManagerPoints,
                    credits, number, number},
                   {Constants::CASH_SCREEN, "ShopCash/Sections/0/Packs", [] { return club().Balance; },
                    credits, money, number},
                   {Constants::CREDITS_SCREEN, "ShopCredits/Sections/0/Packs", credits,
                    [] { return -CurUserSpentAmount(); }, number,
                    [](double pounds) { return fmt::format("£{:.2f}", pounds); }}};
    for (const auto& [screen, path, stock, purse, amount, price] : shelves) {
        UI::ChangeScreen(screen);
        ui::Element& packs = ui::stage()["Screens/Shop"][path];
        EXPECT_GE(packs.count(), 4) << path;
        for (int i = 0; i < packs.count(); ++i) {
            const double had = stock(), couldPay = purse();
            packs.child(i).click();
            packs.child(i)["Confirm"].click();
            if (ui::Element* pay = ui::stage().find("Modals/Confirm/ConfirmBtn")) pay->click();
            Scheduler::RunUntilIdle();
            EXPECT_EQ(amount(stock() - had), packs.child(i)["Amount"].text()) << path << i;
            EXPECT_EQ(price(couldPay - purse()), packs.child(i)["Price"].text()) << path << i;
        }
    }
}

TEST_F(TheShop, AnOfferEndsWhenItWasBought) {
    EXPECT_EQ(GetSpecialOfferType(), "kxd_bundle_0");
    EXPECT_TRUE(Shop::CanHaveSpecialOffer());
    Shop::PurchaseInAppProduct("kxd_bundle_0");
    EXPECT_TRUE(Shop::CanHaveSpecialOffer()); // until he has confirmed it
    ui::stage()["Modals/Confirm/ConfirmBtn"].click();
    Scheduler::RunUntilIdle();
    EXPECT_FALSE(Shop::CanHaveSpecialOffer());
    EXPECT_EQ(CurUserSpentAmount(), 1.99);
}
} // namespace
