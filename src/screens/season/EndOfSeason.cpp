// The season that has ended, once the next one has begun. Its Continue opens the club's new season.
#include "screens/season/EndOfSeason.h"

#include "club/ManagedClubProfile.h"
#include "competitions/Season.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "screens/finances/Finances.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/BoardPanels.h"
#include "ui/parts/TabPanels.h"
#include "world/Club.h"

using Translation::GetText;

namespace {

void DrawFinalVerdict(ui::Element& panel) {
    Helpers::SetBoardPanels(panel, true);
}

constexpr TabPanel Tabs[] = {{"SeasonStats", "stats", DrawSeasonStats},
                             {"SeasonBoard", "board", DrawFinalVerdict, false},
                             {"SeasonFinances", "finances", DrawEndedSeasonFinances},
                             {"SeasonWinners", "CompetitionWinners", DrawSeasonWinners},
                             {"TeamOfTheSeason", "msg-team-of-season-title", DrawTeamOfTheSeason}};

class EndOfSeason : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        const short club = Game::GetCurrentUserClubID();
        screen["Club"].text(Club::GetName(club));
        screen["Badge"].picture(ImageController::Club(club));
        screen["Season"].text(Season::GetPreviousSeasonID(Season::GetCurrentSeasonID()));
        screen["Continue"].text(GetText("continue")).onClick([] {
            Game::instance->ManagedClubProfile->BeginSeasonIfDue();
            UI::ContinueButtonClick();
        });
        DrawTabPanels(screen, Tabs);
    }

    // Also who goes away by another door starts the new season.
    void Leave() override { Game::instance->ManagedClubProfile->BeginSeasonIfDue(); }
};

const ScreenIs<EndOfSeason> endOfSeason(Constants::END_OF_SEASON_SCREEN, "screens/EndOfSeason", "stats");
} // namespace
