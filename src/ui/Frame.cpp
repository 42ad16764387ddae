// The frame around the screens: its layers, the buttons of the top bar, and above all the Continue button.
#include "ui/Frame.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/UI.h"
#include "online/DeepLink.h"
#include "online/ReviewController.h"
#include "platform/Log.h"
#include "profile/UsersChallenge.h"
#include "shop/Shop.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/ScreenName.h"
#include "ui/SideMenu.h"
#include "ui/Stage.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <utility>

using namespace Constants;

namespace UI {

std::function<bool(ui::Key)> takeKey;

namespace {
// On these the whole height belongs to the screen, and buttons of its own lead on: the first that can be
// used.
const Dictionary<int, std::vector<const char*>> WaysOn = {
    {MATCH_PREVIEW_SCREEEN, {"Screens/MatchPreview/QuickPlay"}},
    {MATCH_REPORT_SCREEEN, {"Screens/MatchReport/Continue"}},
    {CUP_DRAW_SCREEN,
     {"Screens/CupDraw/Cup/Complete", "Screens/CupDraw/Cup/Continue", "Screens/CupDraw/Groups/Finish"}},
    {END_OF_SEASON_SCREEN, {"Screens/EndOfSeason/Continue"}},
    {CHALLENGE_END_SCREEN, {"Screens/ChallengeEnd/Skip", "Screens/ChallengeEnd/Continue"}}};
// These lie on the club's grounds, which are seen behind a bar of their own.
constexpr std::array OnTheGrounds = {
    STADIUM_SCREEN,         YOUTH_UPGRADES_SCREEN,    YOUTH_PLAYERS_SCREEN,    YOUTH_REPORTS_SCREEN,
    SCOUT_UPGRADES_SCREEN,  SCOUT_ASSIGNMENTS_SCREEN, SCOUT_REPORTS_SCREEN,    TRAINING_UPGRADES_SCREEN,
    TRAINING_DRILLS_SCREEN, TRAINING_REPORTS_SCREEN,  CLUBZONE_UPGRADE_SCREEN, CLUBZONE_ACTIONS_SCREEN,
    CLUBZONE_REPORTS_SCREEN};

ui::Element& topBar() {
    return ui::stage()["TopBar"];
}

void wireTopBar() {
    ui::Element& bar = topBar();
    bar["ContinueBtn"].onClick(ContinueButtonClick);
    bar["BackBtn"].onClick(BackButton);
    bar["ToolTip"].onClick([] { ModalController::ShowTutorial(g_currentscreen); });
    bar["SideMenuButton"].onClick(SideMenu::Toggle);
    LeadsTo(bar["GameCalendar"], SCHEDULE_SCREEN);
    LeadsTo(bar["ClubPoints"], EntranceOf(MANAGER_SCREEN));
    LeadsTo(bar["TeamName"], CLUB_OVERVIEW_SCREEN);
    LeadsTo(bar["CurrencyBar/Cash"], CASH_SCREEN);
    LeadsTo(bar["CurrencyBar/Credits"], CREDITS_SCREEN);
    LeadsTo(bar["CurrencyBar/Morale"], BOOSTS_SCREEN);
}

// The days pass on the panel while the career works.
Routine showClock() {
    while (true) {
        LoadingPanel::ShowDate(Game::instance->CurrentDate);
        co_await NextFrame();
    }
}

// These steps of the match day are over at once: a panel would only flash.
bool isQuickStep(int flowPosition) {
    return flowPosition == CONST_MATCHDAY_FLOW_POS_FIXTURES || flowPosition == CONST_MATCHDAY_FLOW_POS_PREVIEW
           || flowPosition == CONST_MATCHDAY_FLOW_POS_TACTICS
           || flowPosition == CONST_MATCHDAY_FLOW_POS_MATCHDAY_TYPE_SELECTA;
}

// Whoever presses the key or the button of the bar twice doesn't skip the screen that has just come.
double lastContinueKey = -1;
RoutineOwner rest;
Routine restAWhile() {
    co_await Seconds(0.3);
    topBar()["ContinueBtn"].enabled(true);
}

Routine continueCareer() {
    rest.StopAll();
    topBar()["ContinueBtn"].enabled(false);
    {
        const RoutineOwner clock;
        const bool quick = isQuickStep(Game::instance->matchInHand->g_matchday_flowpos);
        quick ? LoadingPanel::Cover() : LoadingPanel::Show();
        if (!quick) Start(showClock(), clock);
        co_await Game::instance->Continue();
    }
    LoadingPanel::Hide();
    Start(restAWhile(), rest);
    const bool isInOffice = g_currentscreen == CLUB_OVERVIEW_SCREEN && !ModalController::IsModalDisplayed();
    if (isInOffice)
        ReviewController::CanShowReviewOrEnjoymentPrompt(Club::DidWinLastMatch(Game::GetCurrentUserClubID()));
}

void press(ui::Key key) {
    if (!ModalController::IsModalDisplayed() && takeKey && takeKey(key)) return;
    ui::Element* logo = ui::stage().find("Splash");
    const bool isSkipped = logo && !ModalController::IsModalDisplayed() && logo->click();
    if (isSkipped && (*logo)["Status"].text().empty()) return; // who has waited long may want to leave
    if (key == ui::Key::Back) return BackButton();
    const double last = std::exchange(lastContinueKey, Scheduler::Time());
    const bool isResting = !topBar()["ContinueBtn"].enabled() && Scheduler::Time() < last + 0.35;
    if (LoadingPanel::Showing() || isResting || !Game::GetCurrentUserClub()) return;
    if (ModalController::IsModalDisplayed()) return ModalController::GoOn();
    SideMenu::Hide();
    ui::tap();
    if (const std::vector<const char*>* buttons = WaysOn.find(g_currentscreen)) {
        std::ranges::any_of(*buttons, [](const char* button) { return ui::stage()[button].click(); });
    } else if (!ScreenGoesOn()) {
        ContinueButtonClick();
    }
}
} // namespace

void SetupUI() {
    ui::Element& stage = ui::stage();
    for (const char* layer : {"Screens", "TopBar", "SideBar", "Modals", "LoadSpinner", "Toasts"}) {
        stage[layer].look(std::string("frame/") + layer).moveTo(stage.count() - 1);
    }
    ui::Element& screens = stage["Screens"];
    // What a finger brings into sight is no way back: there lists stay where they were.
    screens.onPress([&screens] { screens.set("isBack", false); });
    for (const char* toast : {"SaveToast", "MusicToast", "ChallengeToast"})
        stage["Toasts"][toast].shown(false);
    wireTopBar();
    SideMenu::Setup();
    HideInGameUI();
    LoadingPanel::Hide();
    ui::onKey(press);
}

void DrawInGameUI() {
    Shop::DeliverCash(); // what was paid for before the program ended
    Shop::ReturnPayments();
    UpdateTopBar();
    SideMenu::CountSupportReplies();
    topBar().shown(true);
    ChangeScreen(CLUB_OVERVIEW_SCREEN);
    DeepLink::Open();
}

void HideInGameUI() {
    topBar().shown(false);
    SideMenu::Hide();
}

bool IsTopBarShown() {
    return topBar().shown();
}

bool IsOnTheGrounds(int screenID) {
    return std::ranges::count(OnTheGrounds, screenID) > 0;
}

void FitFrame(int screenID) {
    ui::Element& bar = topBar();
    const bool hasOwnWayOn = FindScreenKind(screenID) && WaysOn.contains(screenID);
    bar.shown(Game::GetCurrentUserClub() && !hasOwnWayOn);
    const bool isOnTheGrounds = IsOnTheGrounds(screenID);
    for (const char* part : {"PageName", "TeamName", "ClubLogo", "ClubPoints", "CurrencyBar", "GameCalendar"})
        bar[part].shown(!isOnTheGrounds);
    bar["Grounds"].shown(isOnTheGrounds);
    bar["ToolTip"].shown(bar["PageName"].shown() && ModalController::HasTutorial(screenID));
    bar["PageName"].text(ScreenName(screenID));
    bar["BackBtn"].shown(bar["PageName"].shown() && screenID != CLUB_OVERVIEW_SCREEN);
    if (bar.shown() && bar["PageName"].text().empty())
        Debug::LogError(fmt::format("Screen ID '{}' not found in Constants.ScreenNames!", screenID));
    SideMenu::ShowSection(screenID);
    SideMenu::Hide();
}

void ContinueButtonClick() {
    if (LoadingPanel::IsCareerAtWork()) return;
    ModalController::CloseAllModals();
    if (!ModalController::AskForNewJob()) Start(continueCareer());
}

} // namespace UI
