#include "online/LocalShop.h"

#include "core/ShopConstants.h"
#include "core/UnixTime.h"
#include "online/RemoteConfig.h"
#include "platform/Json.h"
#include "shop/Shop.h"

#include <fmt/format.h>

#include <algorithm>

namespace LocalShop {

namespace {
using RemoteConfig::GetRemoteConfigValue;

std::int64_t now() {
    return ToUnixTime(DateTime::utcNow());
}

KxdBundle bundle(const std::string& name, double price) {
    return {.Boosts = GetRemoteConfigValue(name + "BundleFitnessAmount", 0),
            .Cash = GetRemoteConfigValue(name + "BundleCashAmount", std::int64_t{}),
            .Credits = GetRemoteConfigValue(name + "BundleCreditsAmount", 0),
            .PurchaseTotal = price};
}

// The offer holds as much for less.
KxdBundle reduced(KxdBundle bundle, double price) {
    bundle.PurchaseTotal = price;
    return bundle;
}

void add(Json& account, const char* kind, std::int64_t amount) {
    if (amount) account[kind] = json::valueOr(account, kind, std::int64_t{}) + amount;
}

// By its number a career knows what it has taken already.
Json remember(Json& account, const char* list, Json purchase) {
    const std::int64_t last = json::valueOr(account, "LastDelivery", std::int64_t{});
    account["LastDelivery"] = purchase["Number"] = std::max(last + 1, now());
    if (!account.contains(list) || !account[list].is_array()) account[list] = Json::array();
    account[list].push_back(purchase);
    return purchase;
}

// Takes those with these numbers out of the list.
std::vector<Json> takeOut(Json& account, const char* list, const std::vector<std::int64_t>& numbers) {
    std::vector<Json> taken;
    Json left = Json::array();
    for (const Json& purchase : account.value(list, Json::array())) {
        const auto number = json::valueOr(purchase, "Number", std::int64_t{});
        if (std::ranges::count(numbers, number) > 0)
            taken.push_back(purchase);
        else
            left.push_back(purchase);
    }
    account[list] = left;
    return taken;
}

} // namespace

Json Give(Json& account, const ShopContents& contents, const std::string& career) {
    Json added = Json::object();
    const auto tell = [&added](const char* kind, std::int64_t amount) {
        if (amount) added[kind] = amount;
    };
    add(account, "Credits", contents.Credits);
    add(account, "Boosts", contents.Boosts);
    add(account, "SaveSlots", contents.SaveSlots);
    add(account, "ManagerPoints", contents.ManagerPoints);
    if (contents.Vip) account["VIP"] = "true";
    if (contents.Cash > 0)
        remember(account, "PendingCash",
                 {{"Cash", contents.Cash}, {"Career", career}, {"IsPresent", contents.Price <= 0}});
    tell(Constants::SHOP_ITEM_TYPE_CREDITS, contents.Credits);
    tell(Constants::SHOP_ITEM_TYPE_BOOSTS, contents.Boosts);
    tell(Constants::SHOP_ITEM_TYPE_CASH, contents.Cash);
    tell("ManagerPoints", contents.ManagerPoints);
    tell("SaveSlots", contents.SaveSlots);
    if (contents.Vip) added[Constants::SHOP_ITEM_TYPE_VIP] = true;
    return added;
}

namespace {
struct ForCredits {
    ShopContents contents;
    int price = 0;
};
ForCredits packForCredits(const std::string& productID) {
    const InGameItemsContainer items = Catalogue();
    if (const KxdBoost boosts = items.GetBoosts(productID); boosts.Boosts)
        return {{.Boosts = boosts.Boosts}, boosts.CreditPrice};
    const KxdManpoint points = items.GetManagerPoints(productID);
    return {{.ManagerPoints = points.ManagerPoints}, points.CreditPrice};
}

bool hasVip(const Json& account) {
    if (json::valueOr(account, "VIP", json::TextFlag{})) return true;
    const Json bought = account.value("PurchasedShopItems", Json::array());
    return std::ranges::any_of(bought, [](const Json& item) {
        return json::valueOr(item, "PurchasedItemID", std::string()) == Constants::PRODUCT_ID_VIP_Light;
    });
}

constexpr std::int64_t PackWait = Constants::FreePackWaitTimeHours * 3'600'000LL;

// Membership is for life, and the whole one holds the light one.
bool hasAlready(const Json& account, const std::string& productID) {
    if (productID == Constants::PRODUCT_ID_VIP) return json::valueOr(account, "VIP", json::TextFlag{});
    return productID == Constants::PRODUCT_ID_VIP_Light && hasVip(account);
}
} // namespace

InGameItemsContainer Catalogue() {
    InGameItemsContainer items;
    for (int pack = 0; KxdBoost & boosts : items.Boosts) {
        const std::string key = fmt::format("FitnessBoostPack{}", ++pack);
        boosts.Boosts = GetRemoteConfigValue(key + "Amount", 0);
        boosts.CreditPrice = GetRemoteConfigValue(key + "Cost", 0);
    }
    for (int pack = 0; KxdCash & cash : items.Cash) {
        const std::string key = fmt::format("CashPack{}", ++pack);
        cash.Cash = GetRemoteConfigValue(key + "BaseValue", std::int64_t{});
        cash.CreditCost = GetRemoteConfigValue(key + "Cost", 0);
    }
    constexpr double CreditPrices[] = {0.99, 4.99, 10.49, 20.99, 32.49, 41.49};
    for (int pack = 0; KxdCredits & credits : items.Credits) {
        credits.PurchaseTotal = CreditPrices[pack];
        credits.Credits = GetRemoteConfigValue(fmt::format("CreditPack{}Amount", ++pack), 0);
    }
    items.ManagerPoints = {{{100, 250}, {200, 450}, {480, 900}, {1000, 1250}}};
    items.Bundles = {
        {bundle("Super", 4.99), bundle("Mega", 9.99), bundle("Ulimate", 24.99), bundle("Champion", 49.99)}};
    items.Offers = {{bundle("Starter", 1.99), reduced(items.Bundles[0], 2.99),
                     reduced(items.Bundles[1], 6.99), reduced(items.Bundles[2], 16.99),
                     reduced(items.Bundles[3], 34.99)}};
    items.Vip = {.Credits = 500, .ManagerPoints = 100, .SaveSlots = 5, .PurchaseTotal = 9.99};
    items.VipLight = {.SaveSlots = 5, .PurchaseTotal = 3.99};
    return items;
}

Json BuyForCredits(Json& account, const std::string& productID, const std::string& career) {
    const ForCredits pack = packForCredits(productID);
    const int left = account.at("Credits").get<int>() - pack.price;
    if (pack.price <= 0 || left < 0) return {};
    account["Credits"] = left;
    return Give(account, pack.contents, career);
}

Json BuyForMoney(Json& account, const std::string& productID, const std::string& career) {
    const ShopContents contents = ContentsOf(Catalogue(), productID);
    if (contents.Price <= 0 || hasAlready(account, productID)) return {};
    account["PurchaseTotal"] = account.at("PurchaseTotal").get<double>() + contents.Price;
    account["PurchasedShopItems"].push_back(json::write(PurchasedShopItem{now(), productID, contents.Price}));
    return Give(account, contents, career);
}

Json OpenFreePack(Json& account, const std::string& career) {
    if (account.at("FreePackDate").get<std::int64_t>() > now()) return {};
    account["FreePackDate"] = now() + PackWait;
    return Give(account, json::read<ShopContents>(Shop::DrawPack(hasVip(account), 50'000'000)), career);
}

bool IsVideoPackDue(const Json& account) {
    const Json profile = json::valueOr(account, "UserManagerProfile", Json());
    const std::int64_t lastFreePack = account.at("FreePackDate").get<std::int64_t>() - PackWait;
    return json::valueOr(profile, "RewardVideoFreePackDate", std::int64_t{}) < lastFreePack;
}

Json ListOffers(const Json& account) {
    constexpr std::pair<const char*, int> Offers[] = {{"offer_1", 5}, {"offer_2", 5}, {"offer_3", 10}};
    const Json taken = json::valueOr(account, "Offers", Json::object());
    Json list = Json::array();
    for (const auto& [offer, credits] : Offers) {
        const bool isDone = now() - json::valueOr(taken, offer, std::int64_t{}) < 24 * 3'600'000LL;
        list.push_back({{"offer", offer}, {"credits", credits}, {"done", isDone}});
    }
    return list;
}

Json TakeOffer(Json& account, const std::string& offer, const std::string& career) {
    for (const Json& listed : ListOffers(account)) {
        if (listed.at("offer") != offer || listed.at("done")) continue;
        account["Offers"][offer] = now();
        return Give(account, {.Credits = listed.at("credits")}, career);
    }
    return {};
}

Json Pay(Json& account, int credits, int boosts, const std::string& career) {
    add(account, "Credits", -credits);
    add(account, "Boosts", -boosts);
    return remember(account, "Payments", {{"Credits", credits}, {"Boosts", boosts}, {"Career", career}});
}

void ReturnPayments(Json& account, const std::vector<std::int64_t>& payments) {
    for (const Json& payment : takeOut(account, "Payments", payments)) {
        for (const char* kind : {"Credits", "Boosts"}) add(account, kind, payment.value(kind, 0));
    }
}

void ConfirmDelivery(Json& account, const std::vector<std::int64_t>& purchases) {
    for (const char* list : {"PendingCash", "Payments"}) takeOut(account, list, purchases);
}

} // namespace LocalShop
