// The dialogs that any subject uses without a template of its own.
#include "game/ModalController.h"

#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "online/SupportDesk.h"
#include "ui/ModalStack.h"

namespace ModalController {

void ShowConfirmModal(const std::string& title, const std::string& text, std::function<void()> onConfirm) {
    ShowConfirmModal(title, text, "", std::move(onConfirm));
}

void ShowConfirmModal(const std::string& title, const std::string& text, const std::string& confirmButton,
                      std::function<void()> onConfirm, const std::string& cancelButton,
                      std::function<void()> onCancel) {
    ui::Element& dialog = DisplayModal("dialogs/Confirm", title);
    dialog["ModalText"].text(text);
    dialog["ConfirmBtn"]
        .text(confirmButton.empty() ? Translation::GetText("confirm") : confirmButton)
        .onClick(std::move(onConfirm));
    dialog["CancelBtn"]
        .text(cancelButton.empty() ? Translation::GetText("cancel") : cancelButton)
        .onClick(std::move(onCancel));
}

void AskForCredits(const std::string& whatFor, int credits, const std::string& confirmButton,
                   std::function<void()> buy, const std::string& later) {
    const std::string price =
        Translation::GetText("price-in-credits", {{"Number", Util::NumberFormatter(credits)}});
    ShowConfirmModal(whatFor, later.empty() ? price : price + "\n" + later, confirmButton,
                     [buy = std::move(buy)] {
                         const auto confirmed = buy; // the dialog takes its own with it
                         CloseModal();
                         confirmed();
                     });
}

void ShowOnlyConfirmModal(const std::string& title, const std::string& text, const std::string& confirmButton,
                          std::function<void()> onConfirm) {
    ui::Element& dialog = DisplayModal("dialogs/Confirm", title);
    Unclosable(dialog);
    dialog["ModalText"].text(text);
    dialog["CancelBtn"].shown(false);
    dialog["ConfirmBtn"].text(confirmButton).onClick(std::move(onConfirm));
}

void ShowGameStopperModal(const std::string& fault) {
    const bool isTest = SupportDesk::IsBetaEdition();
    ShowOnlyConfirmModal(
        isTest ? "Error Detected!" : Translation::GetText("error"),
        isTest ? std::string("Thank you for testing ") + Game::GameName
                     + ".\n\n"
                       "An error was detected in your saved game.\n\n"
                       "Could you spare a minute to send us a bug report describing what you were just doing?"
               : Translation::GetText("error-msg"),
        Translation::GetText("confirm"), [fault] {
            CloseModal();
            ShowSubmitBetaBugModal(fault, true);
        });
}

void ShowTextModal(const std::string& title, const std::string& text) {
    DisplayModal("dialogs/Notification", title)["ModalText"].text(text);
}

} // namespace ModalController
