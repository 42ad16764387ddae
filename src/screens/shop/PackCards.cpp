#include "screens/shop/PackCards.h"

#include "core/Text.h"
#include "core/Translation.h"

using Translation::GetText;

namespace {
// At most one question is open on a page.
void ask(ui::Element& list, int chosen) {
    for (int i = 0; i < list.count(); ++i) list.child(i).selected(i == chosen && !list.child(i).selected());
}
} // namespace

void DrawPackCards(ui::Element& list, const std::vector<PackCard>& packs) {
    int index = 0;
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
        card.onClick([&list, index] { ask(list, index); });
        card["Confirm"].text(GetText("confirm")).onClick([&list, buy = pack.buy] {
            ask(list, -1);
            buy();
        });
        ++index;
    }
}

std::string SavingOf(double amount, double price, double firstAmount, double firstPrice) {
    if (amount <= 0 || firstAmount <= 0 || firstPrice <= 0) return "";
    const double usual = amount / firstAmount * firstPrice;
    const int share = static_cast<int>(100 * (1 - price / usual) + 0.001); // whole ones stay whole
    return share > 0 ? GetText("extra", {{"Number", std::to_string(share)}}) : "";
}
