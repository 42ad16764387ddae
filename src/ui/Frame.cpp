// The frame around the screens: its layers, the top bar, and the Continue button.
#include "ui/Frame.h"
#include "career/Game.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "online/CustomerDataController.h"
#include "ui/ImageController.h"
#include "ui/LoadingPanel.h"
#include "ui/ModalController.h"
#include "ui/Screen.h"
#include "ui/ScreenName.h"
#include "ui/SideMenu.h"
#include "ui/Stage.h"
#include "ui/UI.h"

#include <algorithm>
#include <array>

using namespace Constants;

namespace UI {

namespace {
// On these the whole height belongs to the screen.
constexpr std::array WithoutTopBar = {MATCH_PREVIEW_SCREEEN, MATCH_REPORT_SCREEEN, CUP_DRAW_SCREEN,
                                      END_OF_SEASON_SCREEN};

ui::Element& topBar() {
    return ui::stage()["TopBar"];
}

void wireTopBar() {
    ui::Element& bar = topBar();
    bar["ContinueBtn"].onClick(ContinueButtonClick);
    bar["SideMenuButton"].onClick(SideMenu::Toggle);
    LeadsTo(bar["GameCalendar"], SCHEDULE_SCREEN);
    LeadsTo(bar["ClubPoints"], MANAGER_SCREEN);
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

Routine continueCareer() {
    ui::Element& button = topBar()["ContinueBtn"].enabled(false);
    const bool quick = isQuickStep(Game::instance->g_matchday_flowpos);
    const RoutineOwner clock;
    quick ? LoadingPanel::Cover() : LoadingPanel::Show();
    if (!quick) Start(showClock(), clock);
    co_await Game::instance->Continue();
    LoadingPanel::Hide();
    button.enabled(true);
}
} // namespace

void SetupUI() {
    ui::Element& stage = ui::stage();
    for (const char* layer : {"Screens", "TopBar", "SideBar", "Modals", "LoadSpinner", "Toasts"}) {
        stage[layer].look(std::string("frame/") + layer);
    }
    for (const char* toast : {"SaveToast", "MusicToast", "ChallengeToast"})
        stage["Toasts"][toast].shown(false);
    wireTopBar();
    SideMenu::Setup();
    HideInGameUI();
    LoadingPanel::Hide();
    ui::onKey([](ui::Key key) {
        if (key == ui::Key::Back) return BackButton();
        if (ModalController::IsModalDisplayed() || LoadingPanel::Showing() || !Game::GetCurrentUserClub())
            return;
        if (g_currentscreen == MATCH_PREVIEW_SCREEEN) {
            ui::stage()["Screens/MatchPreview/Play"].click(); // not before it is enabled
        } else {
            ContinueButtonClick();
        }
    });
}

void DrawInGameUI() {
    UpdateTopBar();
    topBar().shown(true);
    ChangeScreen(CLUB_OVERVIEW_SCREEN);
}

void HideInGameUI() {
    topBar().shown(false);
    SideMenu::Hide();
}

void FitFrame(int screenID) {
    ui::Element& bar = topBar();
    const bool hasOwnWayOn = FindScreenKind(screenID) && std::ranges::count(WithoutTopBar, screenID) > 0;
    bar.shown(Game::GetCurrentUserClub() && !hasOwnWayOn);
    bar["PageName"].text(ScreenName(screenID));
    SideMenu::ShowSection(screenID);
    SideMenu::Hide();
}

void UpdateTopBar() {
    if (!Game::GetCurrentUserClub()) return;
    const Game& game = *Game::instance;
    const ManagedClub& club = Game::CurrentManagedClub();
    ui::Element& bar = topBar();
    bar["GameCalendar/date-text"].text(Helpers::GetCurrentDateString(game.CurrentDate));
    bar["GameCalendar/Time-text"].text(Helpers::FormatDayAndTimeForVersion(game.CurrentDate));
    bar["TeamName"].text(Club::GetName(club.ClubID));
    bar["ClubLogo"].picture(ImageController::Club(club.ClubID));
    ui::stage()["ClubColours"].colour(Club::GetHomePrimaryColour(club.ClubID));
    bar["CurrencyBar/Cash/Left/Amount"].text(Helpers::GetValueText(club.Balance));
    bar["CurrencyBar/Credits/Left/Amount"].text(
        Util::NumberFormatter(CustomerDataController::GetUserCurCreditAmount()));
    bar["CurrencyBar/Morale/Left/Amount"].text(CustomerDataController::GetCurUserBoostAmount());
    bar["ClubPoints/star"].selected(CustomerDataController::HasVip());
    bar["ClubPoints/star/starlevel"].text(CustomerDataController::GetManagerLevel());
}

void DrawCashFlying() {
    topBar()["CurrencyBar/Cash"].play("Reward");
}
void DrawCreditsFlying() {
    topBar()["CurrencyBar/Credits"].play("Reward");
}
void DrawBoostsFlying() {
    topBar()["CurrencyBar/Morale"].play("Reward");
}
void DrawManagerFlying() {
    topBar()["ClubPoints"].play("Reward");
}

void ContinueButtonClick() {
    if (!topBar()["ContinueBtn"].enabled()) return;
    ModalController::CloseAllModals();
    Start(continueCareer());
}

} // namespace UI
