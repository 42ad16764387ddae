#include "screens/shop/VipOffer.h"

#include "core/Phrases.h"
#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "online/CustomerDataController.h"
#include "shop/Shop.h"
#include "ui/ModalStack.h"

using Translation::GetText;

std::vector<std::string> VipLines(const std::string& product) {
    const ShopContents contents = ContentsOf(CustomerDataController::GetInGameItems(), product);
    std::vector<std::string> lines = {GetText("ad-free"),
                                      Translation::Counted("more-save-slots", contents.SaveSlots)};
    if (contents.Credits) lines.push_back(Translation::Counted("number-of-credits", contents.Credits));
    if (contents.ManagerPoints)
        lines.push_back(Translation::Counted("number-of-manager-points", contents.ManagerPoints));
    lines.push_back(GetText("double-bonus"));
    return lines;
}

void DrawVipOffer(ui::Element& card, const std::string& product) {
    const bool isWhole = product == Constants::PRODUCT_ID_VIP;
    const bool isOwned = isWhole ? CustomerDataController::HasGoldVip() : CustomerDataController::HasVip();
    card["Title"].text(GetText(isWhole ? "vip-member" : "vip-light"));
    for (auto [line, text] : ui::rowsOf(card["Lines"], VipLines(product))) line.text(text);
    card["Buy"]
        .text(isOwned ? GetText("already-yours") : Shop::GetShopPrice(product))
        .enabled(!isOwned)
        .onClick([product] { Shop::PurchaseInAppProduct(product); });
}

void ShowVIPModal() {
    ui::Element& dialog = ModalController::DisplayModal("dialogs/VipOffer", GetText("vip-offer"));
    ui::Element& offers = dialog["Offers"];
    offers.rows(2);
    const auto draw = [&offers] {
        DrawVipOffer(offers.child(0), Constants::PRODUCT_ID_VIP_Light);
        DrawVipOffer(offers.child(1), Constants::PRODUCT_ID_VIP);
    };
    draw();
    dialog["Clock"].onClick(draw); // it stays open while he buys
}
