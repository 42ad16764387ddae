#include "driver/Pages.h"

#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "platform/Routine.h"
#include "ui/Screen.h"
#include "ui/Stage.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <set>

using namespace Constants;

void driver::SitDown() {
    Game::instance->DEBUG_TOOLS_PROCESSING = false;
    UI::ClearScreens();
    UI::DrawInGameUI();
    Scheduler::RunUntilIdle();
    ModalController::CloseAllModals();
}

std::vector<int> driver::Pages() {
    std::vector<int> pages;
    for (int id = FINANCE_OVERVIEW_SCREEN; id < END_OF_SEASON_SCREEN; ++id) {
        if (FindScreenKind(id) && id != COUNTRY_PICKER_SCREEN && id != CLUB_PICKER_SCREEN)
            pages.push_back(id);
    }
    return pages;
}

ui::Element& driver::Open(int page) {
    static const std::set<int> ofOtherClubs = {UNMANAGED_SQUAD_SCREEN, UNMANAGED_SCHEDULE_SCREEN,
                                               UNMANAGED_TRANSFERS_SCREEN, UNMANAGED_STADIUM_SCREEN};
    const short own = Game::GetCurrentUserClubID(), league = Club::GetLeagueDataId(own);
    const auto& clubs = Game::instance->g_LeagueData.at(league).ClubIDs;
    UI::ChangeScreen(page, ofOtherClubs.contains(page) ? ScreenOptions(clubs[clubs[0] == own])
                           : page == CLUB_LIST_SCREEEN ? ScreenOptions(league)
                                                       : ScreenOptions());
    Scheduler::RunUntilIdle();
    ui::Element& screens = ui::stage()["Screens"];
    int place = 0;
    while (!screens.child(place).shown()) ++place;
    ui::Element& screen = screens.child(place);
    return GroupOfScreen(page) ? screen.child(screen.chosen()) : screen;
}
