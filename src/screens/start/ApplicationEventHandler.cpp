#include "screens/start/ApplicationEventHandler.h"

#include "game/AudioController.h"
#include "game/StartUp.h"
#include "screens/matchday/live/MatchOnStage.h"

void ApplicationEventHandler::OnPause() {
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
}
