#include "ui/StartUp.h"

#include "career/Game.h"
#include "core/Languages.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "data/DataPackParser.h"
#include "data/StaticDataParser.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "online/RuntimeErrorHandler.h"
#include "online/ServerSettings.h"
#include "persistence/SaveGame.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "platform/Preferences.h"
#include "profile/UserManagerProfileController.h"
#include "ui/AudioController.h"
#include "ui/LoadingPanel.h"
#include "ui/ModalController.h"
#include "ui/SideMenu.h"
#include "ui/Stage.h"
#include "ui/UI.h"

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

Routine loadWorld() {
    errorHandler().ShowErrorModalOnLoadIfRequired();
    co_await ToWorker();
    LoadWorld();
    co_await ToMain();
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

Routine showLogo() {
    const double start = Scheduler::Time();
    bool skipped = false;
    splash().onClick([&skipped] { skipped = true; });
    co_await NextFrame(); // the logo stands before the work begins
    bool hasAccount = false;
    CustomerDataController::GetCustomerData([&hasAccount] { hasAccount = true; });
    co_await loadWorld();
    co_await Until([&] { return hasAccount && (skipped || Scheduler::Time() - start > LogoSeconds); });
    UI::ChangeScreen(Constants::SPLASH_SCREEN);
    splash().onClick({}).shown(false);
    AudioController::LoadBackgroundMusic(AudioController::MENU_BACKGROUND);
    ServerSettings::TellAboutMaintenance();
    Start(greetNewManager());
}

Routine leaveCareer() {
    UI::ShowGenericLoading(Translation::GetText("loading"));
    co_await NextFrame();
    UI::HideInGameUI();
    UI::ClearScreens();
    UI::ClearStack();
    SaveGame::currentSlot = -1;
    Game::ChallengeMode = false;
    co_await loadWorld();
    ui::stage()["ClubColours"].colour(std::nullopt);
    UI::ChangeScreen(Constants::SPLASH_SCREEN);
    UI::HideGenericLoading();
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
    Start(showLogo());
}

Routine StartCareer(short clubID, int seed) {
    LoadingPanel::ShowProgress("loading-schedule-data", 0.05);
    co_await NextFrame();
    co_await Game::instance->Init(clubID, seed);
    UI::ClearStack();
    UI::DrawInGameUI();
    LoadingPanel::Hide();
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

void ExitGame() {
    ModalController::CloseAllModals();
    Start(leaveCareer());
}

} // namespace StartUp

static void confirmExit(std::function<void()> exit) {
    using Translation::GetText;
    ModalController::ShowConfirmModal(GetText("exit"), GetText("are-you-sure"), std::move(exit));
}

void ModalController::ConfirmBackToMainMenu() {
    confirmExit(StartUp::ExitGame);
}
void ModalController::ConfirmCloseApp() {
    confirmExit(ui::quit);
}
