#include "online/ReviewController.h"

#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "online/RemoteConfig.h"
#include "online/ServerRequest.h"
#include "platform/Json.h"
#include "platform/Preferences.h"

using RemoteConfig::GetRemoteConfigValue;

namespace {
constexpr const char* MatchesPlayed = "TotalMatchPlayedReview";
constexpr const char* HasReviewed = "RATE_DONT_SHOW_STATUS_1";
} // namespace

void ReviewController::IncrementMatchPlayedTotal() {
    Preferences::Set(MatchesPlayed, Preferences::GetInt(MatchesPlayed) + 1);
}
void ReviewController::ResetReviewData() {
    Preferences::Set(MatchesPlayed, 0);
}
bool ReviewController::GetHasReviewed() {
    return Preferences::GetInt(HasReviewed) == 1;
}
void ReviewController::SetHasReviewed() {
    Preferences::Set(HasReviewed, 1);
}

void ReviewController::CanShowReviewOrEnjoymentPrompt(bool wonMatch) {
    if (GetHasReviewed()) return;
    const int played = Preferences::GetInt(MatchesPlayed);
    if (json::valueOr(CustomerDataController::GetUserManagerProfile(), "ReviewFlag", false)) {
        if (!wonMatch || played < GetRemoteConfigValue("FlaggedMatchesAmount", 5)) return;
        ResetReviewData();
        return ModalController::ShowRateAppModal();
    }
    const bool isFirstSession = Preferences::GetInt(Constants::PREFS_SESSIONS) < 2;
    const int enough = isFirstSession ? GetRemoteConfigValue("NoFlagFirstSessionMatchesAmount", 8)
                                      : GetRemoteConfigValue("NoFlagNotFirstSessionMatchesAmount", 6);
    if (played >= enough) ModalController::ShowEnjoymentModal();
}

void ReviewController::SetFlagOnProfile() {
    CustomerDataController::GetUserManagerProfile()["ReviewFlag"] = "true";
    CustomerDataController::SaveUserManagerProfile();
}

void ReviewController::SendUpFeedback(const std::string& text) {
    UI::ShowGenericLoading();
    ServerRequest::Post("SubmitFeedback", {{"message", text}}, [](const ServerRequest::Json& reply) {
        const bool isHeard = ServerRequest::Succeeded(reply);
        if (isHeard) ModalController::CloseAllModals();
        UI::ShowToast(Translation::GetText(isHeard ? "feedback-thank" : "error-server"));
    });
}
