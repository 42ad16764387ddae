// Now and then the office tells of the day's special offer.
#include "screens/shop/LimitedTimeOffer.h"

#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "screens/shop/Bundles.h"
#include "shop/Shop.h"
#include "ui/ModalStack.h"

using Translation::GetText;

bool LimitedTimeShopOfferModal::LaunchIfRequired() {
    constexpr int Every = 5, First = 4;
    if (Game::NumGamesPlayedThisSession % Every != First) return false;
    if (ModalController::IsModalDisplayed() || !Shop::CanHaveSpecialOffer()) return false;
    Show();
    return true;
}

void LimitedTimeShopOfferModal::Show() {
    const std::string product = CustomerDataController::GetSpecialOfferType();
    ui::Element& dialog = ModalController::DisplayModal("dialogs/LimitedTimeOffer", BundleTitle(product));
    DrawBundle(dialog, product);
    dialog["Title"].text(BundleTitle(product));
    dialog["Now"].text(Shop::GetShopPrice(product));
    dialog["Buy"].text(GetText("buy-now")).onClick([] {
        ModalController::CloseModal();
        UI::ChangeScreen(Constants::SHOP_HOME_SCREEN);
    });
    CountDownOffer(dialog["TimeLeft"]);
}
