// What the top bar says of the club and its manager. What they earn flies there, and is counted when it
// arrives.
#include "club/ManagerData.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "profile/UserManagerProfileController.h"
#include "ui/ImageController.h"
#include "ui/Stage.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>

namespace UI {

namespace {
ui::Element& topBar() {
    return ui::stage()["TopBar"];
}

// A number with its place in the bar.
struct Figure {
    const char* place;
    std::string (*write)(double amount);
    double amount = 0;
    double shown = 0;
    int underWay = 0; // rewards that have not arrived
};
Figure cash{"CurrencyBar/Cash", [](double amount) { return Helpers::GetValueText(amount); }};
Figure credits{"CurrencyBar/Credits", Util::NumberFormatter};
Figure boosts{"CurrencyBar/Morale", Util::NumberFormatter};
Figure managerPoints{"ClubPoints/ManagerPointsIcon", Util::NumberFormatter};

void show(Figure& figure, double amount) {
    figure.shown = amount;
    topBar()[figure.place]["Left/Amount"].text(figure.write(std::round(amount)));
}

void update(Figure& figure, double amount) {
    figure.amount = amount;
    if (!figure.underWay) show(figure, amount);
}

Routine fly(Figure& figure) {
    constexpr double Flight = 2.6; // seconds, as the template lets it fly
    constexpr double Count = 0.7;
    ++figure.underWay;
    topBar()[figure.place].play("Reward");
    co_await Seconds(Flight);
    const double before = figure.shown;
    const double start = Scheduler::Time();
    while (Scheduler::Time() < start + Count) {
        show(figure, std::lerp(before, figure.amount, (Scheduler::Time() - start) / Count));
        co_await NextFrame();
    }
    --figure.underWay;
    show(figure, figure.amount);
}

void drawManager(ui::Element& manager) {
    using namespace UserManagerProfileController;
    const int level = CustomerDataController::GetManagerLevel();
    manager["managerName"].text(ManagerData::GetName(0));
    manager["star"].selected(CustomerDataController::HasVip());
    manager["star/starlevel"].text(level);
    if (level >= HighestLevel) {
        manager["progbar"].text(Translation::GetText("maximum")).value(1);
    } else {
        const int needed = GetNextLevelXP();
        manager["progbar"]
            .text(Util::NumberFormatter(GetManagerXP()) + "/" + Util::NumberFormatter(needed))
            .value(double(GetManagerXP()) / needed);
    }
}
} // namespace

void UpdateTopBar() {
    if (!Game::GetCurrentUserClub()) return;
    const DateTime now = Game::instance->CurrentDate;
    const ManagedClub& club = Game::CurrentManagedClub();
    ui::Element& bar = topBar();
    bar["GameCalendar/date-text"].text(Helpers::FormatShortDateForVersion(now));
    bar["GameCalendar/Time-text"].text(Helpers::FormatDayAndTimeForVersion(now));
    bar["TeamName"].text(Club::GetName(club.ClubID));
    bar["ClubLogo"].picture(ImageController::Club(club.ClubID));
    ui::stage()["ClubColours"].colour(Club::GetHomePrimaryColour(club.ClubID));
    drawManager(bar["ClubPoints"]);
    update(cash, club.Balance);
    update(credits, CustomerDataController::GetUserCurCreditAmount());
    update(boosts, CustomerDataController::GetCurUserBoostAmount());
    update(managerPoints, UserManagerProfileController::GetManagerPoints());
}

void DrawCashFlying() {
    Start(fly(cash));
}
void DrawCreditsFlying() {
    Start(fly(credits));
}
void DrawBoostsFlying() {
    Start(fly(boosts));
}
void DrawManagerFlying() {
    Start(fly(managerPoints));
}
void DrawVIPFlying() {
    topBar()["ClubPoints/star"].play("Reward");
}

} // namespace UI
