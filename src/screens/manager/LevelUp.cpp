// The manager has reached another level: what he gets for it.
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "platform/Routine.h"
#include "profile/UserManagerProfileController.h"
#include "ui/ModalStack.h"

using Translation::GetText;

static Routine fill(ui::Element& bar) {
    co_await Seconds(0.5); // until the dialog stands
    bar.value(1);
}

void ModalController::ShowLevelUpModal(int managerLevel) {
    const auto reward = UserManagerProfileController::GetLevelReward(managerLevel);
    ui::Element& dialog = DisplayModal("dialogs/LevelUp", GetText("congratulations"));
    dialog["Level"].text(managerLevel);
    dialog["Text"].text(GetText("manager-level-unlocked", {{"Manager Level", GetText("manager-level")},
                                                           {"Number", std::to_string(managerLevel)}}));
    struct Line {
        const char* icon;
        const char* textKey;
        int amount;
    };
    const std::vector<Line> lines = {{"icons/experience", "manager-points", reward.ManagerPoints},
                                     {"icons/credits", "upgrades-kx-credits", reward.Credits},
                                     {"icons/boosts", "boosts", reward.Boosts}};
    for (auto [row, line] : ui::rowsOf(dialog["Rewards"], lines)) {
        row.picture(line.icon).text(GetText(line.textKey));
        row["Amount"].text("+" + std::to_string(line.amount));
    }
    Start(fill(dialog["Experience"].value(0)), dialog.routines());
    dialog["Points"].text(Translation::Titled(
        "manager-points", Util::NumberFormatter(UserManagerProfileController::GetManagerPoints())));
    dialog["Beside"].onClick({});
    const auto goOn = [] {
        CloseModal();
        UI::DrawManagerFlying();
        UI::DrawCreditsFlying();
        UI::DrawBoostsFlying();
        UI::UpdateTopBar();
    };
    dialog["Continue"].text(GetText("continue")).onClick(goOn);
    dialog["Close"].onClick(goOn);
}
