// What the person has to tell the makers of the game: a fault, or what he thinks of it. As nobody can receive
// it yet, it is kept in the data folder.
#include "core/Text.h"
#include "core/Translation.h"
#include "core/Version.h"
#include "online/CustomerDataController.h"
#include "online/SignIn.h"
#include "platform/Files.h"
#include "ui/ModalStack.h"
#include "ui/UI.h"

#include <nlohmann/json.hpp>

using Translation::GetText;

namespace {
constexpr int ShortestReport = 5; // letters

void keep(const char* type, const std::string& message) {
    using Json = nlohmann::ordered_json;
    const std::filesystem::path file = Files::DataFolder() / "reports.json";
    Json reports = Json::parse(Files::Read(file).value_or(""), nullptr, false);
    if (!reports.is_array()) reports = Json::array();
    reports.push_back({{"type", type},
                       {"version", GameVersion},
                       {"ManagerName", CustomerDataController::GetManagerName()},
                       {"custid", SignIn::CurrentUser().id},
                       {"message", message}});
    Files::Write(file, reports.dump(2));
}

class SubmitBetaBugReport {
  public:
    SubmitBetaBugReport(ui::Element& dialog, std::string defaultMessage)
        : dialog(dialog), defaultMessage(std::move(defaultMessage)) {
        dialog["BugReportBtn"].text(GetText("bug-report")).onClick([this] { showForm("Bug"); });
        dialog["FeedbackReportBtn"].text(GetText("leave-feedback")).onClick([this] { showForm("Feedback"); });
        dialog["Form/BugInput"].text(GetText("enter-text")).onChange([this] { allowSubmit(); });
        dialog["Form/SubmitBtn"].text(GetText("confirm")).onClick([this] { submit(); });
        dialog["Form/ReturnBtn"].text(GetText("back")).onClick([this] { showMenu(); });
        this->defaultMessage.empty() ? showMenu() : showForm("Bug");
    }

  private:
    ui::Element& dialog;
    std::string defaultMessage; // what the game itself knows of the fault
    const char* type = "Bug";

    void showMenu() {
        dialog["Form/BugInput"].input("");
        dialog["Menu"].shown(true);
        dialog["Form"].shown(false);
    }

    void showForm(const char* reportType) {
        type = reportType;
        const bool isBug = type == std::string_view("Bug");
        dialog["Form/Text"].text(
            isBug ? GetText("enter-bug-description", {{"Number", std::to_string(ShortestReport)}})
                  : GetText("leave-feedback"));
        dialog["Menu"].shown(false);
        dialog["Form"].shown(true);
        allowSubmit();
    }

    void allowSubmit() {
        dialog["Form/SubmitBtn"].enabled(CountLetters(dialog["Form/BugInput"].input()) >= ShortestReport);
    }

    void submit() {
        const std::string& typed = dialog["Form/BugInput"].input();
        keep(type, defaultMessage.empty() ? typed : defaultMessage + " -- " + typed);
        UI::ShowToast(GetText("bug-report-kept"));
        ModalController::CloseModal();
    }
};
} // namespace

void ModalController::ShowSubmitBetaBugModal(const std::string& defaultErrorMessage) {
    DisplayModal<SubmitBetaBugReport>("dialogs/SubmitBetaBugReport", GetText("submit-bug"),
                                      defaultErrorMessage);
}
