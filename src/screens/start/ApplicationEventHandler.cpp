#include "screens/start/ApplicationEventHandler.h"

#include "game/AudioController.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "online/ServerRequest.h"
#include "platform/Routine.h"
#include "profile/UserManagerProfileController.h"
#include "screens/matchday/live/MatchOnStage.h"

namespace {

double leftAt = 0; // seconds

// He may have played on another device meanwhile, and bought what he wants to spend here.
Routine hearOfOtherDevices() {
    using namespace CustomerDataController;
    constexpr double moment = 10; // seconds
    co_await NextFrame();         // which knows how long he was away
    if (Scheduler::Time() - leftAt < moment || UserManagerProfileController::NeedsProfile()) co_return;
    ServerRequest::Ask("RetrieveUserData", [before = GetUserManagerProfile()](const auto& reply) {
        const bool hasActed = GetUserManagerProfile() != before; // and that is saved
        if (hasActed || !ServerRequest::Succeeded(reply)) return;
        UpdateCustomerData(reply);
        if (UI::IsTopBarShown()) UI::UpdateTopBar();
    });
}

} // namespace

void ApplicationEventHandler::OnPause() {
    leftAt = Scheduler::Time();
    MatchOnStage::Rest(true);
    AudioController::Rest(true);
}

void ApplicationEventHandler::OnPutAway() {
    OnPause();
    StartUp::KeepWhatWasPlayed();
}

void ApplicationEventHandler::OnResume() {
    AudioController::Rest(false);
    MatchOnStage::Rest(false);
    Start(hearOfOtherDevices());
}
