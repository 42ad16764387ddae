#include "ui/StartUp.h"

#include "career/Game.h"
#include "core/Balance.h"
#include "core/Languages.h"
#include "core/Money.h"
#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "data/DataPackParser.h"
#include "data/StaticDataParser.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "online/NewsFeedController.h"
#include "online/RemoteConfig.h"
#include "online/RuntimeErrorHandler.h"
#include "online/ServerRequest.h"
#include "online/ServerSettings.h"
#include "online/SignIn.h"
#include "persistence/SQLiteService.h"
#include "persistence/SaveGame.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Preferences.h"
#include "profile/UserManagerProfileController.h"
#include "ui/AudioController.h"
#include "ui/ImageController.h"
#include "ui/LoadingPanel.h"
#include "ui/ModalStack.h"
#include "ui/SideMenu.h"
#include "ui/Stage.h"
#include "ui/UI.h"
#include "world/Economy.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <memory>
#include <thread>

namespace StartUp {

namespace {
constexpr double LogoSeconds = 1.6;

ui::Element& splash() {
    return ui::stage()["Splash"];
}

// An error of the running game reaches the person, or the server once it takes reports.
RuntimeErrorHandler& errorHandler() {
    static RuntimeErrorHandler handler({
        .settings = CustomerDataController::GetErrorSettings,
        .showSubmitBugModal = ModalController::ShowSubmitBetaBugModal,
        .sendSilently = [](const std::string&) { AnalyticsLogger::LogEvent("error"); },
    });
    return handler;
}

// A session begins with the game, and again whenever the person comes back to the menu.
Routine loadWorld() {
    errorHandler().ShowErrorModalOnLoadIfRequired();
    Preferences::Set(Constants::PREFS_SESSIONS, Preferences::GetInt(Constants::PREFS_SESSIONS) + 1);
    co_await ToWorker();
    LoadWorld();
    co_await ToMain();
    ImageController::SetupImageCacheDirectories(DataPackController::DefaultPackID);
}

// Whoever has no name yet is asked for it, once the menu stands.
Routine greetNewManager() {
    co_await Seconds(0.5);
    co_await Until([] {
        return UI::g_currentscreen == Constants::SPLASH_SCREEN && !LoadingPanel::Showing()
               && !ModalController::IsModalDisplayed();
    });
    if (UserManagerProfileController::NeedsProfile()) ModalController::ShowTermsModal();
}

void fetchNews(std::function<void()> whenThere) {
    NewsFeedController::GetNewsFeedData([whenThere = std::move(whenThere)](bool success) {
        success ? whenThere() : ServerRequest::ShowRetryError([whenThere] { fetchNews(whenThere); });
    });
}

// What the server has set, who the person is, his account, and the news
void goOnline(std::function<void()> whenOnline) {
    const auto fetchAccount = [whenOnline] {
        CustomerDataController::GetCustomerData([whenOnline] { fetchNews(whenOnline); });
    };
    RemoteConfig::Fetch([fetchAccount](bool) { SignIn::Begin(fetchAccount); });
}

// Without the world there is no game.
void tellThatFilesAreDamaged() {
    ui::Element& dialog = ModalController::DisplayModal("dialogs/Confirm", Translation::GetText("error"));
    ModalController::Unclosable(dialog);
    dialog["ModalText"].text(Translation::GetText("game-files-damaged"));
    dialog["CancelBtn"].shown(false);
    dialog["ConfirmBtn"].text(Translation::GetText("exit")).onClick(ui::quit);
}

Routine showLogo() {
    const double start = Scheduler::Time();
    const auto skipped = std::make_shared<bool>(false), isOnline = std::make_shared<bool>(false);
    splash().onClick([skipped] { *skipped = true; });
    co_await NextFrame(); // the logo stands before the work begins
    goOnline([isOnline] { *isOnline = true; });
    const bool isWorldThere = co_await loadWorld();
    if (!isWorldThere) co_return tellThatFilesAreDamaged();
    for (double share = 0; !*isOnline || (share < 1 && !*skipped);) {
        share = std::min((Scheduler::Time() - start) / LogoSeconds, *isOnline ? 1 : 0.5);
        splash()["LoadingBar"].value(share).text(fmt::format("{:.0f}%", 100 * share));
        co_await NextFrame();
    }
    UI::ChangeScreen(Constants::SPLASH_SCREEN);
    splash().onClick({}).shown(false);
    AudioController::LoadBackgroundMusic(AudioController::MENU_BACKGROUND);
    ServerSettings::TellAboutMaintenance();
    Start(greetNewManager());
}

void enterOffice() {
    UI::ClearStack();
    UI::DrawInGameUI();
    LoadingPanel::Hide();
}

void closeCareer() {
    UI::HideInGameUI();
    UI::ClearScreens();
    UI::ClearStack();
    ui::stage()["ClubColours"].colour(std::nullopt);
    SaveGame::currentSlot = -1;
    Game::ChallengeMode = false;
}

Routine returnToMenu() {
    closeCareer();
    const bool isWorldThere = co_await loadWorld();
    if (!isWorldThere) co_return tellThatFilesAreDamaged();
    UI::ChangeScreen(Constants::SPLASH_SCREEN);
    RemoteConfig::Fetch([](bool changed) {
        const bool isStillInMenu = UI::g_currentscreen == Constants::SPLASH_SCREEN;
        if (changed && isStillInMenu) UI::RefreshScreen(); // a career that has begun may be on the worker
    });
}

Routine leaveCareer() {
    LoadingPanel::ShowText(Translation::GetText("loading"));
    LoadingPanel::Show();
    co_await NextFrame();
    co_await returnToMenu();
    LoadingPanel::Hide();
}

Routine restart() {
    co_await Until([] { return !LoadingPanel::IsCareerAtWork(); });
    if (Game::GetCurrentUserClub()) SaveGame::SaveData();
    ModalController::CloseAllModals();
    closeCareer();
    splash().shown(true);
    co_await showLogo();
}

// Nothing stays of a career that couldn't begin or be loaded.
Routine giveUpCareer(const char* titleKey, const char* reasonKey) {
    co_await returnToMenu();
    LoadingPanel::Hide();
    ModalController::ShowTextModal(Translation::GetText(titleKey), Translation::GetText(reasonKey));
}

// Some careers have lost it.
void CheckForTicketPriceError() {
    ManagedClub& club = Game::CurrentManagedClub();
    if (club.TicketPrice > 1) return;
    club.leagueEconomy = LeagueEconomy(club.ClubID);
    club.TicketPrice = Economy::CalcClubTicketPrice(club.ClubID, true);
}

Routine openLoadedCareer() {
    CheckForTicketPriceError();
    Game::instance->ManagedClubProfile.BeginSeasonIfDue();     // he left while the last one was summed up
    const bool isPastMissing = SQLiteService::IsPastMissing(); // before a screen asks for it
    enterOffice();
    if (isPastMissing)
        ModalController::ShowTextModal(Translation::GetText("past-missing"),
                                       Translation::GetText("past-missing-text"));
    if (Game::CurrentManagedClub().sacked) ModalController::ShowSackedModal();
    co_return;
}

Routine loadCareer(int slot) {
    LoadingPanel::ShowProgress("loading-save-game", 0);
    co_await NextFrame();
    Game::ChallengeMode = slot >= SaveGame::ChallengeSaveSlots.front();
    co_await SaveGame::LoadData(slot);
    if (SaveGame::LoadGameFailureError.empty()) {
        const bool isOpen = co_await openLoadedCareer();
        if (isOpen) co_return;
    }
    Debug::LogError("Load Game Failed: " + SaveGame::LoadGameFailureError);
    co_await giveUpCareer("load-game-failed", SaveGame::SaveIsTooNew ? "save-too-new" : "save-damaged-text");
}
} // namespace

void LoadWorld() {
    Game::instance = std::make_unique<Game>();
    StaticDataParser::PopulateStaticData();
    Game::instance->g_ManagerData[0].Rating = 1; // the user
    DataPackController::ApplyDefaultDataPack();
}

void Begin() {
    Debug::WriteTo(Files::DataFolder() / "outputlog.txt");
    Balance::InitConfigData();
    AnalyticsLogger::Begin();
    Culture::FollowDevice();
    Translation::UseLanguage(Translation::GetSavedLanguage());
    Helpers::RestoreCurrency();
    if (!Preferences::Has("FirstTimeRunning")) {
        Preferences::Set("FirstTimeRunning", 1);
        Preferences::Set("Music", 1);
    }
    splash().look("frame/Splash").shown(true); // below everything: dialogs may ask for the server
    UI::SetupUI();
    Debug::OnError([](Debug::Level, const std::string& error) { errorHandler().LogCallback(error); });
    ui::onTap(AudioController::PlayButtonOnclick);
    AnalyticsLogger::LogEvent("Language_"
                              + std::string(Helpers::GetLanguageNameFromLocale(Translation::Language())));
    SaveGame::ProcessSaveRecovery();
    Start(showLogo());
}

Routine StartCareer(short clubID, int seed) {
    LoadingPanel::ShowProgress("loading-schedule-data", 0.05);
    co_await NextFrame();
    const bool hasBegun = co_await Game::instance->Init(clubID, seed);
    if (!hasBegun) {
        co_await giveUpCareer("error", "career-not-begun");
        co_return;
    }
    enterOffice();
    Preferences::Set("Auto-Save", 1);
}

void ChangeLanguage(const std::string& code) {
    Preferences::Set(Constants::PREF_LANG, code);
    Translation::UseLanguage(code);
    AnalyticsLogger::LogEvent(
        "languageSettings",
        {{"gameLanguage", "gameLanguage_" + std::string(Helpers::GetLanguageNameFromLocale(code))}});
    SideMenu::Setup();
    ExitGame(); // names of countries and leagues are words, too
}

void LoadCareer(int slot) {
    if (ServerSettings::IsLoadingSavesBlocked())
        return UI::ShowToast(Translation::GetText("loading-careers-closed"));
    ModalController::CloseAllModals();
    Start(loadCareer(slot));
}

void ExitGame() {
    ModalController::CloseAllModals();
    Start(leaveCareer());
}

void Restart() {
    Start(restart());
}

void End() {
    constexpr int patience = 40'000; // milliseconds: longer than any request to the server
    for (int i = 0; i < patience && LoadingPanel::Showing(); ++i) {
        Scheduler::RunFrame(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    if (Game::GetCurrentUserClub() && !LoadingPanel::Showing()) SaveGame::SaveDataReturnResult();
}

} // namespace StartUp

using Translation::GetText;

// Whoever can't save is told so, and may still leave.
void ModalController::ConfirmBackToMainMenu() {
    ui::Element& dialog = DisplayModal("dialogs/Confirm", GetText("exit"));
    dialog["ModalText"].text(GetText("save-before-quit"));
    dialog["CancelBtn"].text(GetText("exit-without-saving")).onClick(StartUp::ExitGame);
    dialog["ConfirmBtn"].text(GetText("save-and-exit")).onClick([] {
        if (SaveGame::SaveDataReturnResult()) StartUp::ExitGame();
    });
}
void ModalController::ConfirmCloseApp() {
    ShowConfirmModal(GetText("exit"), GetText("are-you-sure"), ui::quit);
}
