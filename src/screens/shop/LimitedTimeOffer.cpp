// Now and then the office tells of the day's special offer.
#include "screens/shop/LimitedTimeOffer.h"

#include "core/Translation.h"
#include "online/CustomerDataController.h"
#include "screens/shop/Bundles.h"
#include "shop/Shop.h"
#include "ui/ModalStack.h"
#include "ui/UI.h"

using Translation::GetText;

bool LimitedTimeShopOfferModal::LaunchIfRequired(int gamesThisSession) {
    constexpr int Every = 5, First = 4;
    if (gamesThisSession % Every != First || !Shop::CanHaveSpecialOffer()) return false;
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
    ui::Element& clock = dialog["TimeLeft"].text(Shop::SpecialOfferTimeLeft());
    Countdown().Begin(clock, [&clock] { clock.text(Shop::SpecialOfferTimeLeft()); });
}
