#include "screens/home/OfficeOffers.h"

#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "players/Player.h"
#include "screens/shop/Bundles.h"
#include "screens/shop/Gift.h"
#include "screens/shop/LimitedTimeOffer.h"
#include "screens/shop/VipOffer.h"
#include "shop/AdsController.h"
#include "shop/Shop.h"
#include "shop/Spotlight.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerFigures.h"

#include <utility>
#include <vector>

using Translation::GetText;

namespace {

void drawGift(ui::Element& tile) {
    const Gift gift = GetGift();
    tile.text(GetText("free-bonus")).selected(gift.isReady).onClick([open = gift.open] {
        UI::ChangeScreen(Constants::SHOP_HOME_SCREEN);
        open();
    });
    tile["State"].text(gift.brief);
}

// The day's offer comes first, then membership; members see a bundle.
void drawOffer(ui::Element& tile) {
    const bool isMember = CustomerDataController::HasVip();
    const std::string left = Shop::CanHaveSpecialOffer() ? Shop::SpecialOfferTimeLeft() : "";
    tile["State"].text(left);
    if (!left.empty()) {
        tile.text(GetText("special-offer")).picture("icons/shop").onClick(LimitedTimeShopOfferModal::Show);
    } else if (!isMember) {
        tile.text(GetText("vip-offer")).picture("icons/vip").onClick(ShowVIPModal);
    } else {
        LeadsTo(tile.text(BundleTitle(Constants::PRODUCT_ID_BUNDLE_2)).picture("icons/shop"),
                Constants::BUNDLES_SCREEN);
    }
}

void drawPlayers(ui::Element& tile, const std::vector<int>& players) {
    for (auto [card, player] : ui::rowsOf(tile["Players"], players)) {
        card.picture(ImageController::Player(player));
        card["Name"].text(Player::GetSurname(player));
        Helpers::SetPlayerRatingAndColour(card["Rating"], Player::GetDisplayRating(player));
    }
    LeadsTo(tile.text(GetText("spotlight")).shown(!players.empty()), Constants::PLAYER_SHOP_SCREEN);
}

void drawTimes(ui::Element& strip) {
    strip["Spotlight/State"].text(Spotlight::TimeLeft());
    drawGift(strip["Gift"]);
    drawOffer(strip["Offer"]);
}

} // namespace

void DrawOfficeOffers(ui::Element& strip) {
    ui::Element& credits = strip["Credits"].text(GetText("free-credits")).shown(AdsController::HasOffers());
    credits.onClick([] { AdsController::ShowOffers("Overview"); });
    credits["State"].text(GetText("for-a-film"));
    const std::vector<int> players = Spotlight::GetPlayers(Spotlight::Kind::Senior);
    drawPlayers(strip["Spotlight"], players);
    drawTimes(strip);
    strip["Clock"].onClick([&strip, shown = players]() mutable {
        drawTimes(strip);
        const std::vector<int> now = Spotlight::GetPlayers(Spotlight::Kind::Senior);
        if (std::exchange(shown, now) != now) drawPlayers(strip["Spotlight"], now);
    });
}
