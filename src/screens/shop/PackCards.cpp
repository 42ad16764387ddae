#include "screens/shop/PackCards.h"

#include "core/Text.h"
#include "core/Translation.h"

using Translation::GetText;

namespace {
// At most one question is open, also where a page has two lists.
void ask(ui::Element& card) {
    static ui::Handle last;
    const bool isAsking = card.selected();
    if (last) last->selected(false);
    card.selected(!isAsking);
    last = card.handle();
}
} // namespace

void DrawPackCards(ui::Element& list, const std::vector<PackCard>& packs) {
    for (auto [card, pack] : ui::rowsOf(list, packs)) {
        if (!pack.amount.empty()) card["Amount"].text(pack.amount);
        card["Price"].text(pack.price).selected(!pack.asksFirst); // real money
        card["Banner"].text(pack.banner);
        card.selected(false);
        if (!pack.asksFirst) {
            card.onClick(pack.buy);
            card["Confirm"].text("").onClick({});
            continue;
        }
        card.onClick([&card] { ask(card); });
        card["Confirm"].text(GetText("confirm")).onClick([&card, buy = pack.buy] {
            card.selected(false);
            buy();
        });
    }
}

std::string SavingOf(double amount, double price, double firstAmount, double firstPrice) {
    if (amount <= 0 || firstAmount <= 0 || firstPrice <= 0) return "";
    const double usual = amount / firstAmount * firstPrice;
    const int share = static_cast<int>(100 * (1 - price / usual) + 0.001); // whole ones stay whole
    return share > 0 ? GetText("extra", {{"Number", std::to_string(share)}}) : "";
}
