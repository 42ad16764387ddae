// Bundles of credits, money and boosts. For a day, one of them is a special offer.
#include "screens/shop/Bundles.h"

#include "core/Money.h"
#include "core/Phrases.h"
#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "shop/Shop.h"
#include "ui/Screen.h"

#include <array>

using Translation::GetText;

namespace {

struct BundleKind {
    const char* title;
    const char* product;
    const char* offer; // takes its place for a day
};
constexpr std::array<BundleKind, 4> Kinds = {{
    {"super-bundle", Constants::PRODUCT_ID_BUNDLE_1, Constants::PRODUCT_ID_BUNDLE_1_0},
    {"mega-bundle", Constants::PRODUCT_ID_BUNDLE_2, Constants::PRODUCT_ID_BUNDLE_2_0},
    {"ultimate-bundle", Constants::PRODUCT_ID_BUNDLE_3, Constants::PRODUCT_ID_BUNDLE_3_0},
    {"champion-bundle", Constants::PRODUCT_ID_BUNDLE_4, Constants::PRODUCT_ID_BUNDLE_4_0},
}};

// The starter bundle stands in the place of the first.
bool isOfferOf(const BundleKind& kind, const std::string& product) {
    return product == kind.offer || (&kind == Kinds.data() && product == Constants::PRODUCT_ID_STARTER_1);
}

class Bundles : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        const std::string offer =
            Shop::CanHaveSpecialOffer() ? CustomerDataController::GetSpecialOfferType() : "";
        for (auto [card, kind] : ui::rowsOf(screen["Bundles"], Kinds)) {
            const bool isOffer = isOfferOf(kind, offer);
            DrawBundle(card, isOffer ? offer : kind.product);
            card["Banner"].text(isOffer              ? GetText("special-offer")
                                : &kind == &Kinds[1] ? GetText("most-popular")
                                : &kind == &Kinds[3] ? GetText("best-value")
                                                     : "");
            card["TimeLeft"].shown(isOffer);
            if (isOffer) CountDownOffer(card["TimeLeft"]);
        }
    }
};
const ScreenIs<Bundles> bundles(Constants::BUNDLES_SCREEN, "screens/ShopBundles", "bundles");
} // namespace

std::string BundleTitle(const std::string& product) {
    if (product == Constants::PRODUCT_ID_STARTER_1) return GetText("starter-bundle");
    for (const BundleKind& kind : Kinds) {
        if (product == kind.product || product == kind.offer) return GetText(kind.title);
    }
    return GetText("special-offer");
}

std::string RegularProductOf(const std::string& offer) {
    for (const BundleKind& kind : Kinds) {
        if (isOfferOf(kind, offer)) return kind.product;
    }
    return "";
}

void DrawBundle(ui::Element& card, const std::string& product) {
    const KxdBundle bundle = CustomerDataController::GetInGameItems().GetBundle(product);
    const std::string regular = RegularProductOf(product);
    const double cash = Shop::GetCashAmount(static_cast<double>(bundle.Cash));
    card["Title"].text(BundleTitle(product));
    card["Credits"].text(Translation::Counted("number-of-credits", bundle.Credits));
    card["Cash"].text(GetText("amount-in-cash", {{"Amount", Helpers::GetLongValueText(cash)}}));
    card["Boosts"].text(Translation::Counted("number-of-boosts", bundle.Boosts));
    card["Was"].text(regular.empty() || regular == product ? "" : Shop::GetShopPrice(regular));
    card["Buy"].text(Shop::GetShopPrice(product)).onClick([product] { Shop::PurchaseInAppProduct(product); });
}

// When the offer is over, the page shows what takes its place.
void CountDownOffer(ui::Element& text) {
    text.text(Shop::SpecialOfferTimeLeft()).onClick([&text] {
        text.text(Shop::SpecialOfferTimeLeft());
        if (text.text().empty()) UI::RefreshScreen();
    });
}
