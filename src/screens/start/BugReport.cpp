// The dialogs in which the person tells of a fault, or what he thinks of the game, and reads the answer.
#include "core/DateText.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "core/UnixTime.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "online/ReviewController.h"
#include "online/SupportDesk.h"
#include "screens/start/Support.h"
#include "ui/ModalStack.h"
#include "ui/Stage.h"

using Translation::GetText;

namespace {
using OnConfirm = std::function<void(const std::string& text)>;

ui::Element& showForm(const char* titleKey, const std::string& question, const char* confirmKey,
                      OnConfirm onConfirm) {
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

bool isLongEnough(const std::string& text) {
    const bool isValid = !IsBlank(text) && CountLetters(text) >= SupportDesk::ShortestReport;
    if (!isValid) UI::ShowToast(GetText("enter-valid-feedback"));
    return isValid;
}

void tell(bool isReceived) {
    UI::ShowToast(GetText(isReceived ? "bug-report-success" : "bug-report-failure"));
    ui::Element* button = ui::stage().find("Modals/Support/HelpButton");
    if (isReceived && button) OfferConversation(*button);
}

void submitBug(const std::string& typed, const std::string& known) {
    if (!isLongEnough(typed)) return;
    ModalController::CloseModal();
    SupportDesk::SubmitBug(known.empty() ? typed : known + " -- " + typed, tell);
}

std::string askForBug() {
    return GetText("enter-bug-description", {{"Number", std::to_string(SupportDesk::ShortestReport)}});
}

class SupportTicketModal {
  public:
    SupportTicketModal(ui::Element& dialog, TicketData ticket) : dialog(dialog), ticket(std::move(ticket)) {
        dialog["Reply"].text(GetText("enter-text")).onChange([&dialog] {
            dialog["Send"].enabled(CountLetters(dialog["Reply"].input()) >= SupportDesk::ShortestReply);
        });
        dialog["Send"].text(GetText("send")).enabled(false).onClick([this] { send(); });
        dialog["NewReport"].text(GetText("submit-bug")).onClick([] {
            ModalController::CloseModal();
            ModalController::ShowBugReport();
        });
        draw();
        load(); // something may have been said since
    }

  private:
    ui::Element& dialog;
    TicketData ticket;

    void draw() {
        const bool isClosed = ticket.Status == TicketData::Closed;
        for (auto [row, message] : ui::rowsOf(dialog["Conversation"], ticket.Comments)) {
            const DateTime when = LocalTime(message.CommentDate);
            row.selected(message.UserComment);
            row["Name"].text(message.UserComment ? CustomerDataController::GetManagerName()
                                                 : GetText("support"));
            row["DateTime"].text(Helpers::FormatShortDateForVersion(when) + " "
                                 + Helpers::FormatTimeOnly(when));
            row["Text"].text(message.Comment);
        }
        dialog["Conversation"].chosen(static_cast<int>(ticket.Comments.size()) - 1);
        dialog["Closed"].text(GetText("ticket-closed")).shown(isClosed);
        dialog["NewReport"].shown(isClosed);
        dialog["Reply"].shown(!isClosed);
        dialog["Send"].shown(!isClosed);
    }

    void send() {
        const std::string text = dialog["Reply"].input();
        UI::ShowGenericLoading();
        SupportDesk::SendReply(ticket, text, [this, open = dialog.handle()](bool isReceived) {
            if (!isReceived) tell(false);
            if (!open || !isReceived) return;
            dialog["Reply"].input("");
            dialog["Send"].enabled(false);
            load();
        });
    }

    void load() {
        SupportDesk::LoadTicket([this, open = dialog.handle()](const TicketData* loaded) {
            if (!open || !loaded) return;
            ticket = *loaded;
            draw();
        });
    }
};
} // namespace

void CountReplies(ui::Element& button) {
    const int unread = CustomerDataController::GetNumUnreadSupportMsgs();
    button["Unread"].text(unread > 0 ? std::to_string(unread) : "");
}

// The buttons that have led here still count the new answers.
static void markRead() {
    CustomerDataController::SupportMessagesWereRead();
    for (const char* path : {"SideBar/settingsBtn", "Screens/MainMenu/SettingsBtn", "Modals/Settings/Help",
                             "Modals/Help/Support"}) {
        if (ui::Element* button = ui::stage().find(path)) CountReplies(*button);
    }
}

void ModalController::ShowAutomatedErrorModal(OnConfirm onConfirm, std::function<void()> onCancel) {
    ui::Element& dialog = showForm("error", GetText("error-msg"), "confirm", std::move(onConfirm));
    dialog["Close"].shown(false);
    dialog["CancelBtn"].onClick(std::move(onCancel));
}

void ModalController::showSubmitBugModal() {
    ShowBugReport();
}
void ModalController::ShowBugReport(const std::string& about) {
    showForm("bug-report", askForBug(), "submit",
             [about](const std::string& text) { submitBug(text, about); });
}

void ShowSupportTicket(const TicketData& ticket) {
    markRead();
    ModalController::DisplayModal<SupportTicketModal>("dialogs/SupportTicket", GetText("support"), ticket);
}

void ModalController::ShowFeedbackModal() {
    ReviewController::ResetReviewData();
    showForm("leave-feedback", GetText("feedback-text"), "submit",
             [](const std::string& text) {
                 if (isLongEnough(text)) ReviewController::SendUpFeedback(text);
             })["ErrorDescription"]
        .inputFilter([](char32_t letter) { return IsEmoji(letter) ? 0 : letter; });
}
