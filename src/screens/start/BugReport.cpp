// The dialogs in which the person tells of a fault, or what he thinks of the game.
#include "core/Text.h"
#include "core/Translation.h"
#include "online/Reports.h"
#include "ui/ModalStack.h"
#include "ui/UI.h"

using Translation::GetText;

namespace {
using Write = std::function<void(const std::string& text)>;

ui::Element& showForm(const char* titleKey, const std::string& question, const char* confirmKey,
                      Write onConfirm) {
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Report", GetText(titleKey));
    dialog["ModalText"].text(question);
    dialog["ErrorDescription"].text(GetText("enter-text"));
    dialog["ConfirmBtn"].text(GetText(confirmKey)).onClick([&dialog, onConfirm = std::move(onConfirm)] {
        const std::string text = dialog["ErrorDescription"].input(); // the dialog may close
        onConfirm(text);
    });
    dialog["CancelBtn"].text(GetText("cancel")).onClick(ModalController::CloseModal);
    return dialog;
}

constexpr int ShortestReport = 5; // letters

void keep(Reports::Type type, const std::string& typed, const std::string& known = "") {
    if (IsBlank(typed) || CountLetters(typed) < ShortestReport)
        return UI::ShowToast(GetText("enter-valid-feedback"));
    Reports::Keep(type, known.empty() ? typed : known + " -- " + typed);
    ModalController::CloseModal();
    UI::ShowToast(GetText("bug-report-kept"));
}

std::string askForBug() {
    return GetText("enter-bug-description", {{"Number", std::to_string(ShortestReport)}});
}
} // namespace

void ModalController::ShowAutomatedErrorModal(Write onConfirm, std::function<void()> onCancel) {
    ui::Element& dialog = showForm("error", GetText("error-msg"), "confirm", std::move(onConfirm));
    dialog["Close"].shown(false);
    dialog["CancelBtn"].onClick(std::move(onCancel));
}

void ModalController::ShowSubmitBetaBugModal(const std::string& defaultErrorMessage) {
    showForm("submit-bug", askForBug(), "confirm", [defaultErrorMessage](const std::string& text) {
        keep(Reports::Type::Bug, text, defaultErrorMessage);
    });
}

void ModalController::showSubmitBugModal() {
    showForm("bug-report", askForBug(), "confirm",
             [](const std::string& text) { keep(Reports::Type::Bug, text); });
}

void ModalController::ShowFeedbackModal() {
    showForm("leave-feedback", GetText("feedback-text"), "submit",
             [](const std::string& text) { keep(Reports::Type::Feedback, text); })["ErrorDescription"]
        .inputFilter([](char32_t letter) { return IsEmoji(letter) ? 0 : letter; });
}
