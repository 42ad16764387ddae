#include "screens/shop/VipOffer.h"

#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "online/CustomerDataController.h"
#include "shop/Shop.h"
#include "ui/ModalStack.h"

#include <fmt/format.h>

using Translation::GetText;

void DrawVipOffer(ui::Element& card, const std::string& product) {
    const ShopContents contents = ContentsOf(CustomerDataController::GetInGameItems(), product);
    const auto count = [](int amount, const char* key) { return fmt::format("{} {}", amount, GetText(key)); };
    std::vector<std::string> lines = {GetText("ad-free"), count(contents.SaveSlots, "save-game-slots")};
    if (contents.Credits) lines.push_back(count(contents.Credits, "credits"));
    if (contents.ManagerPoints) lines.push_back(count(contents.ManagerPoints, "manager-points"));
    lines.push_back(GetText("double-bonus"));
    card["Title"].text(GetText(contents.Vip ? "vip-member" : "vip-light"));
    for (auto [line, text] : ui::rowsOf(card["Lines"], lines)) line.text(text);
    card["Buy"].text(Shop::GetShopPrice(product)).onClick([product] { Shop::PurchaseInAppProduct(product); });
}

void ShowVIPModal() {
    ui::Element& dialog = ModalController::DisplayModal("dialogs/VipOffer", GetText("vip-offer"));
    ui::Element& offers = dialog["Offers"];
    offers.rows(2);
    DrawVipOffer(offers.child(0), Constants::PRODUCT_ID_VIP_Light);
    DrawVipOffer(offers.child(1), Constants::PRODUCT_ID_VIP);
}
