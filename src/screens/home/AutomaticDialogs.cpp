#include "screens/home/AutomaticDialogs.h"

#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "online/DailyLogin.h"
#include "platform/Routine.h"
#include "profile/UsersChallenge.h"
#include "screens/shop/LimitedTimeOffer.h"
#include "screens/shop/NextEdition.h"
#include "screens/shop/VipOffer.h"
#include "shop/AdsController.h"

namespace {

constexpr double Pause = 300; // seconds between two of them; the next edition has a rule of its own
double lastShown = -Pause;
bool isWaiting = false;

bool isFree() {
    return UI::g_currentscreen == Constants::CLUB_OVERVIEW_SCREEN && !LoadingPanel::Showing()
           && !ModalController::IsModalDisplayed() && Game::GetCurrentUserClub();
}

bool showDailyLogin() {
    if (!DailyLogin::IsDue()) return false;
    ModalController::ShowDailyLoginModal();
    return true;
}

bool showVip() {
    constexpr int Every = 5, First = 2;
    if (CustomerDataController::HasVip()) return false;
    if (Game::NumGamesPlayedThisSession % Every != First) return false;
    ShowVIPModal();
    return true;
}

// Once a match, however often the office is entered. Where there are no adverts, nothing is sold, either.
bool sell() {
    static int last = 0;
    const int games = Game::NumGamesPlayedThisSession;
    if (games == last || !AdsController::HasNetwork()) return false;
    if (!LimitedTimeShopOfferModal::LaunchIfRequired() && !showVip()) return false;
    last = games;
    return true;
}

Routine Offer() {
    co_await Seconds(1);
    isWaiting = false;
    if (!isFree()) co_return;
    const bool isTime = Scheduler::Time() >= lastShown + Pause;
    if (isTime && (showDailyLogin() || sell()))
        lastShown = Scheduler::Time();
    else
        NextEdition::LaunchIfRequired();
}

bool isUntold() {
    const UsersChallenge& challenge = *Game::instance->UsersChallenge;
    return Game::ChallengeMode && challenge.CurrentChallenge && !challenge.IsTold;
}

// On its first day, a challenge tells what it is about: after whatever else is said then.
Routine brief() {
    co_await Seconds(0.5);
    co_await Until(isFree);
    if (!isUntold()) co_return;
    Game::instance->UsersChallenge->IsTold = true;
    ModalController::ShowChallengeModal();
}

} // namespace

void ShowRequiredModalForOverviewScreenAutomatically() {
    if (isUntold()) return Start(brief());
    if (isWaiting) return;
    isWaiting = true;
    Start(Offer());
}
