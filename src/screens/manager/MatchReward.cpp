/*
 * Offers to double the experience from a won match in return for watching a video. Offer opens the
 * dialog if the advert check allows it, and the Watch button starts the video with giveAgain as
 * its callback. That awards the points again, saves them and lets countUp run the figure up. The
 * dialog may be gone by then, so a handle travels along and is tested before use.
 */
#include "profile/MatchReward.h"

#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "platform/Routine.h"
#include "profile/UserManagerProfileController.h"
#include "shop/AdsController.h"
#include "ui/ModalStack.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

using Translation::GetText;

namespace {

// From 100 to 200, the text reads "+150" after 1.25 seconds. Capping the share at 1 makes the last
// text exactly the target and ends the loop, even if a frame comes late.
Routine countUp(ui::Element& amount, int from, int to) {
    constexpr double duration = 2.5; // seconds
    const double start = Scheduler::Time();
    for (double share = 0; share < 1; co_await NextFrame()) {
        share = std::min(1.0, (Scheduler::Time() - start) / duration);
        amount.text(fmt::format("+{:.0f}", std::floor(std::lerp(from, to, share))));
    }
    amount.play("grow");
}

void giveAgain(const ui::Handle& dialog, int experience) {
    // Awarded and saved before the dialog is looked at, so closing it does not cost the user his
    // points.
    UserManagerProfileController::AddManagerXPAfterMatch(
        UserManagerProfileController::ManagerPointAwardType::WonMatch);
    UserManagerProfileController::SaveAfterMatch();
    AnalyticsLogger::LogEvent(
        "rewardadvert-credits",
        {{"ClubDataID", std::to_string(Club::GetClubDataID(Game::GetCurrentUserClubID()))}});
    UI::UpdateTopBar();
    if (!dialog) return;
    ui::Element& amount = *dialog->find("Amount");
    Start(countUp(amount, experience, 2 * experience), amount.routines());
    dialog->find("Watch")->shown(false);
    dialog->find("Text")->text("");
}

} // namespace

void MatchReward::Offer(int experience) {
    const bool isMember = CustomerDataController::HasVip();
    if (!(isMember ? AdsController::HasNetwork() : AdsController::IsRewardVideoAvailable())) return;
    ui::Element& dialog = ModalController::DisplayModal("dialogs/MatchReward", GetText("won-match-reward"));
    dialog["Beside"].onClick({}); // a tap that was meant for the match report refuses nothing
    dialog["Amount"].text(fmt::format("+{}", experience));
    dialog["Text"].text(isMember ? "" : GetText("double-experience-video"));
    dialog["Continue"].text(GetText("continue")).onClick(ModalController::CloseModal);
    dialog["Watch"]
        .text(GetText("watch-video"))
        .shown(!isMember)
        .onClick([open = dialog.handle(), experience] {
            AdsController::ShowRewardVideo([open, experience] { giveAgain(open, experience); });
        });
}
