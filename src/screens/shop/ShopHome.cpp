// The front page of the shop: today's offer, a gift every few hours, and the ways to everything else.
#include "core/Money.h"
#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "players/Player.h"
#include "screens/shop/Bundles.h"
#include "screens/shop/Gift.h"
#include "screens/shop/VipOffer.h"
#include "shop/Shop.h"
#include "shop/Spotlight.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerFigures.h"

#include <fmt/format.h>

#include <vector>

using Translation::GetText;
using Util::NumberFormatter;

namespace {

class ShopHome : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        drawOffer();
        drawWays();
        drawSpotlight();
        drawFreePack();
        screen["Clock"].onClick([this] {
            drawFreePack();
            if (spotlight != Spotlight::GetPlayers(Spotlight::Kind::Senior)) drawSpotlight();
            screen["Spotlight/TimeLeft"].text(Spotlight::TimeLeft());
        });
    }

  private:
    std::vector<int> spotlight; // the players who are shown

    // The special offer comes first, then what makes a member; members see a bundle.
    void drawOffer() {
        const bool hasOffer = Shop::CanHaveSpecialOffer(), isMember = CustomerDataController::HasVip();
        ui::Element& offer = screen["Offer"].shown(hasOffer || isMember);
        ui::Element& vip = screen["Vip"].shown(!hasOffer && !isMember);
        screen["VipButton"].text(GetText("vip-offer")).shown(hasOffer && !isMember).onClick(ShowVIPModal);
        DrawVipOffer(vip, Constants::PRODUCT_ID_VIP);
        offer["Banner"].text(GetText(hasOffer ? "special-offer" : "most-popular"));
        DrawBundle(offer,
                   hasOffer ? CustomerDataController::GetSpecialOfferType() : Constants::PRODUCT_ID_BUNDLE_2);
        offer["TimeLeft"].shown(hasOffer);
        if (hasOffer) CountDownOffer(offer["TimeLeft"]);
    }

    void drawWays() {
        const InGameItemsContainer items = CustomerDataController::GetInGameItems();
        const double cash = Shop::GetCashAmount(static_cast<double>(items.Cash[3].Cash));
        const struct {
            const char* title;
            const char* icon;
            std::string amount;
            std::string price;
            int screenID;
        } ways[] = {
            {"cash", "icons/cash", Helpers::GetLongValueText(cash), NumberFormatter(items.Cash[3].CreditCost),
             Constants::CASH_SCREEN},
            {"boosts", "icons/boosts", NumberFormatter(items.Boosts[2].Boosts),
             NumberFormatter(items.Boosts[2].CreditPrice), Constants::BOOSTS_SCREEN},
            {"manager-points", "icons/experience", NumberFormatter(items.ManagerPoints[1].ManagerPoints),
             NumberFormatter(items.ManagerPoints[1].CreditPrice), Constants::BOOSTS_SCREEN},
            {"credits", "icons/credits", NumberFormatter(items.Credits[3].Credits),
             Shop::GetShopPrice(Constants::PRODUCT_ID_CREDITS_4), Constants::CREDITS_SCREEN},
        };
        for (auto [tile, way] : ui::rowsOf(screen["Ways"], ways)) {
            tile["Title"].text(GetText(way.title));
            tile["Icon"].picture(way.icon);
            tile["Amount"].text(way.amount);
            tile["Price"].text(way.price).selected(way.screenID != Constants::CREDITS_SCREEN);
            LeadsTo(tile, way.screenID);
        }
    }

    void drawSpotlight() {
        ui::Element& panel = screen["Spotlight"].text(GetText("spotlight"));
        panel["TimeLeft"].text(Spotlight::TimeLeft());
        spotlight = Spotlight::GetPlayers(Spotlight::Kind::Senior);
        for (auto [card, player] : ui::rowsOf(panel["Players"], spotlight)) {
            card["Photo"].picture(ImageController::Player(player));
            card["Name"].text(Player::GetShortName(player));
            Helpers::SetPlayerRatingAndColour(card["Rating"], Player::GetDisplayRating(player));
        }
        LeadsTo(panel.shown(!spotlight.empty()), Constants::PLAYER_SHOP_SCREEN);
    }

    void drawFreePack() {
        const Gift gift = GetGift();
        ui::Element& pack = screen["FreePack"].text(GetText("free-bonus"));
        pack["State"].text(gift.state);
        pack.selected(gift.isReady).onClick(gift.open);
    }
};
const ScreenIs<ShopHome> shopHome(Constants::SHOP_HOME_SCREEN, "screens/ShopHome", "shop");
} // namespace
