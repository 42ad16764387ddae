// Does he like the game? Who does may tell others, who doesn't may tell the makers.
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/ReviewController.h"
#include "online/ServerSettings.h"
#include "platform/Device.h"
#include "platform/Preferences.h"
#include "ui/ModalStack.h"
#include "ui/SocialMedia.h"

using Translation::GetText;

namespace {

constexpr const char* Rating = "App-Rating"; // stars, 1 to 5
constexpr int ForTheStore = 4;               // fewer lead to the makers

std::string Question() {
    return GetText("enjoying-KX", {{"Dugmoor D", Game::GameName}});
}

void rate(int stars) {
    if (ServerSettings::AlwaysAppStore() && stars < ForTheStore) {
        ModalController::CloseModal();
        return ModalController::ShowFeedbackModal();
    }
    ModalController::CloseAllModals();
    Device::OpenAddress(UI::AddressOf("store"));
    ReviewController::SetHasReviewed();
    UI::ShowToast(GetText("feedback-thank"));
}

} // namespace

void ModalController::ShowEnjoymentModal() {
    ReviewController::ResetReviewData();
    ui::Element& dialog = DisplayModal("dialogs/Enjoyment", "");
    dialog["ModalText"].text(Question());
    dialog["Yes"].text(GetText("yes")).onClick([] {
        CloseModal();
        ReviewController::SetFlagOnProfile();
    });
    dialog["No"].text(GetText("no")).onClick([] {
        CloseModal();
        ShowImproveModal();
    });
    dialog["DontShow"].text(GetText("remind-me-later")).onClick(CloseModal);
}

void ModalController::ShowImproveModal() {
    const auto write = [] {
        CloseModal();
        ShowFeedbackModal();
    };
    ShowConfirmModal(GetText("leave-feedback"), GetText("feedback-text"), GetText("continue"), write);
}

// Without the stars everybody goes to the store.
void ModalController::ShowRateAppModal() {
    ui::Element& dialog = DisplayModal("dialogs/RateApp", GetText("rate-app"));
    const bool hasStars = ServerSettings::AlwaysAppStore();
    dialog["ModalText"].text(Question());
    ui::Element& stars = dialog["Stars"].shown(hasStars).value(0);
    stars.rows(5);
    dialog["Rate"].text(GetText("rate-app")).enabled(!hasStars).onClick([] {
        rate(Preferences::GetInt(Rating, 5));
    });
    for (int star = 1; star <= 5; ++star) {
        stars.child(star - 1).onClick([&dialog, star] {
            Preferences::Set(Rating, star);
            dialog["Stars"].value(star);
            dialog["Rate"].enabled(true);
        });
    }
    dialog["RemindMe"].text(GetText("remind-me-later")).onClick(CloseAllModals);
}
