#include "online/ReleaseReward.h"

#include "core/Translation.h"
#include "online/CustomerData.h"
#include "online/CustomerDataController.h"
#include "ui/ModalStack.h"

using Translation::GetText;

void OfferReleaseReward() {
    const auto reward = CustomerDataController::GetReleaseReward();
    if (!reward) return;
    ui::Element& dialog = ModalController::DisplayModal("dialogs/ReleaseReward", GetText("early-sign-up"));
    dialog["Text"].text(GetText("preorder-reward-1"));
    dialog["Boosts"].text(std::to_string(reward->RewardBoostAmount));
    dialog["Credits"].text(std::to_string(reward->RewardCreditsAmount));
    dialog["Claim"].text(GetText("claim-reward-button")).onClick([] {
        ModalController::CloseModal();
        CustomerDataController::ClaimReleaseReward();
    });
}
