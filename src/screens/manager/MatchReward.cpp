#include "profile/MatchReward.h"

#include "core/Translation.h"
#include "online/CustomerDataController.h"
#include "profile/UserManagerProfileController.h"
#include "shop/AdsController.h"
#include "ui/ModalStack.h"

#include <fmt/format.h>

using Translation::GetText;

namespace {

void giveAgain(const ui::Handle& dialog, int experience) {
    UserManagerProfileController::AddManagerXPAfterMatch(
        UserManagerProfileController::ManagerPointAwardType::WonMatch);
    UserManagerProfileController::SaveAfterMatch();
    if (!dialog) return;
    dialog->find("Amount")->text(fmt::format("+{}", 2 * experience)).play("grow");
    dialog->find("Watch")->shown(false);
    dialog->find("Text")->text("");
}

} // namespace

void MatchReward::Offer(int experience) {
    if (!AdsController::IsRewardVideoAvailable() || CustomerDataController::HasVip()) return;
    ui::Element& dialog = ModalController::DisplayModal("dialogs/MatchReward", GetText("won-match-reward"));
    dialog["Amount"].text(fmt::format("+{}", experience));
    dialog["Text"].text(GetText("double-experience-video"));
    dialog["Continue"].text(GetText("continue")).onClick(ModalController::CloseModal);
    dialog["Watch"].text(GetText("watch-video")).onClick([open = dialog.handle(), experience] {
        AdsController::ShowRewardVideo([open, experience] { giveAgain(open, experience); });
    });
}
