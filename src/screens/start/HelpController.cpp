// What people often ask, with the answers, and a form for what they haven't found there.
#include "core/Text.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "screens/start/Support.h"
#include "ui/ModalStack.h"

using Translation::GetText;

namespace {

class HelpController {
  public:
    explicit HelpController(ui::Element& dialog) : dialog(dialog) {
        dialog["BugReport"].text(GetText("submit-bug")).onClick([] { ModalController::ShowBugReport(); });
        dialog["RepairedSave"]
            .text(GetText("get-repaired-save"))
            .shown(CustomerDataController::GetRepairedSave())
            .onClick(ShowRepairedSave);
        DrawSupportForm();
        LoadHelp();
        LoadFAQ();
    }

  private:
    enum class Page { Loading, Catalogue, Form };

    ui::Element& dialog;
    FAQData questions;

    void SwitchScreen(Page page) {
        dialog["Loading"].shown(page == Page::Loading);
        dialog["Questions"].shown(page == Page::Catalogue);
        dialog["Form"].shown(page == Page::Form);
        if (page == Page::Form) markCategory(-1);
    }

    void LoadFAQ() {
        SwitchScreen(Page::Loading);
        SupportDesk::LoadQuestions([this, open = dialog.handle()](const FAQData* known) {
            if (!open) return;
            if (known) questions = *known;
            DrawFAQ();
            questions.catTitle.empty() ? SwitchScreen(Page::Form) : DrawFAQCat(0);
        });
    }

    void DrawFAQ() {
        for (int category = 0; auto [row, title] : ui::rowsOf(dialog["Categories"], questions.catTitle)) {
            row["Name"].text(title);
            row.onClick([this, category] { DrawFAQCat(category); });
            ++category;
        }
    }

    void markCategory(int category) {
        ui::Element& list = dialog["Categories"];
        for (int i = 0; i < list.count(); ++i) list.child(i).selected(i == category);
    }

    void DrawFAQCat(int category) {
        markCategory(category);
        SwitchScreen(Page::Catalogue);
        dialog["Questions"].text(questions.catTitle.at(category)).play("top");
        for (auto [row, question] : ui::rowsOf(dialog["Questions/Rows"], questions.Questions(category))) {
            row["Title"].text(question.title);
            row["Answer"].text(question.answer);
            row.selected(false).onClick([&row = row] { row.selected(!row.selected()); });
        }
    }

    // --- What he asks himself

    void LoadHelp() {
        OfferConversation(
            dialog["HelpButton"].text(GetText("ask-support")).onClick([this] { SwitchScreen(Page::Form); }));
    }

    void DrawSupportForm() {
        ui::Element& form = dialog["Form"];
        form.text(GetText("support-canwehelp", {{"Number", std::to_string(SupportDesk::ShortestQuestion)}}));
        form["NameBox"].text(GetText("Squad-Name")).input(CustomerDataController::GetManagerName());
        form["MessageBox"].text(GetText("enter-text")).onChange([&form] {
            form["SendButton"].enabled(CountLetters(form["MessageBox"].input())
                                       >= SupportDesk::ShortestQuestion);
        });
        form["SendButton"].text(GetText("send")).enabled(false).onClick([this] { SendMessage(); });
    }

    void SendMessage() {
        ui::Element& form = dialog["Form"];
        form["SendButton"].enabled(false);
        UI::ShowGenericLoading();
        SupportDesk::SendQuestion(form["NameBox"].input(), form["MessageBox"].input(),
                                  [this, open = dialog.handle()](bool isReceived) {
                                      UI::ShowToast(
                                          GetText(isReceived ? "bug-report-success" : "bug-report-failure"));
                                      if (!open) return;
                                      dialog["Form/SendButton"].enabled(!isReceived);
                                      if (!isReceived) return;
                                      dialog["Form/MessageBox"].input("");
                                      LoadHelp();
                                      if (!questions.catTitle.empty()) DrawFAQCat(0);
                                  });
    }
};

} // namespace

void OfferConversation(ui::Element& button) {
    SupportDesk::LoadTicket([open = button.handle()](const TicketData* ticket) {
        if (!open || !ticket || !ticket->Exists()) return;
        open->text(GetText("support-ticket")).onClick([known = *ticket] { ShowSupportTicket(known); });
    });
}

void ShowSupport() {
    ModalController::DisplayModal<HelpController>("dialogs/Support", GetText("support"));
}
