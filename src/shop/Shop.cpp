#include "shop/Shop.h"

#include "club/ManagedClubProfile.h"
#include "core/Numbers.h"
#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "core/UnixTime.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/CareerEvents.h"
#include "online/CustomerData.h"
#include "online/CustomerDataController.h"
#include "online/NotificationController.h"
#include "online/ServerRequest.h"
#include "persistence/SaveGame.h"
#include "platform/Json.h"
#include "players/Player.h"
#include "players/squad/PlayerSquad.h"
#include "shop/PackModal.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <random>
#include <ranges>

using Translation::GetText;

namespace {
using Json = ServerRequest::Json;

Json orderOf(const std::string& productID) {
    return {{"productid", productID}, {"career", CustomerDataController::BuyingCareer()}};
}

void showWhatCame(const Json& items) {
    struct Effect {
        const char* kind;
        void (*fly)();
    };
    constexpr Effect effects[] = {{"Credits", UI::DrawCreditsFlying},
                                  {"Boosts", UI::DrawBoostsFlying},
                                  {"Cash", UI::DrawCashFlying},
                                  {"ManagerPoints", UI::DrawManagerFlying}};
    for (const auto& [kind, fly] : effects) {
        if (items.contains(kind)) fly();
    }
}

// The game's own service keeps the money with the account until a career has it; others only tell of it.
void takeCash(const Json& items, const Json& reply, bool isPresent) {
    const auto cash = json::valueOr(items, "Cash", std::int64_t{});
    if (cash > 0 && !json::find(json::valueOr(reply, "userdata", Json()), "PendingCash")) {
        const std::int64_t now = ToUnixTime(CustomerDataController::ServerTime());
        CustomerDataController::AddPendingCash(
            {json::valueOr(reply, "delivery", now), cash, CustomerDataController::BuyingCareer(), isPresent});
    }
    Shop::DeliverCash();
}

// The account is as the server has it; only money for the club is left to do.
void takeOver(const Json& reply, const Json& items) {
    CustomerDataController::UpdateCustomerData(reply);
    takeCash(items, reply, false);
    showWhatCame(items);
    UI::UpdateTopBar();
    UI::RefreshScreen();
}

std::vector<SaveMetadata> otherCareers() {
    std::map<int, SaveMetadata> saves = SaveGame::GetSaveGameSlotMetadata();
    saves.merge(SaveGame::GetSaveGameSlotChallengeMetadata());
    saves.erase(SaveGame::currentSlot);
    const auto others = saves | std::views::values;
    return {others.begin(), others.end()};
}

// A career that isn't here may be on his other device, and takes what it has bought when it is opened there.
// After a week it is taken for deleted.
template <class Purchase>
bool isOfAnother(const Purchase& purchase, const std::vector<SaveMetadata>& others) {
    constexpr std::int64_t week = 7 * 24 * 3'600'000LL; // milliseconds, as the numbers of purchases are
    const auto hasIt = [&purchase](const SaveMetadata& save) {
        return std::ranges::count(save.Purchases, purchase.Number) > 0;
    };
    if (std::ranges::any_of(others, hasIt)) return true; // the account hasn't heard of it yet
    // Earlier versions named no device, and before that the slot, with -1 for none.
    const std::string uid = SaveGame::GetSaveUID(), here = CustomerDataController::BuyingCareer();
    const std::string own[] = {here, here.substr(here.find('@')),           uid,
                               "",   std::to_string(SaveGame::currentSlot), "-1"};
    if (std::ranges::count(own, purchase.Career) > 0) return false;
    const std::int64_t now = ToUnixTime(CustomerDataController::ServerTime());
    const std::string buyer = SaveUIDOf(purchase.Career);
    return now - purchase.Number < week
           || (buyer != uid && std::ranges::count(others, buyer, &SaveMetadata::SaveUID) > 0);
}

// Those for this career that haven't arrived in it, nor in the manager's profile.
template <class Purchase>
std::vector<Purchase> missing(std::vector<Purchase> purchases) {
    std::vector<std::int64_t> taken = Game::instance->ManagedClubProfile->ShopDeliveries;
    taken.push_back(
        json::valueOr(CustomerDataController::GetUserManagerProfile(), "LastPurchase", std::int64_t{}));
    std::erase_if(purchases, [&](const Purchase& any) { return std::ranges::count(taken, any.Number) > 0; });
    if (purchases.empty()) return purchases; // nobody else's saves need be read
    const std::vector<SaveMetadata> others = otherCareers();
    std::erase_if(purchases, [&](const Purchase& any) { return isOfAnother(any, others); });
    return purchases;
}

bool isMembership(const std::string& productID) {
    return productID == Constants::PRODUCT_ID_VIP || productID == Constants::PRODUCT_ID_VIP_Light;
}

// The first, and then each by its number
void trackPurchase(const std::string& productID) {
    const std::size_t bought = CustomerDataController::GetUserData().PurchasedShopItems.size();
    if (bought == 1)
        AnalyticsLogger::LogEvent("firstpurchase",
                                  CareerEvents::About({"clubName", "matchesPlayed", "startingLeague"}));
    AnalyticsLogger::LogEvent("purchase_x" + std::to_string(bought));
    if (productID == CustomerDataController::GetSpecialOfferType())
        AnalyticsLogger::LogEvent("purchase_specialOffer");
}

// The server has given it already; a career takes the money.
void openPack(const Json& reward, const Json& reply, const char* event) {
    PackModal::Show(reward);
    takeCash(reward, reply, true);
    Shop::TakeReward(reward);
    UI::UpdateTopBar();
    UI::RefreshScreen();
    for (const auto& [kind, amount] : reward.items())
        AnalyticsLogger::LogEvent(event, {{"reward", "reward_" + kind}});
}

void addToClub(double amount, double BalanceSheet::*line) {
    ManagedClub& club = Game::CurrentManagedClub();
    club.Balance += amount;
    club.currentBalanceSheet().*line += amount;
}

// It pays the club in the same step in which the server takes the credits.
void buyCash(const std::string& productID, const KxdCash& pack) {
    if (!Game::GetCurrentUserClub()) return;
    const double amount = Shop::GetCashAmount(static_cast<double>(pack.Cash));
    const auto give = [=] {
        addToClub(amount, &BalanceSheet::CashInjection);
        CareerEvents::LogInGamePurchaseEvent(productID, pack.CreditCost);
        UI::DrawCashFlying();
        UI::RefreshScreen();
    };
    CustomerDataController::ConsumeItem(
        0, pack.CreditCost, give,
        {{"amount", std::to_string(static_cast<std::int64_t>(amount))}, {"productName", productID}});
}
} // namespace

void Shop::PurchaseNONIapItem(const std::string& productID) {
    const InGameItemsContainer items = CustomerDataController::GetInGameItems();
    const KxdCash cash = items.Find(items.Cash, "cashinjection", productID);
    if (cash.CreditCost > 0) return buyCash(productID, cash);
    UI::ShowGenericLoading();
    const char* kind = items.GetBoosts(productID).Boosts > 0 ? "Boosts" : "ManagerPoints";
    ServerRequest::Post("BuyNonIapItems", orderOf(productID), [kind](const Json& reply) {
        if (!ServerRequest::Succeeded(reply)) return CustomerDataController::ShowNotEnoughModal(true);
        const int before = CustomerDataController::GetUserCurCreditAmount();
        takeOver(reply, {{kind, true}});
        const int price = before - CustomerDataController::GetUserCurCreditAmount();
        CareerEvents::LogInGamePurchaseEvent(reply.at("productid"), price);
    });
}

std::string Shop::GetShopPrice(const std::string& productID) {
    const double price = ContentsOf(CustomerDataController::GetInGameItems(), productID).Price;
    if (price <= 0) return "";
    const std::string amount = Translation::LanguageCulture().TwoDecimals(price);
    return GetText("amount-of-money", {{"symbol", "£"}, {"amount", amount}});
}

void Shop::PurchaseInAppProduct(const std::string& productID) {
    const std::string price = GetShopPrice(productID);
    if (price.empty()) return UI::ShowToast(GetText("shop-unavailable"));
    const auto buy = [productID] {
        ModalController::CloseModal();
        UI::ShowGenericLoading();
        ServerRequest::Post("PurchaseProduct", orderOf(productID), [productID](const Json& reply) {
            if (!ServerRequest::Succeeded(reply)) return UI::ShowToast(GetText("shop-unavailable"));
            takeOver(reply, json::valueOr(reply, "itemsadded", Json::object()));
            if (isMembership(productID)) UI::DrawVIPFlying();
            trackPurchase(productID);
        });
    };
    ModalController::ShowConfirmModal(GetText("test-shop"), GetText("test-shop-text", {{"price", price}}),
                                      GetText("buy-now"), buy);
}

// Money half of the time, else boosts, now and then credits
Json Shop::DrawPack(bool isVip, std::int64_t cash) {
    static std::mt19937 random{std::random_device{}()};
    const int chance = std::uniform_int_distribution(0, 99)(random);
    const int times = isVip ? 2 : 1;
    if (chance < 50) return {{"Cash", times * cash}};
    if (chance < 75) return {{"Boosts", times * 2}};
    return {{"Credits", times * (chance < 90 ? 10 : 25)}};
}

void Shop::OpenFreePack() {
    PackModal::Open();
    ServerRequest::Post("GiveFreePack", orderOf(""), [](const Json& reply) {
        if (!ServerRequest::Succeeded(reply)) {
            PackModal::Close();
            return UI::ShowToast(GetText("error-server"));
        }
        CustomerDataController::UpdateFreePackTime(reply.at("freepackdate"));
        NotificationController::ScheduleFreePack();
        openPack(reply.at("reward"), reply, "freepack_first");
    });
}
void Shop::OpenVideoPack() {
    PackModal::Open(31); // he has watched a video for it
    const Json reward = DrawPack(CustomerDataController::HasVip(), 2'000'000);
    CustomerDataController::SetNewFreePackRewardVideoDate(reward, [reward](const Json& reply) {
        openPack(reward, reply, "freepack_second");
        AnalyticsLogger::LogEvent("adreward_freepacksecond");
    });
}

void Shop::TakeReward(const Json& reward) {
    using namespace CustomerDataController;
    SetCreditAmount(GetUserData().Credits + json::valueOr(reward, "Credits", 0));
    SetCurUserBoostAmount(GetUserData().Boosts + json::valueOr(reward, "Boosts", 0));
    showWhatCame(reward);
}

// The career remembers what it has taken, and the account forgets it only when that is saved: whenever the
// program ends, the money has arrived once.
void Shop::DeliverCash() {
    if (!Game::GetCurrentUserClub()) return;
    const std::vector<PendingCash> owed = missing(CustomerDataController::GetUserData().PendingCash);
    for (const PendingCash& cash : owed) {
        addToClub(GetCashAmount(static_cast<double>(cash.Cash)),
                  cash.IsPresent ? &BalanceSheet::OtherIncome : &BalanceSheet::CashInjection);
        Game::instance->ManagedClubProfile->ShopDeliveries.push_back(cash.Number);
    }
    if (!owed.empty()) SaveGame::SaveData();
}

void Shop::ReturnPayments() {
    if (!Game::GetCurrentUserClub()) return;
    std::vector<std::int64_t> lost;
    for (const Payment& payment : missing(CustomerDataController::GetUserData().Payments))
        lost.push_back(payment.Number);
    if (!lost.empty()) CustomerDataController::ReturnPayments(lost);
}

double Shop::GetCashAmount(double forTheBest) {
    const auto rating = static_cast<float>(std::floor(AverageTeamRatingForShopPrices(15)));
    const double amount = std::pow((rating + 1) / 100, 15.0F) * forTheBest;
    const double step = amount < 250'000 ? 1'000 : 250'000;
    return roundHalfEven(amount / step) * step;
}

double Shop::AverageTeamRatingForShopPrices(int numPlayers) {
    const ManagedClub* club = Game::GetCurrentUserClub();
    const PlayerSquad* squad = club ? Club::GetPlayers(club->ClubID) : nullptr;
    if (!squad || squad->players.empty()) return 0;
    std::vector<int> players = squad->players;
    std::ranges::stable_sort(players, std::greater(), Player::GetRatingQuick);
    players.resize(std::min<std::size_t>(players.size(), numPlayers));
    double sum = 0;
    for (const int player : players) sum += Player::GetRating(player);
    return sum / static_cast<double>(players.size());
}

bool Shop::CanHaveSpecialOffer() {
    using namespace CustomerDataController;
    return GetSpecialOfferEndTime() > ServerTime() && !HasBoughtCurrentSpecialOffer();
}

std::string Shop::SpecialOfferTimeLeft() {
    const TimeSpan left =
        CustomerDataController::GetSpecialOfferEndTime() - CustomerDataController::ServerTime();
    const int seconds = static_cast<int>(left.totalSeconds());
    if (seconds <= 0) return "";
    return fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}
