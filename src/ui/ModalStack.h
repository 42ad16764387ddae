// How dialogs are made: one is an element on a stack, filled and wired by whoever opens it.
//
//     ui::Element& dialog = ModalController::DisplayModal("dialogs/Confirm", title);
//     dialog["Text"].text(question);
//     dialog["Confirm"].onClick([] { ModalController::CloseModal(); });
//
// A dialog with a state of its own is a class whose constructor takes the element. It outlives it by a frame:
// what it starts belongs to the element.
//
//     ModalController::DisplayModal<SettingsModal>("dialogs/Settings", title);
//     Start(countUp(), dialog.routines());
#pragma once

#include "game/ModalController.h"
#include "ui/Element.h"

#include <memory>
#include <string>
#include <utility>

namespace ModalController {

// Opens a dialog on top of the others. Its "Close" button, a tap beside it and the back key close it.
ui::Element& DisplayModal(const std::string& look, const std::string& title);
void Keep(const ui::Element& dialog, std::shared_ptr<void> state); // until the dialog has closed

void Unclosable(ui::Element& dialog); // only its own buttons lead on
void BackOut(); // the back key: as a tap on the top dialog's "Close" or, without one, beside it
void GoOn();    // the key for Continue: as a tap on its "Continue", if it has one

template <class Modal, class... Arguments>
Modal& DisplayModal(const std::string& look, const std::string& title, Arguments&&... arguments) {
    ui::Element& dialog = DisplayModal(look, title);
    const auto modal = std::make_shared<Modal>(dialog, std::forward<Arguments>(arguments)...);
    Keep(dialog, modal);
    return *modal;
}

// Keeps every dialog open while an answer from the server is on its way, but no longer than this.
void WaitForServer(double seconds);
void ServerAnswered();

} // namespace ModalController
