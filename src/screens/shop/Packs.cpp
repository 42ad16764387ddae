// Boosts, manager points, money for the club and credits, each in packs: the larger, the better the price.
#include "core/Money.h"
#include "core/Translation.h"
#include "online/CustomerDataController.h"
#include "screens/shop/PackCards.h"
#include "shop/AdsController.h"
#include "shop/Shop.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"

#include <fmt/format.h>

using Helpers::GetLongValueText;
using Translation::GetText;
using Util::NumberFormatter;

namespace {

std::function<void()> buyer(const std::string& family, std::size_t pack) {
    return [product = family + std::to_string(pack + 1)] { Shop::PurchaseNONIapItem(product); };
}

// The middle of the range sells best, its end is the best buy.
std::string banner(std::size_t pack, std::size_t count, const std::string& extra) {
    const char* praise = pack + 1 == count ? "best-value" : pack + 2 == count ? "most-popular" : nullptr;
    return praise ? GetText(praise) + (extra.empty() ? "" : " · " + extra) : extra;
}

void draw(ui::Element& section, const char* title, const char* icon, const std::vector<PackCard>& packs) {
    section["Title"].text(GetText(title));
    DrawPackCards(section["Packs"], packs);
    for (int i = 0; i < section["Packs"].count(); ++i) section["Packs"].child(i)["Icon"].picture(icon);
}

void drawBoosts(ui::Element& section) {
    const auto packs = CustomerDataController::GetInGameItems().Boosts;
    std::vector<PackCard> cards;
    for (std::size_t i = 0; i < packs.size(); ++i)
        cards.push_back(
            {NumberFormatter(packs[i].Boosts), NumberFormatter(packs[i].CreditPrice),
             banner(i, packs.size(),
                    SavingOf(packs[i].Boosts, packs[i].CreditPrice, packs[0].Boosts, packs[0].CreditPrice)),
             buyer("kxd_boost_", i)});
    draw(section, "boosts", "icons/boosts", cards);
}

void drawPoints(ui::Element& section) {
    const auto packs = CustomerDataController::GetInGameItems().ManagerPoints;
    std::vector<PackCard> cards;
    for (std::size_t i = 0; i < packs.size(); ++i)
        cards.push_back({NumberFormatter(packs[i].ManagerPoints), NumberFormatter(packs[i].CreditPrice),
                         banner(i, packs.size(),
                                SavingOf(packs[i].ManagerPoints, packs[i].CreditPrice, packs[0].ManagerPoints,
                                         packs[0].CreditPrice)),
                         buyer("kxd_manpoint_", i)});
    draw(section, "manager-points", "icons/experience", cards);
}

void drawCash(ui::Element& section) {
    const auto packs = CustomerDataController::GetInGameItems().Cash;
    // What the club gets counts: of small sums, rounding may leave less of the extra.
    const auto amountOf = [](const KxdCash& pack) {
        return Shop::GetCashAmount(static_cast<double>(pack.Cash));
    };
    std::vector<PackCard> cards;
    for (std::size_t i = 0; i < packs.size(); ++i) {
        const double amount = amountOf(packs[i]);
        cards.push_back(
            {GetLongValueText(amount), NumberFormatter(packs[i].CreditCost),
             banner(i, packs.size(),
                    SavingOf(amount, packs[i].CreditCost, amountOf(packs[0]), packs[0].CreditCost)),
             buyer("cashinjection", i)});
    }
    draw(section, "cash-injection", "icons/cash", cards);
}

void drawCredits(ui::Element& section) {
    const auto packs = CustomerDataController::GetInGameItems().Credits;
    std::vector<PackCard> cards;
    for (std::size_t i = 0; i < packs.size(); ++i) {
        const std::string product = fmt::format("kxd_credits_{}", i + 1);
        cards.push_back({NumberFormatter(packs[i].Credits), Shop::GetShopPrice(product),
                         banner(i, packs.size(),
                                SavingOf(packs[i].Credits, packs[i].PurchaseTotal, packs[0].Credits,
                                         packs[0].PurchaseTotal)),
                         [product] { Shop::PurchaseInAppProduct(product); }, false});
    }
    draw(section, "upgrades-kx-credits", "icons/credits", cards);
}

void drawPage(ui::Element& page, int id) {
    ui::Element& sections = page["Sections"];
    const bool forCredits = id != Constants::CREDITS_SCREEN;
    page["Credits"].text(NumberFormatter(CustomerDataController::GetUserCurCreditAmount()));
    LeadsTo(page["More"], Constants::CREDITS_SCREEN).shown(forCredits);
    page["Free"].text(GetText("free-credits")).shown(!forCredits && AdsController::HasOffers()).onClick([] {
        AdsController::ShowOffers("ShopCredits");
    });
    sections.rows(id == Constants::BOOSTS_SCREEN ? 2 : 1);
    if (id == Constants::CASH_SCREEN) return drawCash(sections.child(0));
    if (id == Constants::CREDITS_SCREEN) return drawCredits(sections.child(0));
    drawBoosts(sections.child(0));
    drawPoints(sections.child(1));
}

class Packs : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override { drawPage(screen, id); }
};

const ScreenIs<Packs> boosts(Constants::BOOSTS_SCREEN, "screens/ShopBoosts", "boosts");
const ScreenIs<Packs> cash(Constants::CASH_SCREEN, "screens/ShopCash", "cash");
const ScreenIs<Packs> credits(Constants::CREDITS_SCREEN, "screens/ShopCredits", "credits");
} // namespace

void ModalController::ShowCreditPacksModal() {
    ui::Element& dialog = DisplayModal("dialogs/CreditPacks", GetText("shop"));
    const auto draw = [&dialog] { drawPage(dialog, Constants::CREDITS_SCREEN); };
    draw();
    dialog["Clock"].onClick(draw); // it stays open while he buys
}
