// The form of those who try the game out for its makers, and the way back for a career that they have
// repaired.
#include "core/Text.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "online/CustomerData.h"
#include "online/CustomerDataController.h"
#include "persistence/SaveGame.h"
#include "screens/start/Support.h"
#include "ui/ModalStack.h"
#include "ui/parts/SaveSlots.h"

#include <cstdlib>

using SupportDesk::ReportType;
using Translation::GetText;

namespace {

class HelpSubmitBetaBugReport {
  public:
    HelpSubmitBetaBugReport(ui::Element& dialog, std::string defaultMessage, bool isGameHealthCheckError)
        : dialog(dialog), bugReportDefaultMsg(std::move(defaultMessage)),
          isGameHealthCheckError(isGameHealthCheckError) {
        ui::Element& menu = dialog["Menu"];
        menu["BugReportBtn"].text(GetText("submit-bug")).onClick([this] {
            ShowTextEntryfield(ReportType::Bug);
        });
        menu["FeedbackReportBtn"].text(GetText("leave-feedback")).onClick([this] {
            ShowTextEntryfield(ReportType::Feedback);
        });
        menu["SaveFileReturnBtn"]
            .text(GetText("get-repaired-save"))
            .shown(CustomerDataController::GetRepairedSave())
            .onClick(ShowRepairedSave);
        dialog["Form/BugInput"].text(GetText("enter-text"));
        dialog["Form/ReturnBtn"].text(GetText("back")).shown(!isLocked()).onClick([this] {
            this->dialog["Form/BugInput"].input("");
            BackToMenuOptions();
        });
        dialog["Form/SubmitBtn"].text(GetText("confirm")).onClick([this] { SubmitBug(); });
        if (isLocked()) ModalController::Unclosable(dialog);
        BackToMenuOptions();
        if (!bugReportDefaultMsg.empty()) ShowTextEntryfield(ReportType::Bug);
    }

  private:
    ui::Element& dialog;
    const std::string bugReportDefaultMsg; // what the game knows of the fault
    const bool isGameHealthCheckError;
    ReportType currentType = ReportType::Bug;

    bool isLocked() const { return isGameHealthCheckError && SupportDesk::IsBetaEdition(); }

    void ShowTextEntryfield(ReportType type) {
        currentType = type;
        dialog["Menu"].shown(false);
        dialog["Form"].shown(true).text(
            type == ReportType::Feedback
                ? GetText("leave-feedback")
                : GetText("enter-bug-description",
                          {{"Number", std::to_string(SupportDesk::ShortestReport)}}));
    }

    void BackToMenuOptions() {
        dialog["Menu"].shown(true);
        dialog["Form"].shown(false);
    }

    void SubmitBug() {
        const std::string text = dialog["Form/BugInput"].input();
        if (IsBlank(text) || CountLetters(text) < SupportDesk::ShortestReport)
            return UI::ShowToast(GetText("enter-valid-feedback"));
        const bool tellsFault = !bugReportDefaultMsg.empty() && currentType == ReportType::Bug;
        SupportDesk::SubmitBetaReport(
            currentType, tellsFault ? bugReportDefaultMsg + " -- " + text : text, [](bool isReceived) {
                UI::ShowToast(GetText(isReceived ? "bug-report-success" : "bug-report-failure"));
            });
        if (!isGameHealthCheckError) return ModalController::CloseModal();
        dialog["Form/BugInput"].input("");
        if (!isLocked()) BackToMenuOptions();
    }
};

// Careers and challenges have slots of their own, and the file is called after its slot: "KXD_save_100".
SaveKind kindOf(const std::string& saveFile) {
    const int slot = std::atoi(saveFile.c_str() + saveFile.rfind('_') + 1);
    return slot >= SaveGame::ChallengeSaveSlots.front() ? SaveKind::Challenge : SaveKind::Career;
}

void putBack(int slot) {
    UI::ShowGenericLoading();
    SupportDesk::DownloadRepairedSaveFile(slot, [](bool isBack) {
        UI::HideGenericLoading();
        UI::ShowToast(GetText(isBack ? "repaired-save-back" : "load-game-failed"));
        UI::RefreshScreen();
    });
}

} // namespace

void ModalController::ShowSubmitBetaBugModal(const std::string& defaultErrorMessage,
                                             bool isGameHealthCheckError) {
    DisplayModal<HelpSubmitBetaBugReport>("dialogs/BetaReport", GetText("bug-report"), defaultErrorMessage,
                                          isGameHealthCheckError);
}

void ShowRepairedSave() {
    const RepairedSaveData* save = CustomerDataController::GetRepairedSave();
    if (!save) return;
    const bool isCareerRunning = SaveGame::currentSlot >= 0;
    std::string text = save->Message.empty() ? GetText("repaired-save-text") : save->Message;
    if (isCareerRunning) text += "\n\n" + GetText("leave-career-first");
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Confirm", GetText("get-repaired-save"));
    dialog["ModalText"].text(text);
    dialog["CancelBtn"].text(GetText("cancel")).onClick(ModalController::CloseModal);
    dialog["ConfirmBtn"]
        .text(GetText("download"))
        .enabled(!isCareerRunning)
        .onClick([kind = kindOf(save->SaveFileName)] {
            ModalController::ShowSaveSlotSelectForRepairedSaves(kind, putBack);
        });
}
