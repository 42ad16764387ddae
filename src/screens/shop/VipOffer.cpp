#include "screens/shop/VipOffer.h"

#include "core/Phrases.h"
#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "online/CustomerDataController.h"
#include "shop/Shop.h"
#include "ui/ModalStack.h"

using Translation::GetText;

void DrawVipOffer(ui::Element& card, const std::string& product) {
    const ShopContents contents = ContentsOf(CustomerDataController::GetInGameItems(), product);
    std::vector<std::string> lines = {GetText("ad-free"),
                                      Translation::Counted("more-save-slots", contents.SaveSlots)};
    if (contents.Credits) lines.push_back(Translation::Counted("number-of-credits", contents.Credits));
    if (contents.ManagerPoints)
        lines.push_back(Translation::Counted("number-of-manager-points", contents.ManagerPoints));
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
