// The players whom credits bring at once: those of the hour, and the talents among them.
#include "core/Money.h"
#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "game/ModalController.h"
#include "players/Player.h"
#include "screens/shop/PackCards.h"
#include "shop/Spotlight.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerCard.h"

#include <fmt/format.h>

#include <array>
#include <vector>

using Translation::GetText;
using Util::NumberFormatter;

namespace {
class SpotlightPage : public Screen {
  public:
    SpotlightPage(ui::Element& element, int number) : Screen(element, number) {
        screen["Clock"].onClick([this] {
            if (shown != playersNow()) return Draw({}); // the hour has brought others
            drawTime();
        });
    }

    void Draw(const ScreenOptions&) override {
        draw(screen["Senior"], "spotlight", Spotlight::Kind::Senior);
        draw(screen["Youth"], "youth-spotlight", Spotlight::Kind::Youth);
        shown = playersNow();
        drawTime();
    }

  private:
    using Players = std::array<std::vector<int>, 2>;
    Players shown;

    static Players playersNow() {
        return {Spotlight::GetPlayers(Spotlight::Kind::Senior),
                Spotlight::GetPlayers(Spotlight::Kind::Youth)};
    }
    void drawTime() {
        for (const char* section : {"Senior", "Youth"})
            screen[section]["TimeLeft"].text(Spotlight::TimeLeft());
    }

    static void draw(ui::Element& section, const char* title, Spotlight::Kind kind) {
        const std::vector<int> players = Spotlight::GetPlayers(kind);
        section["Title"].text(GetText(title));
        section["Refresh"]
            .text(fmt::format("{} · {}", Constants::SPOTLIGHT_REFRESH_PRICE, GetText("refresh")))
            .enabled(!players.empty())
            .onClick([kind] {
                ModalController::AskForCredits(GetText("spotlight"), Constants::SPOTLIGHT_REFRESH_PRICE,
                                               GetText("refresh"),
                                               [kind] { Spotlight::RefreshPurchase(kind); });
            });
        std::vector<PackCard> cards;
        for (const int player : players)
            cards.push_back({"", NumberFormatter(Spotlight::Price(player)), "",
                             [player] { Player::SignPlayer(player, true); }});
        DrawPackCards(section["Players"], cards);
        for (auto [card, player] : ui::rowsOf(section["Players"], players)) {
            PlayerCard::FillPlayerDetails(card["Card"], player, PlayerCard::Type::Small);
            card["Was"].text(NumberFormatter(Spotlight::FullPrice(player)));
            card["Wage"].text(Spotlight::DescribeWage(player));
        }
    }
};
const ScreenIs<SpotlightPage> spotlightPage(Constants::PLAYER_SHOP_SCREEN, "screens/ShopSpotlight",
                                            "spotlight");
} // namespace
