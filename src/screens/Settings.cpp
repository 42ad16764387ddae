// The settings, and the dialogs that they open: the language and the manager's name.
#include "career/Game.h"
#include "core/Languages.h"
#include "core/Money.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "online/CustomerDataController.h"
#include "persistence/SaveGame.h"
#include "platform/Files.h"
#include "platform/Preferences.h"
#include "ui/AudioController.h"
#include "ui/ModalStack.h"
#include "ui/StartUp.h"
#include "ui/UI.h"

#include <algorithm>

using Translation::GetText;

namespace {
using Language = Translation::LanguageRow;
constexpr const auto& Languages = Translation::AVAILABLE_LANGUAGES;

void showLanguages() {
    std::vector<Language> translated(Languages.begin(), Languages.end());
    std::erase_if(translated, [](const Language& each) {
        return !Files::FindResource("Translation_File_" + std::string(each.code) + ".json");
    });
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Language", GetText("language"));
    for (auto [row, language] : ui::rowsOf(dialog["Languages"], translated)) {
        row["Name"].text(language.name);
        row["Flag"].picture(std::string("COUNTRYFLAGS/flag") + language.flag);
        row.selected(language.code == Translation::Language());
        row.onClick([code = std::string(language.code)] { StartUp::ChangeLanguage(code); });
    }
}

// What is behind a switch: sounds and pictures are on with a 0, music with a 1.
struct Switch {
    const char* preference;
    const char* textKey;
    int on;
};
constexpr Switch Switches[] = {{"Music", "music", 1}, {"SFX", "sfx", 0}, {"IMAGES", "display-images", 0}};

void drawSwitch(ui::Element& dialog, const Switch& setting) {
    dialog[setting.preference]["Text"].text(GetText(setting.textKey));
    ui::Element& button = dialog[setting.preference]["Button"];
    button.selected(Preferences::GetInt(setting.preference) == setting.on).onChange([&button, setting] {
        Preferences::Set(setting.preference, button.selected() ? setting.on : 1 - setting.on);
        if (setting.preference == std::string("Music"))
            AudioController::LoadBackgroundMusic(AudioController::MENU_BACKGROUND);
    });
}

void drawSettings(ui::Element& dialog) {
    const bool inCareer = Game::GetCurrentUserClub();
    const auto language = std::ranges::find(Languages, Translation::Language(), &Language::code);
    dialog["Language"].shown(!inCareer);
    dialog["Language/Text"].text(GetText("language"));
    dialog["Language/Button"].text(language == Languages.end() ? "" : language->name).onClick(showLanguages);

    dialog["Currency/Text"].text(GetText("currency"));
    ui::Element& currency = dialog["Currency/Button"].options({"£", "€", "$"});
    currency.chosen(static_cast<int>(Helpers::GetCurrency()) - 1).onChange([&currency] {
        Helpers::SetCurrency(static_cast<Currency>(currency.chosen() + 1));
        UI::UpdateTopBar();
        UI::RefreshScreen();
    });

    for (const Switch& each : Switches) drawSwitch(dialog, each);

    dialog["ChangeName/Text"].text(GetText("change-name"));
    dialog["ChangeName/Button"]
        .text(ManagerData::GetName(0))
        .onClick(ModalController::ShowSettingsNameChangeModal);

    dialog["Save"].text(GetText("save")).shown(inCareer).onClick([&dialog] {
        dialog["Save"].enabled(false);
        SaveGame::SaveData();
    });
    dialog["Exit"].text(GetText("exit"));
    dialog["Exit"].onClick(inCareer ? ModalController::ConfirmBackToMainMenu
                                    : ModalController::ConfirmCloseApp);
}

void changeName(const std::string& name) {
    if (!CustomerDataController::IsValidName(name)) return UI::ShowToast(GetText("name-not-allowed"));
    if (name == CustomerDataController::GetManagerName()) return ModalController::CloseModal();
    CustomerDataController::ChangeManagerName(name);
    ModalController::CloseAllModals();
    UI::UpdateTopBar();
}
} // namespace

void ModalController::ShowSettingsModal() {
    drawSettings(DisplayModal("dialogs/Settings", GetText("settings")));
}

void ModalController::ShowSettingsNameChangeModal() {
    ui::Element& dialog = DisplayModal("dialogs/ChangeName", GetText("change-name"));
    std::string hint = GetText("enter-valid-name");
    std::erase_if(hint, [](char letter) { return letter == '{' || letter == '}'; });
    dialog["NameText"].text(hint);
    ui::Element& name = dialog["NameInputField"].input(CustomerDataController::GetManagerName());
    name.inputFilter([](char32_t letter) { return IsEmoji(letter) || letter == U'?' ? 0 : letter; });
    dialog["Confirm"].text(GetText("confirm")).onClick([&name] { changeName(name.input()); });
}
