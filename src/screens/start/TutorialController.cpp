#include "screens/start/TutorialController.h"

#include "core/Phrases.h"
#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/UI.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "ui/Frame.h"
#include "ui/ModalStack.h"
#include "ui/SideMenu.h"
#include "ui/Stage.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <vector>

using namespace Constants;
using Translation::GetText;

namespace {

struct TutorialStep {
    const char* text;        // a key
    const char* points = ""; // at an element of the stage
    int tab = -1;            // of its tabs, the one that the card speaks of
};
struct Tutorial {
    std::vector<int> screens;
    const char* title;
    std::vector<TutorialStep> steps;
};

// clang-format off
constexpr const char* Handbook = "tut-definition-A0-c"; // where all this can be read again
constexpr const char* Instructions = "Screens/Tactics/TacticsInstructions/Tabs";
const std::vector<Tutorial> Tutorials = {
    {{CLUB_OVERVIEW_SCREEN}, "overview",
     {{"tut-definition-A0-a", "Screens/Home/Overview/NextFixture"}, {"tut-definition-A0-b", "Screens/Home/Overview/Calendar"},
      {"tut-3-1b", "TopBar/SideMenuButton"}, {"tut-3-1c", "TopBar/ContinueBtn"},
      {"tut-task-list", "Screens/Home/Overview/Tasks"}, {"tut-extra-help", "TopBar/ToolTip"}, {Handbook}}},
    {{CLUB_PICKER_SCREEN}, "club-select-screen", {{"tut-definition-N0-a"}, {"tut-definition-N0-b"}}},
    {{FINANCE_OVERVIEW_SCREEN}, "finances",
     {{"tut-definition-E0-a", "Screens/Finance/FinanceOverview/Summary/Balance"},
      {"tut-definition-E0-b", "Screens/Finance/FinanceOverview/Summary/Season/Income"},
      {"tut-definition-E0-c", "Screens/Finance/FinanceOverview/Summary/Season/Expenditure"}, {Handbook}}},
    {{FINANCE_GRAPHS_SCREEN}, "finances", {{"tut-definition-E0-a"}, {"tut-definition-E0-b"}, {"tut-definition-E0-c"}, {Handbook}}},
    {{WORLD_NEWS_SCREEN}, "world-news", {{"tut-definition-A0-f"}, {"tut-definition-A0-g"}}},
    {{WORLD_SCREEN}, "search", {{"tut-definition-P0-d"}}},
    {{SEARCH_SCREEN}, "search", {{"tut-definition-P0-a"}}},
    {{CLUB_SEARCH_SCREEN}, "search", {{"tut-definition-P0-b"}}},
    {{SHOP_HOME_SCREEN}, "shop", {{"tut-10-1a"}, {"tut-10-1c"}, {"tut-freepack-time"}, {Handbook}}},
    {{SQUAD_LIST_SCREEN}, "faq-5-t",
     {{"tut-definition-B0-a"}, {"tut-definition-B0-b"}, {"tut-definition-B0-c"}, {"tut-4-2b"}, {Handbook}}},
    {{SQUAD_STATS_SCREEN}, "stats", {{"tut-definition-B0-d"}}},
    {{SQUAD_REPORTS_SCREEN}, "reports", {{"tut-definition-B0-e"}}},
    {{SCHEDULE_SCREEN}, "schedule",
     {{"tut-definition-D0-a"}, {"tut-definition-D0-b"}, {"tut-definition-D0-c"}, {"tut-definition-D0-d"}}},
    {{SCHEDULE_GRID_SCREEN}, "calendar", {{"tut-definition-D0-e"}}},
    {{TRAINING_UPGRADES_SCREEN}, "training",
     {{"tut-definition-I0-a-1"}, {"tut-definition-I0-a-2"}, {"tut-definition-I1-a"}, {"tut-definition-I1-b"}, {Handbook}}},
    {{TRAINING_DRILLS_SCREEN}, "training-drills", {{"tut-definition-I2-a"}, {"tut-definition-I2-b"}}},
    {{TRAINING_REPORTS_SCREEN}, "training-reports", {{"tut-definition-I3-a-1"}, {"tut-definition-I3-a-2"}}},
    {{TACTICS_SCREEN}, "tactics",
     {{"tut-definition-F0-a"}, {"tut-definition-F0-b"}, {"tut-definition-F1-a", "Screens/Tactics/Tactics/Chemistry"},
      {"tut-definition-F1-b", "Screens/Tactics/Tactics/Boosts"}, {"tut-definition-F1-c", "Screens/Tactics/Tactics/Boosts"},
      {"tut-definition-F1-d-1", "Screens/Tactics/Tactics/Formation"}, {"tut-definition-F1-d-2", "Screens/Tactics/Tactics/Formation"},
      {"tut-definition-F1-e", "Screens/Tactics/Tactics/Roles"}, {"tut-definition-F1-f", "Screens/Tactics/Tactics/Save"}, {Handbook}}},
    {{TACTICS_INSTRUCTIONS_SCREEN}, "team-instructions",
     {{"tut-definition-F2-a", Instructions, 0}, {"tut-definition-F2-b", Instructions, 0}, {"tut-definition-F2-c", Instructions, 0},
      {"tut-definition-F2-d", Instructions, 1}, {"tut-definition-F2-e", Instructions, 2}, {"tut-definition-F2-f", Instructions, 3}}},
    {{TACTICS_SQUAD_SCREEN}, "opposition", {{"tut-definition-F3-a"}}},
    {{MANAGER_SCREEN}, "manager",
     {{"tut-definition-C1-a", "Screens/Manager/ManagerProfile/Experience"}, {"tut-definition-C1-b", "Screens/Manager/ManagerProfile/Points"},
      {"tut-definition-C1-c"}, {"tut-definition-C1-d"}, {"tut-definition-C1-e"}, {Handbook}}},
    {{BOARD_SCREEN}, "board",
     {{"tut-definition-C2-a"}, {"tut-definition-C2-b"}, {"tut-definition-C2-c"}, {"tut-definition-C2-d", "Screens/Manager/Board/Tabs"}}},
    {{MANAGER_STATS_SCREEN}, "stats", {{"tut-definition-C3-a"}}},
    {{SCOUT_UPGRADES_SCREEN}, "scouting",
     {{"tut-definition-K0-a-1"}, {"tut-definition-K0-a-2"}, {"tut-definition-K1-a"}, {"tut-definition-K1-b"}}},
    {{SCOUT_ASSIGNMENTS_SCREEN}, "scout-assignments", {{"tut-definition-K2-a"}, {"tut-definition-K2-b"}, {"tut-definition-K2-c"}}},
    {{SCOUT_REPORTS_SCREEN}, "scout-reports", {{"tut-definition-K3-a"}}},
    {{INBOX_SCREEN}, "inbox", {{"tut-definition-A0-d"}, {"tut-definition-A0-e"}}},
    {{CLUB_TRANSFERS_SCREEN}, "club-transfers", {{"tut-definition-H0-b"}, {"tut-definition-H0-c"}}},
    {{TRANSFER_SCREEN}, "transfers", {{"tut-definition-H0-a"}, {"tut-definition-H0-c"}}},
    {{TRANSFER_PLAYER_SEARCH_SCREEN}, "player-search", {{"tut-definition-H0-d"}}},
    {{TRANSFERS_WORLD_SCREEN}, "world-transfers", {{"tut-definition-H0-e"}}},
    {{YOUTH_UPGRADES_SCREEN}, "youth",
     {{"tut-definition-M0-a"}, {"tut-definition-M1-a"}, {"tut-definition-M1-b"}, {Handbook}}},
    {{YOUTH_PLAYERS_SCREEN}, "youth-players", {{"tut-definition-M2-a-1"}, {"tut-definition-M2-a-2"}}},
    {{YOUTH_REPORTS_SCREEN}, "youth-reports", {{"tut-definition-M3-a"}}},
    {{STADIUM_SCREEN}, "stadium", {{"tut-definition-J0-a"}, {"tut-definition-J0-b"}}},
    {{FACILITIES_OVERVIEW_SCREEN}, "overview", {{"tut-definition-Q0-a"}}},
    {{CLUBZONE_UPGRADE_SCREEN}, "club-zone",
     {{"tut-definition-L0-a"}, {"tut-definition-L0-b"}, {"tut-definition-L1-a"}, {"tut-definition-L1-b"}, {Handbook}}},
    {{CLUBZONE_ACTIONS_SCREEN}, "facility-finances", {{"tut-definition-L2-a"}, {"tut-definition-L2-b"}}},
    {{CLUBZONE_REPORTS_SCREEN}, "choose-sponsor", {{"tut-definition-L3-a"}, {"tut-definition-L3-b"}}},
    {{LEAGUE_SCHEDULE_SCREEN, DOMESTICCUP_SCHEDULE_SCREEN, CONTINENTALCUP_SCHEDULE_SCREEN}, "schedule", {{"tut-definition-G0-b"}}},
    {{LEAGUE_TABLE_SCREEN, CONTINENTALCUP_TABLE_SCREEN}, "table",
     {{"tut-definition-G0-a-1"}, {"tut-definition-G0-a-2"}, {"tut-definition-G0-c"}, {Handbook}}},
    {{LEAGUE_STATS_SCREEN, DOMESTICCUP_STATS_SCREEN, CONTINENTALCUP_STATS_SCREEN}, "stats", {{"tut-definition-G0-e"}}},
    {{DOMESTICCUP_RESULTS_SCREEN}, "results",
     {{"tut-definition-G0-a-1"}, {"tut-definition-G0-a-2"}, {"tut-definition-G0-d"}, {Handbook}}},
    {{LEAGUE_HISTORY_SCREEN, DOMESTICCUP_HISTORY_SCREEN, CONTINENTALCUP_HISTORY_SCREEN}, "history", {{"tut-definition-G0-f"}}},
    {{BOOSTS_SCREEN}, "boosts", {{"tut-definition-F1-b"}, {"tut-definition-F1-c"}}},
    {{CREDITS_SCREEN}, "upgrades-kx-credits", {{"tut-10-1d"}, {"tut-10-1b"}}},
    {{CASH_SCREEN}, "cash", {{"tut-definition-O3-a"}, {"tut-definition-O3-b"}}},
    {{PLAYER_SHOP_SCREEN}, "spotlight", {{"tut-definition-O4-a"}, {"tut-definition-O4-b"}}},
    {{BUNDLES_SCREEN}, "bundles", {{"tut-definition-O1-a"}, {"tut-definition-O1-b"}}},
};

constexpr std::array forcedScreenTutorials = {
    CLUB_OVERVIEW_SCREEN, MANAGER_SCREEN, TACTICS_SCREEN, TRAINING_UPGRADES_SCREEN, TRAINING_REPORTS_SCREEN,
    TRAINING_DRILLS_SCREEN, STADIUM_SCREEN, SCOUT_UPGRADES_SCREEN, SCOUT_REPORTS_SCREEN, SCOUT_ASSIGNMENTS_SCREEN,
    CLUBZONE_UPGRADE_SCREEN, CLUBZONE_REPORTS_SCREEN, CLUBZONE_ACTIONS_SCREEN, YOUTH_UPGRADES_SCREEN,
    YOUTH_REPORTS_SCREEN, YOUTH_PLAYERS_SCREEN};

const Tutorial PlayerProfile = {
    {}, "player-profile", {{"tut-definition-T0-a-1"}, {"tut-definition-T0-a-2", "Modals/PlayerProfile/Tabs"},
                               {"tut-definition-T0-a-3", "Modals/PlayerProfile/Actions"}}};
// clang-format on

const Tutorial* Find(int screenID) {
    const auto found = std::ranges::find_if(Tutorials, [screenID](const Tutorial& each) {
        return std::ranges::count(each.screens, screenID) > 0;
    });
    return found == Tutorials.end() ? nullptr : &*found;
}

Routine goOnWhenBack(const Tutorial& tutorial, int step);

class TutorialHolderPanel {
  public:
    TutorialHolderPanel(ui::Element& dialog, const Tutorial& tutorial, int first = 0)
        : dialog(dialog), tutorial(tutorial) {
        dialog["Title"].text(Translation::Titled("tutorial", GetText(tutorial.title)));
        dialog["Beside"].onClick({}); // a finger that slips ends no lesson
        dialog["PreviousButton"].text(GetText("previous")).onClick([this] { show(step - 1); });
        dialog["Continue"].onClick([this] { show(step + 1); });
        dialog["Lit"].onClick([this] { press(); });
        show(first);
    }

  private:
    ui::Element& dialog;
    const Tutorial& tutorial;
    int step = 0;

    void show(int index) {
        const int count = static_cast<int>(tutorial.steps.size());
        if (index >= count) return ModalController::CloseModal();
        step = std::max(0, index);
        const TutorialStep& now = tutorial.steps[static_cast<std::size_t>(step)];
        dialog["ScreenNumber"].text(fmt::format("{}/{}", step + 1, count));
        dialog["Text"].text(GetText(now.text, {{"n", std::to_string(FreePackWaitTimeHours)},
                                               {"KX Credits", GetText("credits-in-text")}}));
        dialog["Text"].set("points", std::string(now.points));
        if (now.tab >= 0) ui::stage()[now.points].choose(now.tab);
        dialog["PreviousButton"].enabled(step > 0);
        dialog["Continue"].text(GetText(step + 1 == count ? "finish" : "next"));
    }

    // A button that the card speaks of does what it says. What would lead away from here has to wait, and so
    // have the boosts, which take the place of the buttons that come next.
    void press() {
        const std::string points = tutorial.steps[static_cast<std::size_t>(step)].points;
        const bool staysHere =
            points.starts_with("TopBar/")
            || (points.starts_with("Screens/Tactics/Tactics/") && !points.ends_with("/Boosts"));
        if (!staysHere || points == "TopBar/ToolTip") return show(step + 1); // the sign opens this lesson
        Start(goOnWhenBack(tutorial, step + 1));
        ModalController::CloseModal();
        ui::stage()[points].click();
    }
};

// Whoever has only looked into the menu or a dialog, or played on, hears the rest.
Routine goOnWhenBack(const Tutorial& tutorial, int step) {
    const int screenID = UI::g_currentscreen;
    do co_await Seconds(0.5);
    while (SideMenu::Showing() || LoadingPanel::Showing() || ModalController::IsModalDisplayed());
    if (UI::g_currentscreen == screenID)
        ModalController::DisplayModal<TutorialHolderPanel>("dialogs/Tutorial", "", tutorial, step);
}

std::string seenKey(int screenID) {
    return "TutorialShownForScreen" + std::to_string(screenID);
}

// When the screen stands, and nothing else has come up. A phone may end the program before he has read it:
// then it comes again.
Routine showWhenCalm(int screenID) {
    do co_await Seconds(0.5);
    while (SideMenu::Showing());
    const bool isCalm =
        UI::g_currentscreen == screenID && !LoadingPanel::Showing() && !ModalController::IsModalDisplayed();
    const bool isInMatch = !ui::stage()["Screens"].shown(); // he has only looked into the tactics
    if (!isCalm || isInMatch) co_return;
    ModalController::ShowTutorial(screenID);
    co_await Until([] { return !ui::stage().find("Modals/Tutorial"); });
    Preferences::Set(seenKey(screenID), 1);
}

void showTheFirstTime(int screenID) {
    const bool isFirst = !Preferences::Has(seenKey(screenID)) && !Game::ChallengeMode
                         && std::ranges::count(forcedScreenTutorials, screenID);
    const bool isAlways = Preferences::GetInt("TutorialAlways") == 1; // for whoever writes the lessons
    if (isFirst || (isAlways && Find(screenID))) Start(showWhenCalm(screenID));
}

} // namespace

void TutorialController::Offer() {
    UI::whenOpened = showTheFirstTime;
}

void TutorialController::ExplainPlayerProfile() {
    ModalController::DisplayModal<TutorialHolderPanel>("dialogs/Tutorial", "", PlayerProfile);
}

bool ModalController::HasTutorial(int screenID) {
    return Find(screenID);
}

void ModalController::ShowTutorial(int screenID) {
    const Tutorial* tutorial = Find(screenID);
    if (!tutorial) return;
    CloseAllModals();
    DisplayModal<TutorialHolderPanel>("dialogs/Tutorial", "", *tutorial);
}
