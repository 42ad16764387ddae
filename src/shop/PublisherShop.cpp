#include "shop/PublisherShop.h"

#include "core/Numbers.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/SignIn.h"
#include "persistence/SaveGame.h"
#include "platform/Json.h"
#include "platform/Log.h"
#include "platform/Publisher.h"

#include <algorithm>
#include <array>
#include <string_view>
#include <utility>

namespace {

Publisher* publisher = nullptr;
std::string player; // whom it has signed in

struct Product {
    std::string_view id;
    std::string_view name; // the price stands before that of a credit pack
    bool isCreditPack = false;
};
constexpr std::array<Product, 15> Products = {{
    {"kxc_bundle_1", "超级套餐"},
    {"kxc_bundle_2", "豪华套餐"},
    {"kxc_bundle_3", "终极套餐"},
    {"kxc_credits_1", "元礼包", true},
    {"kxc_credits_2", "元礼包", true},
    {"kxc_credits_3", "元礼包", true},
    {"kxc_credits_4", "元礼包", true},
    {"kxc_credits_5", "元礼包", true},
    {"kxc_credits_6", "元礼包", true},
    {"kxc_credits_1_0", ""},
    {"kxc_bundle_4", "冠军套餐"},
    {"kxc_vip", "VIP大礼包"},
    {"kxc_bundle_4_0", "冠军特价套餐"},
    {"kxc_bundle_3_0", "终极特价套餐"},
    {"kxc_bundle_1_0", "超级特价套餐"},
}};

} // namespace

void PublisherShop::Use(Publisher* ofThisDevice) {
    publisher = ofThisDevice;
}

void PublisherShop::WanCMSLogin() {
    if (publisher) publisher->call("showLogin", "");
}

// Somebody else may have taken the phone: the career that was open is kept for its manager.
void PublisherShop::LoginResult(const std::string& result) {
    const json::Value answer = json::fromOutside(result);
    const json::Value* outcome = json::find(answer, "result");
    if (!outcome || *outcome != "1") return;
    const std::string before =
        std::exchange(player, answer.value("/userinfo/channeluserid"_json_pointer, json::Value()).dump());
    if (!before.empty() && before != player && UI::g_currentscreen != Constants::SPLASH_SCREEN)
        SaveGame::SaveData();
}

void PublisherShop::WanCMSLoginFail() {
    ModalController::CloseModal();
}

float PublisherShop::GetShopPriceData(const std::string& productID, const std::vector<float>& prices) {
    const auto product = std::ranges::find(Products, productID, &Product::id);
    return prices.at(product == Products.end() ? 0 : product - Products.begin());
}

std::string PublisherShop::GetShopItemName(const std::string& productID, int price) {
    const auto product = std::ranges::find(Products, productID, &Product::id);
    if (product == Products.end()) return "";
    return (product->isCreditPack ? std::to_string(price) : "") + std::string(product->name);
}

void PublisherShop::WanCMSPaymentInit(const std::string& productID, const std::vector<float>& prices) {
    if (!publisher) return;
    if (prices.size() < Products.size())
        return Debug::LogWarning("There are no prices of the publisher for " + productID);
    const json::Value message = {
        {"messageType", "payment"},
        {"productName", productID},
        {"productDesc", "test"},
        {"customerId", SignIn::CurrentUser().id},
        {"price", std::to_string(toInt(roundHalfEven(GetShopPriceData(productID, prices))))}};
    publisher->call("payment", message.dump());
}
