// The settings, and the dialogs that they open: language, currency, the manager's name, playlist and credits.
#include "club/ManagerData.h"
#include "core/Languages.h"
#include "core/Money.h"
#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "game/AudioController.h"
#include "game/Game.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "inbox/MessageText.h"
#include "online/CustomerDataController.h"
#include "online/DataPackController.h"
#include "online/ReviewController.h"
#include "online/SignIn.h"
#include "online/SupportDesk.h"
#include "persistence/SaveGame.h"
#include "platform/Device.h"
#include "platform/Files.h"
#include "platform/Preferences.h"
#include "screens/start/Support.h"
#include "ui/ModalStack.h"
#include "ui/Playlist.h"
#include "ui/Screen.h"
#include "ui/Stage.h"
#include "ui/parts/NameField.h"

#include <algorithm>

using Translation::GetText;

namespace {
using Language = Translation::LanguageRow;
constexpr const auto& Languages = Translation::AVAILABLE_LANGUAGES;

// What is behind a switch: sounds and pictures are on with a 0, music with a 1.
struct Switch {
    const char* preference;
    const char* textKey;
    int on;
    const char* offKey = "off";
};
constexpr Switch Switches[] = {
    {"Music", "music", 1}, {"SFX", "sfx", 0}, {"IMAGES", "display-images", 0, "data-saving"}};

void drawSwitch(ui::Element& dialog, const Switch& setting) {
    dialog[setting.preference]["Text"].text(GetText(setting.textKey));
    ui::Element& button = dialog[setting.preference]["Button"];
    const auto tellState = [&button, setting] {
        button.text(GetText(button.selected() ? "on" : setting.offKey));
    };
    button.selected(Preferences::GetInt(setting.preference) == setting.on).onChange([=, &button] {
        Preferences::Set(setting.preference, button.selected() ? setting.on : 1 - setting.on);
        tellState();
        if (setting.preference == std::string("Music"))
            AudioController::LoadBackgroundMusic(AudioController::MENU_BACKGROUND);
        UI::UpdateTopBar(); // with pictures, or without
        UI::RefreshScreen();
    });
    tellState();
}

void drawGameSettings(ui::Element& dialog) {
    const bool inCareer = Game::GetCurrentUserClub();
    const auto language = std::ranges::find(Languages, Translation::Language(), &Language::code);
    dialog["Language"].shown(!inCareer);
    dialog["Language/Text"].text(GetText("language"));
    dialog["Language/Button"]
        .text(language == Languages.end() ? "" : language->name)
        .onClick(ModalController::ShowLanguageModal);

    for (const Switch& each : Switches) drawSwitch(dialog, each);

    dialog["Currency/Text"].text(GetText("currency"));
    dialog["Currency/Button"]
        .text(Helpers::GetCurrencySymbol(Helpers::GetCurrency()))
        .onClick(ModalController::ShowCurrencySelectModal);

    dialog["ChangeName/Text"].text(GetText("change-name"));
    dialog["ChangeName/Button"]
        .text(ManagerData::GetName(0))
        .onClick(ModalController::ShowSettingsNameChangeModal);

    dialog["DataPack"].shown(!inCareer);
    dialog["DataPack/Text"].text(GetText("data-packs"));
    dialog["DataPack/Button"].text(DataPackController::GetSelectedDataPackName()).onClick([] {
        ModalController::ShowDataPackModal();
    });
    dialog["InMenu"].text(GetText("language-in-menu")).shown(inCareer);
}

void drawOtherSettings(ui::Element& dialog) {
    const bool allowsAdverts = Preferences::GetString(Constants::HAS_ACCEPTED_TARGETTED_ADS) == "1";
    const auto draw = [&dialog](const char* row, const char* textKey, const char* buttonKey, auto onClick) {
        dialog[row]["Text"].text(GetText(textKey));
        dialog[row]["Button"].text(GetText(buttonKey)).onClick(onClick);
    };
    draw("SendFeedbackBtn", "leave-feedback", "write", ModalController::ShowFeedbackModal);
    draw("RateApp", "rate-app", "view", ModalController::ShowRateAppModal);
    dialog["RateApp"].shown(!ReviewController::GetHasReviewed());
    draw("MusicTracks", "playlist", "view", ModalController::ShowMusicTracksModal);
    if (SupportDesk::IsBetaEdition()) {
        draw("SubmitBug", "submit-bug", "write", [] { ModalController::ShowSubmitBetaBugModal("", false); });
        dialog["SubmitBug/Text"].text("BETA: " + GetText("submit-bug"));
    } else {
        draw("SubmitBug", "submit-bug", "write", ModalController::showSubmitBugModal);
    }
    draw("Credits", "credits-title", "view", ModalController::ShowCreditsModal);
    draw("TermsandConditions", "terms-of-use", "view", ModalController::ShowTermsOfUse);
    draw("PrivacyPolicy", "privacy-policy", "view", ModalController::ShowPrivacyPolicy);
    draw("TermsOptIn", "targeted-adverts-settings", allowsAdverts ? "opt-out-button" : "opt-in-button",
         [=] { ModalController::ChangeTermsAcceptedFromSettings(!allowsAdverts); });
}

// The account, and the games service that can vouch for the person
void drawAccount(ui::Element& page) {
    struct Row {
        const char* name;
        const char* textKey;
        const char* buttonKey;
        bool isShown;
        std::function<void()> onClick;
    };
    const bool isLinked = !SignIn::CurrentUser().player.empty();
    const auto signIn = [isLinked] {
        if (isLinked) return SignIn::AndroidLogin(false);
        ModalController::CloseAllModals();
        ModalController::ShowGenericLoginModal();
    };
    const Row rows[] = {
        {"SignIn", "google-play-sign-in", "auth-signin", !SignIn::IsSignedIn(), signIn},
        {"SignOut", "google-play-sign-out", "sign-out", SignIn::IsSignedIn(), SignIn::SignOut},
        {"Link", "google-play-link", "auth-link-account", !isLinked, [] { SignIn::AndroidLogin(true); }},
        {"Unlink", "google-play-unlink", "unlink-account", isLinked,
         SignIn::UnlinkAllProvidersCurrentAccount}};
    for (const Row& row : rows) {
        page[row.name].shown(row.isShown);
        page[row.name]["Text"].text(GetText(row.textKey));
        page[row.name]["Button"]
            .text(GetText(row.buttonKey))
            .enabled(SignIn::HasGamesService())
            .onClick(row.onClick);
    }
    page["NoService"].text(GetText("no-games-service")).shown(!SignIn::HasGamesService());
}

void drawSettings(ui::Element& dialog) {
    const bool inCareer = Game::GetCurrentUserClub();
    ui::Element& tabs = dialog["Headers"].options(
        {GetText("game-settings"), GetText("other-settings"), GetText("connectivity")});
    const auto showPage = [&dialog](int page) {
        dialog["GameSettings"].shown(page == 0);
        dialog["OtherSettings"].shown(page == 1);
        dialog["Connectivity"].shown(page == 2);
    };
    tabs.chosen(0).onChange([=, &tabs] { showPage(tabs.chosen()); });
    showPage(0);
    drawGameSettings(dialog["GameSettings"]);
    drawOtherSettings(dialog["OtherSettings"]);
    drawAccount(dialog["Connectivity"]);

    dialog["Help"].text(GetText("help")).onClick(ModalController::ShowHelpModal);
    CountReplies(dialog["Help"]);
    dialog["Save"].text(GetText("save")).shown(inCareer).onClick([&dialog] {
        dialog["Save"].enabled(false);
        SaveGame::SaveData();
    });
    dialog["Exit"]
        .text(GetText("exit"))
        .onClick(inCareer ? ModalController::ConfirmBackToMainMenu : ui::quit);
    dialog["CustomerID"].text(SignIn::CurrentUser().id);
}

void changeName(const std::string& name) {
    if (!CheckName(name)) return;
    if (name == CustomerDataController::GetManagerName()) return ModalController::CloseModal();
    CustomerDataController::ChangeManagerName(name);
    ModalController::CloseAllModals();
    UI::UpdateTopBar();
    UI::RefreshScreen();
}
} // namespace

void ModalController::ShowSettingsModal() {
    drawSettings(DisplayModal("dialogs/Settings", GetText("settings")));
}

void ModalController::ShowLanguageModal() {
    std::vector<Language> translated(Languages.begin(), Languages.end());
    std::erase_if(translated, [](const Language& each) {
        return !Files::FindResource("Translation_File_" + std::string(each.code) + ".json");
    });
    ui::Element& dialog = DisplayModal("dialogs/Language", GetText("language"));
    for (auto [row, language] : ui::rowsOf(dialog["Languages"], translated)) {
        row["Name"].text(language.name);
        row["Flag"].picture(std::string("COUNTRYFLAGS/flag") + language.flag);
        row.selected(language.code == Translation::Language());
        row.onClick([code = std::string(language.code)] { StartUp::ChangeLanguage(code); });
    }
}

void ModalController::ShowCurrencySelectModal() {
    ui::Element& dialog = DisplayModal("dialogs/Currency", GetText("currency"));
    for (auto [row, currency] : ui::rowsOf(dialog["Currencies"], CURRENCIES)) {
        row["Symbol"].text(Helpers::GetCurrencySymbol(currency));
        row.selected(currency == Helpers::GetCurrency()).onClick([currency] {
            Helpers::SetCurrency(currency);
            CloseModal();
            if (ui::Element* button = ui::stage().find("Modals/Settings/GameSettings/Currency/Button"))
                button->text(Helpers::GetCurrencySymbol(currency));
            if (!Game::GetCurrentUserClub()) return;
            MessageText::Translate();
            UI::ChangeScreen(Constants::CLUB_OVERVIEW_SCREEN);
            UI::UpdateTopBar();
        });
    }
}

void ModalController::ShowSettingsNameChangeModal() {
    ui::Element& dialog = DisplayModal("dialogs/ChangeName", GetText("change-name"));
    ui::Element& name = FillNameField(dialog);
    dialog["Confirm"].text(GetText("confirm")).onClick([&name] { changeName(TypedName(name)); });
}

void ModalController::ShowMusicTracksModal() {
    ui::Element& dialog = DisplayModal("dialogs/Playlist", GetText("playlist"));
    for (auto [row, song] : ui::rowsOf(dialog["Songs"], Playlist::songs)) {
        row["TrackName"].text(song.trackName);
        row["BandName"].text(song.bandName);
        row.enabled(!song.spotifyURL.empty()).onClick([&song] { Device::OpenAddress(song.spotifyURL); });
    }
}

void ModalController::ShowCreditsModal() {
    const std::string own = "CREDITS_" + Translation::Language() + ".md";
    std::string credits = Files::ReadResource(Files::FindResource(own) ? own : "CREDITS.md");
    std::erase(credits, '`');
    DisplayModal("dialogs/Credits", GetText("credits-title"))["Text"].text(
        credits.substr(credits.find("\n\n") + 2) // below its heading
        + "\n" + Files::ReadResource("licences/list.md"));
}
