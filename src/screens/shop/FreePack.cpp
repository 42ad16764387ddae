// A gift opens: what is in it shows when the server has answered.
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "platform/Json.h"
#include "shop/PackModal.h"
#include "shop/Shop.h"
#include "ui/ModalStack.h"

#include <fmt/format.h>

using Translation::GetText;

namespace {
ui::Handle opened;
} // namespace

void PackModal::Open(double patience) {
    ModalController::CloseAllModals();
    ui::Element& dialog = ModalController::DisplayModal("dialogs/FreePack", GetText("free-bonus"));
    dialog["Waiting"].shown(true);
    dialog["Items"].clear();
    dialog["Continue"].text(GetText("continue")).shown(false).onClick(ModalController::CloseModal);
    opened = dialog.handle();
    ModalController::WaitForServer(patience);
}

void PackModal::Close() {
    ModalController::ServerAnswered();
    if (opened) ModalController::CloseModal(); // who has waited long may be elsewhere
}

void PackModal::Show(const nlohmann::ordered_json& items) {
    ModalController::ServerAnswered();
    ui::Element* dialog = opened.get();
    if (!dialog) return;
    struct Item {
        std::string icon, text;
    };
    std::vector<Item> shown;
    for (const auto& [kind, amount] : items.items()) {
        if (kind == "Cash")
            shown.push_back(
                {"icons/cash", Helpers::GetLongValueText(Shop::GetCashAmount(amount.get<double>()))});
        if (kind == "Credits") shown.push_back({"icons/credits", amount.dump()});
        if (kind == "Boosts") shown.push_back({"icons/boosts", amount.dump()});
    }
    (*dialog)["Waiting"].shown(false);
    (*dialog)["Continue"].shown(true);
    for (auto [row, item] : ui::rowsOf((*dialog)["Items"], shown)) {
        row["Icon"].picture(item.icon);
        row["Amount"].text(Translation::WithSign("+", item.text));
    }
}
