// What somebody is asked who plays for the first time: whether adverts may match his interests, then who he
// is.
#include "core/DateText.h"
#include "core/Phrases.h"
#include "core/PreferenceKeys.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "online/DailyLogin.h"
#include "online/DataPackController.h"
#include "platform/Device.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "profile/UserManagerProfileController.h"
#include "ui/ModalStack.h"
#include "ui/SocialMedia.h"
#include "ui/Stage.h"
#include "ui/parts/NameField.h"

#include <nlohmann/json.hpp>

using Translation::GetText;

namespace {

void rememberConsent(bool accepted) {
    CustomerDataController::GetUserManagerProfile()["HasAcceptedTargetedAds"] = accepted ? "true" : "false";
    Preferences::Set(Constants::HAS_ACCEPTED_TARGETTED_ADS, accepted ? "1" : "0");
}

struct Kind {
    const char* name; // of its card and its picture
    ManagerType type;
    const char* textKey;
    const char* event;
};
constexpr Kind Kinds[] = {
    {"suit", ManagerType::SuitManager, "mantype-suit", "managerType_Suit"},
    {"tactical", ManagerType::TacticalManager, "mantype-tact", "managerType_Tactical"},
    {"training", ManagerType::TrainingManager, "mantype-train", "managerType_Training"},
};

// As soon as nothing else lies over the menu
Routine offerReleaseReward() {
    co_await Until([] { return !ModalController::IsModalDisplayed(); });
    const bool isInMenu = UI::g_currentscreen == Constants::SPLASH_SCREEN;
    if (isInMenu && DailyLogin::IsReleaseRewardDue()) ModalController::ShowReleaseRewardModal();
}

// Name and age first, then what kind of manager he is.
class UserProfileCreateModal {
  public:
    explicit UserProfileCreateModal(ui::Element& dialog) : dialog(dialog) {
        ModalController::Unclosable(dialog);
        FillNameField(dialog);
        dialog["DoBText"].text(GetText("date-of-birth"));
        drawDateOfBirth();
        dialog["Confirm"].text(GetText("confirm")).onClick([this] {
            if (CheckName(TypedName(this->dialog["NameInputField"]))) showKinds();
        });
        dialog["Details"].shown(true);
        dialog["Managers"].shown(false);
    }

  private:
    static constexpr int LastYear = 2020, FirstYear = 1900, UsualYear = 2000;
    ui::Element& dialog;
    ui::Element& month = dialog["DOBDropDown/Month"];
    ui::Element& year = dialog["DOBDropDown/Year"];

    void drawDateOfBirth() {
        std::vector<std::string> months, years;
        for (int i = 1; i <= 12; ++i) months.push_back(UpperFirst(Helpers::GetFullMonthName(i)));
        for (int i = LastYear; i >= FirstYear; --i) years.push_back(std::to_string(i));
        const auto fill = [](ui::Element& list, std::vector<std::string> options, const char* preference,
                             int usual) {
            list.options(std::move(options)).chosen(Preferences::GetInt(preference, usual));
            list.onChange([&list, preference] { Preferences::Set(preference, list.chosen()); });
        };
        fill(month, std::move(months), Constants::PREFS_DOB_MONTH, 0);
        fill(year, std::move(years), Constants::PREFS_DOB_YEAR, LastYear - UsualYear);
    }

    bool isOver18() const {
        constexpr int days = 6574;
        const DateTime born(LastYear - year.chosen(), month.chosen() + 1, 1);
        return (CustomerDataController::ServerTime().date() - born).days() > days;
    }

    void showKinds() {
        dialog["Title"].text(GetText("pick-manager-type"));
        dialog["Details"].shown(false);
        dialog["Managers"].shown(true).chosen(-1);
        dialog["Back"].text(GetText("back")).onClick([this] { stepBack(); });
        for (const Kind& kind : Kinds) {
            ui::Element& card = dialog["Managers"][kind.name];
            card["ScreenTitle"].text(GetText(kind.textKey));
            card["ManagerOverview"].text(GetText(std::string(kind.textKey) + "-desc"));
            card["ManagerBenefits"].text(UserManagerProfileController::DescribeBaseTrait(kind.type));
            card["Select"].text(GetText("select")).onClick([this, &kind] { choose(kind); });
            card["Figure"].onClick([this, index = static_cast<int>(&kind - Kinds)] { approach(index); });
        }
    }

    // The office shows him from close by, with what he is about.
    void approach(int index) {
        dialog["Managers"].chosen(index);
        dialog["Beside"].onClick([this] { stepBack(); });
    }

    void stepBack() {
        const int index = dialog["Managers"].chosen();
        if (index < 0) return; // tapped twice
        dialog["Managers"].chosen(-1);
        for (const Kind& kind : Kinds) dialog["Managers"][kind.name]["Figure"].enabled(true);
        RoutineOwner& resting = dialog["Managers"].routines(); // whom he has just talked to
        resting.StopAll();
        Start(rest(dialog["Managers"][Kinds[index].name]["Figure"]), resting);
        dialog["Beside"].onClick({});
    }

    // He goes back to what he did; the others can be asked at once.
    static Routine rest(ui::Element& figure) {
        figure.enabled(false);
        co_await Seconds(3);
        figure.enabled(true);
    }

    void choose(const Kind& kind) {
        UserManagerProfileController::SetNewUserProfile(TypedName(dialog["NameInputField"]), kind.type,
                                                        isOver18());
        AnalyticsLogger::LogEvent("startPickManagerType", {{"managerType", kind.event}});
        ModalController::CloseModal();
        UI::RefreshScreen();
        Start(offerReleaseReward());
        if (DataPackController::ShouldForceDataPackSelection()) ModalController::ShowDataPackModal(false);
    }
};

// The makers' page says it, if they have one; else the game itself.
void showPage(const char* page, const std::string& textKey) {
    if (Device::OpenAddress(UI::AddressOf(page))) return;
    ModalController::ShowTextModal(GetText(textKey), GetText(textKey + "-text"));
}

void answerTerms(bool accepted) {
    ModalController::CloseModal();
    rememberConsent(accepted);
    if (UserManagerProfileController::NeedsProfile()) ModalController::ShowUsernameChangeModal();
}

} // namespace

void ModalController::ShowTermsModal() {
    ui::Element& dialog = DisplayModal("dialogs/Terms", GetText("targeted-adverts-personalise-heading"));
    Unclosable(dialog);
    dialog["TermsText"].text(Translation::Sentences({GetText("targeted-adverts-personalise-sentence1"),
                                                     GetText("targeted-adverts-personalise-sentence2"),
                                                     GetText("targeted-adverts-personalise-sentence3")}));
    dialog["Confirm"].text(GetText("targeted-adverts-agree-button")).onClick([] { answerTerms(true); });
    dialog["decline"].text(GetText("targeted-adverts-non-relevant")).onClick([] { answerTerms(false); });
    dialog["Privacy"].text(GetText("privacy-policy")).onClick(ShowPrivacyPolicy);
    dialog["Terms"].text(GetText("terms-of-use")).onClick(ShowTermsOfUse);
}

void ModalController::ShowUsernameChangeModal() {
    DisplayModal<UserProfileCreateModal>("dialogs/Username", GetText("enter-manager-details"));
}

// From the settings: to switch it off asks first.
void ModalController::ChangeTermsAcceptedFromSettings(bool accepted) {
    const auto change = [accepted] {
        rememberConsent(accepted);
        CustomerDataController::SaveUserManagerProfile();
        CloseAllModals();
        ShowSettingsModal();
        ui::stage()["Modals/Settings/Headers"].choose(1); // where he was
    };
    if (accepted) return change();
    ShowConfirmModal(GetText("targeted-adverts-settings"), GetText("targeted-adverts-confirm-sentence"),
                     change);
}

void ModalController::ShowPrivacyPolicy() {
    showPage("privacy", "privacy-policy");
}
void ModalController::ShowTermsOfUse() {
    showPage("terms", "terms-of-use");
}
