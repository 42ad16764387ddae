#include "ui/ModalStack.h"

#include "game/UI.h"
#include "platform/Routine.h"
#include "ui/DoubleTap.h"
#include "ui/Stage.h"

#include <map>

namespace ModalController {

namespace {
ui::Element& modals() {
    return ui::stage()["Modals"];
}
std::map<const ui::Element*, std::shared_ptr<void>> states;
bool waitingForServer = false;
RoutineOwner waiting;

Routine stopWaiting(double seconds) {
    co_await Seconds(seconds);
    waitingForServer = false;
}

// What runs may belong to the dialog that closes: it goes when the frame ends.
Routine release(std::shared_ptr<void> /*state*/) {
    co_await EndOfFrame();
}

ui::Element& top() {
    return modals().child(modals().count() - 1);
}

void closeTop() {
    ui::Element& dialog = top();
    if (const auto state = states.extract(&dialog)) Start(release(state.mapped()));
    dialog.remove();
}
} // namespace

ui::Element& DisplayModal(const std::string& look, const std::string& title) {
    ui::Element& dialog = modals().add(look.substr(look.rfind('/') + 1)).look(look);
    dialog["Title"].text(title);
    dialog["Close"].onClick(CloseModal);
    dialog["Beside"].onClick(CloseModal);
    ui::takenAway();
    return dialog;
}

void Keep(const ui::Element& dialog, std::shared_ptr<void> state) {
    states[&dialog] = std::move(state);
}

void Unclosable(ui::Element& dialog) {
    dialog["Close"].shown(false);
    dialog["Beside"].onClick({});
}

void BackOut() {
    if (IsModalDisplayed() && !top()["Close"].click()) top()["Beside"].click();
}

void GoOn() {
    if (!IsModalDisplayed()) return;
    if (ui::Element* button = top().find("Continue")) button->click();
}

void CloseModal() {
    if (!IsModalDisplayed() || waitingForServer) return;
    closeTop();
    // Behind another club's profile there may have been the clubs that want him.
    if (!IsModalDisplayed() && UI::g_currentscreen == Constants::CLUB_OVERVIEW_SCREEN) AskForNewJob();
}

void CloseAllModals() {
    while (IsModalDisplayed()) closeTop();
}

bool IsModalDisplayed() {
    return modals().count() > 0;
}

void WaitForServer(double seconds) {
    waitingForServer = true;
    waiting.StopAll();
    Start(stopWaiting(seconds), waiting);
}

void ServerAnswered() {
    waitingForServer = false;
}

} // namespace ModalController
