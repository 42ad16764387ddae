#include "game/StartUp.h"

#include "career/StaticDataParser.h"
#include "club/FacilityTrees.h"
#include "club/JobApplicationManager.h"
#include "club/ManagedClubProfile.h"
#include "club/ManagerData.h"
#include "competitions/Season.h"
#include "competitions/matchday/UserMatch.h"
#include "core/Balance.h"
#include "core/Languages.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "game/AudioController.h"
#include "game/Game.h"
#include "game/GameLoopController.h"
#include "game/LoadingPanel.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "online/DataPackController.h"
#include "online/NewsFeedController.h"
#include "online/NotificationController.h"
#include "online/Promotions.h"
#include "online/RemoteConfig.h"
#include "online/RuntimeErrorHandler.h"
#include "online/ServerRequest.h"
#include "online/ServerSettings.h"
#include "online/SharedFolder.h"
#include "online/SignIn.h"
#include "online/SupportDesk.h"
#include "persistence/SQLiteService.h"
#include "persistence/SaveGame.h"
#include "platform/Device.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/Log.h"
#include "platform/Preferences.h"
#include "profile/ChallengeController.h"
#include "profile/UserManagerProfileController.h"
#include "profile/UsersChallenge.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/SideMenu.h"
#include "ui/Stage.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <memory>
#include <thread>

#include <unistd.h>

namespace StartUp {

namespace {
constexpr double LogoSeconds = 1.0;
constexpr double untilTheMenuIsSeen = 0.3;

ui::Element& splash() {
    return ui::stage()["Splash"];
}

void sendSilently(const std::string& error) {
    AnalyticsLogger::LogEvent("error");
    SupportDesk::SubmitCrashSilently(error);
}

void askAboutError(const std::string& error) {
    UI::HideGenericLoading();
    ModalController::ShowAutomatedErrorModal(
        [error](const std::string& description) {
            ModalController::CloseModal();
            SupportDesk::SubmitCrash(error, description, [](bool isReceived) {
                UI::ShowToast(Translation::GetText(isReceived ? "bug-report-success" : "bug-report-failure"));
            });
        },
        [error] {
            ModalController::CloseModal();
            sendSilently(error);
        });
}

// An error of the running game reaches the person, or the server.
RuntimeErrorHandler& errorHandler() {
    static RuntimeErrorHandler handler({.settings = CustomerDataController::GetErrorSettings,
                                        .showSubmitBugModal = askAboutError,
                                        .sendSilently = sendSilently});
    return handler;
}

// Whoever changes the game may break a file of his own: the one that came with the game counts again.
void passOverBrokenResources() {
    namespace fs = std::filesystem;
    std::error_code none; // he has changed nothing
    std::vector<fs::path> broken;
    for (const fs::path& file : fs::recursive_directory_iterator(Files::DataFolder() / "resources", none)) {
        const bool isInUse =
            file.extension() == ".json" && file.filename().string().find(".broken") == std::string::npos;
        const auto text = isInUse ? Files::Read(file) : std::nullopt;
        if (text && json::fromOutside(*text).is_discarded()) broken.push_back(file);
    }
    std::ranges::for_each(broken, Files::SetAside);
}

Routine loadWorld() {
    errorHandler().ShowErrorModalOnLoadIfRequired();
    co_await ToWorker();
    LoadWorld();
    co_await ToMain();
    DataPackController::UsePictures(DataPackController::DefaultPackID);
}

// Whoever has no name yet is asked for it before his first career.
Routine greetNewManager() {
    co_await Seconds(0.5);
    co_await Until([] {
        const bool isInMenu = UI::g_currentscreen == Constants::SPLASH_SCREEN && !splash().shown();
        return isInMenu && !LoadingPanel::Showing() && !ModalController::IsModalDisplayed();
    });
    if (UserManagerProfileController::NeedsProfile()) ModalController::ShowTermsModal();
}

void fetchNews(std::function<void()> whenThere) {
    NewsFeedController::GetNewsFeedData([whenThere = std::move(whenThere)](bool success) {
        success ? whenThere() : ServerRequest::ShowRetryError([whenThere] { fetchNews(whenThere); });
    });
}

// What has to be there before the menu can come
struct Beginning {
    bool hasSettings = false, hasAccount = false, hasNews = false, hasWorld = false;
    bool isSkipped = false; // the person has seen the logo often enough

    bool isOnline() const { return hasSettings && hasAccount && hasNews; }
    double reached() const {
        return !hasSettings || !hasAccount ? 0.25 : !hasNews ? 0.35 : !hasWorld ? 0.5 : 1;
    }
};

// Whoever went on without them would be taken for somebody new.
void tellWhatIsLocked(const std::string& file) {
    using Translation::GetText;
    ModalController::ShowOnlyConfirmModal(GetText("error"), GetText("folder-read-only") + "\n\n" + file,
                                          GetText("exit"), ui::quit);
}

// What the server has set, who the person is, his account, and the news
void goOnline(const std::shared_ptr<Beginning>& beginning) {
    RemoteConfig::Fetch([beginning](bool) { beginning->hasSettings = true; });
    const auto fetchAccount = [beginning] {
        CustomerDataController::GetCustomerData([beginning] {
            beginning->hasAccount = true;
            fetchNews([beginning] { beginning->hasNews = true; });
        });
    };
    try {
        SignIn::Begin(fetchAccount);
    } catch (const std::filesystem::filesystem_error& error) {
        tellWhatIsLocked(error.path1());
    }
}

// It runs with the logo, and stops where the game waits. Whoever has to wait long is told for what.
Routine fillLoadingBar(std::shared_ptr<const Beginning> beginning) {
    constexpr double fastest = 2.5; // bars a second, to catch up
    constexpr double longWait = 2.5;
    const double start = Scheduler::Time();
    double fill = 0, last = start;
    while (true) {
        const double now = Scheduler::Time();
        const double target = std::min((now - start) / LogoSeconds, beginning->reached());
        fill += std::clamp(target - fill, 0.0, fastest * (now - std::exchange(last, now)));
        splash()["LoadingBar"].value(fill).text(Translation::Percent(std::round(100 * fill)));
        const bool isForServer = !beginning->isOnline() && Preferences::Has("server");
        if (now - start > longWait)
            splash()["Status"].text(Translation::GetText(isForServer ? "connecting" : "loading"));
        co_await NextFrame();
    }
}

// Without the world there is no game.
void tellThatFilesAreDamaged() {
    using Translation::GetText;
    ModalController::ShowOnlyConfirmModal(GetText("error"), GetText("game-files-damaged"), GetText("exit"),
                                          ui::quit);
}

// The server may have had news for everybody since the last time.
void openMenu() {
    if (!UserManagerProfileController::NeedsProfile()) CustomerDataController::SpecialofferSetLogic();
    UI::ChangeScreen(Constants::SPLASH_SCREEN);
    CustomerDataController::TellAboutUpdate();
    Promotions::ShowIfDue(true);
    ServerSettings::TellAboutMaintenance();
}

Routine showLogo() {
    const auto beginning = std::make_shared<Beginning>();
    splash().enabled(true).onClick([beginning] { beginning->isSkipped = true; });
    co_await NextFrame(); // the logo stands before the work begins
    {
        const RoutineOwner bar;
        Start(fillLoadingBar(beginning), bar);
        goOnline(beginning);
        const bool isWorldThere = co_await loadWorld();
        if (!isWorldThere) co_return tellThatFilesAreDamaged();
        beginning->hasWorld = true;
        co_await Until([&] {
            return beginning->isOnline() && (beginning->isSkipped || splash()["LoadingBar"].value() >= 1);
        });
    }
    splash().enabled(false)["Status"].text("");
    NotificationController::ScheduleNotificationsForFirstTime();
    openMenu();
    NotificationController::ShowMissedReminders();
    AudioController::LoadBackgroundMusic(AudioController::MENU_BACKGROUND);
    Start(greetNewManager());
    co_await Seconds(untilTheMenuIsSeen); // it comes out of the dark behind the logo
    splash().shown(false);
}

void beginLog() {
    Debug::WriteTo(Files::DataFolder() / "outputlog.txt");
}

// Two games at once would undo each other's saves, and the last one may still be writing its own.
Routine beginAlone() {
    if (Files::IsDataFolderTaken()) {
        splash()["Status"].text(Translation::GetText("game-still-open"));
        co_await Until(Files::ClaimDataFolder);
        Preferences::Reload();
        beginLog();
    }
    if (!Preferences::Has("FirstTimeRunning")) {
        Preferences::Set("FirstTimeRunning", 1);
        Preferences::Set("Music", 1);
    }
    Preferences::Set(Constants::PREFS_SESSIONS, Preferences::GetInt(Constants::PREFS_SESSIONS) + 1);
    Helpers::RestoreCurrency();
    SaveGame::ProcessSaveRecovery();
    ChallengeController::CheckWins();
    SharedFolder::BringHome();
    co_await showLogo();
}

void enterOffice() {
    UI::ClearStack();
    UI::DrawInGameUI();
    LoadingPanel::Hide();
    Promotions::ShowIfDue(false);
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
    openMenu();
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
    co_await Until(MayLeave);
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
    AnalyticsLogger::LogEvent("loadgame",
                              {{"clubname", "clubName_" + Club::GetName(Game::GetCurrentUserClubID())}});
    const bool isSeasonToReview =
        Game::instance->ManagedClubProfile->CurrentSeasonID != Game::instance->g_season->SeasonID;
    enterOffice();
    if (isSeasonToReview) { // he left while the last one was summed up
        GameLoopController::Instance.PauseGameLoopEndOfSeason();
        GameLoopController::Instance.ShowNextScreen();
    }
    if (SQLiteService::IsPastMissing())
        ModalController::ShowTextModal(Translation::GetText("past-missing"),
                                       Translation::GetText("past-missing-text"));
    if (SaveGame::SaveIsTheOneBefore)
        ModalController::ShowTextModal(Translation::GetText("save-damaged"),
                                       Translation::GetText("save-before-text"));
    if (Game::instance->UsersChallenge->HasEnded()) UI::ChangeScreen(Constants::CHALLENGE_END_SCREEN);
    using namespace UserManagerProfileController;
    if (CanLevelUp()) SaveAfterMatch(); // he left before the last match had brought him the next level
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
    Debug::DeliverErrors(); // the way back to the menu asks for a report
    co_await giveUpCareer("load-game-failed", SaveGame::SaveIsTooNew   ? "save-too-new"
                                              : SaveGame::SaveIsLocked ? "folder-read-only"
                                                                       : "save-damaged-text");
}

bool saveWhatWasPlayed() {
    const bool isPlaying =
        Game::GetCurrentUserClub() && SaveGame::currentSlot >= 0 && !LoadingPanel::IsCareerAtWork();
    return !isPlaying || SaveGame::SaveDataReturnResult();
}

// The game goes on as fast as it can until it is ready, or until somebody has lost his patience.
void passFramesWhile(bool (*isBusy)(), std::chrono::seconds patience) {
    const auto end = std::chrono::steady_clock::now() + patience;
    while (isBusy() && std::chrono::steady_clock::now() < end) {
        Scheduler::RunFrame(0.1); // what waits for some seconds has its turn in a moment
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}

void askWhetherToLeave() {
    using Translation::GetText;
    const auto leave = [] {
        SaveGame::currentSlot = -1; // nothing is left to save
        ui::quit();
    };
    const bool isLocked = access(Files::DataFolder().c_str(), W_OK) != 0;
    ModalController::CloseAllModals();
    ModalController::ShowConfirmModal(
        GetText("exit"), GetText(isLocked ? "folder-read-only" : "save-failed-on-exit"),
        GetText("save-and-exit"), ui::quit, GetText("exit-without-saving"), leave);
}
} // namespace

void LoadWorld() {
    Game::instance = std::make_unique<Game>();
    StaticDataParser::PopulateStaticData();
    Game::instance->g_ManagerData[0].Rating = 1; // the user
    DataPackController::ApplyDefaultDataPack();
}

void Begin() {
    if (Files::ClaimDataFolder()) beginLog();
    passOverBrokenResources();
    Balance::InitConfigData();
    Balance::ReadFacilityLevels();
    AnalyticsLogger::Begin();
    Culture::FollowDevice();
    Translation::UseLanguage(Translation::GetSavedLanguage());
    splash().look("frame/Splash").shown(true); // below everything: dialogs may ask for the server
    UI::SetupUI();
    Debug::OnError([](Debug::Level, const std::string& error) { errorHandler().LogCallback(error); });
    ui::onTap(AudioController::PlayButtonOnclick);
    AnalyticsLogger::LogEvent("Language_"
                              + std::string(Helpers::GetLanguageNameFromLocale(Translation::Language())));
    Start(beginAlone());
}

void RefuseToBegin(const std::string& file) {
    Culture::FollowDevice();
    Translation::UseLanguage(Translation::GetSavedLanguage());
    splash().look("frame/Splash").shown(true);
    UI::SetupUI();
    tellWhatIsLocked(file);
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
    AnalyticsLogger::LogEvent("languageSettings", {{"gameLanguage", "gameLanguage_" + code}});
    SideMenu::Setup();
    ui::stage()["Toasts/SaveToast"].text("").shown(false); // it speaks the old one

    ExitGame(); // names of countries and leagues are words, too
}

void LoadCareer(int slot) {
    if (LoadingPanel::Showing()) return; // tapped twice
    if (ServerSettings::IsLoadingSavesBlocked()) {
        Promotions::Show(ServerSettings::Get().GameAccessPromoId);
        return UI::ShowToast(Translation::GetText("loading-careers-closed"));
    }
    ModalController::CloseAllModals();
    Start(loadCareer(slot));
}

bool MayLeave() {
    return !LoadingPanel::IsCareerAtWork() && !UserMatch::isOnStage;
}

void ExitGame() {
    if (LoadingPanel::Showing() || !MayLeave()) return; // tapped twice
    ModalController::CloseAllModals();
    Start(leaveCareer());
}

void Restart() {
    Start(restart());
}

void KeepWhatWasPlayed() {
    constexpr std::chrono::seconds patience(3); // a phone ends whoever keeps it waiting for 5
    if (UserMatch::leaveDecided()) Scheduler::RunFrame(0);
    passFramesWhile(LoadingPanel::IsCareerAtWork, patience);
    saveWhatWasPlayed(); // the person hears of a failure when he is back
    Device::KeepNotifications();
}

bool End() {
    constexpr std::chrono::seconds patience(40); // longer than any request to the server
    if (UserMatch::leaveDecided()) Scheduler::RunFrame(0);
    passFramesWhile(LoadingPanel::IsCareerAtWork, patience);
    bool isSaved = saveWhatWasPlayed();
    if (LoadingPanel::Showing()) {
        passFramesWhile(LoadingPanel::Showing, patience); // what he has just paid for
        isSaved = saveWhatWasPlayed();
    }
    Device::KeepNotifications();
    if (!isSaved) askWhetherToLeave();
    return isSaved;
}

} // namespace StartUp

using Translation::GetText;

// Whoever can't save is told so, and may still leave.
void ModalController::ConfirmBackToMainMenu() {
    const auto saveAndExit = [] {
        if (SaveGame::SaveDataReturnResult()) StartUp::ExitGame();
    };
    ShowConfirmModal(GetText("exit"), GetText("save-before-quit"), GetText("save-and-exit"), saveAndExit,
                     GetText("exit-without-saving"), StartUp::ExitGame);
}
void ModalController::ConfirmCloseApp() {
    ShowConfirmModal(GetText("exit"), GetText("are-you-sure"), ui::quit);
}
