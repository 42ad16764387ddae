// A season that has ended. When the next one has begun, its Continue opens the club's new season.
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

std::string season; // that is looked at

// The last one of the user's country, which goes on until the next one begins.
std::string lastEndedSeason() {
    const std::string current = Season::GetCurrentSeasonID();
    return Season::IsBetweenSeasons() ? current : Season::GetPreviousSeasonID(current);
}

void drawFinalVerdict(ui::Element& panel) {
    Helpers::SetBoardPanels(panel, season != Season::GetCurrentSeasonID());
}

// What the board wanted is known until it wants something new, the accounts until another year is closed.
std::vector<TabPanel> tabsOf() {
    std::vector<TabPanel> tabs = {{"SeasonStats", "stats", DrawSeasonStats},
                                  {"SeasonWinners", "CompetitionWinners", DrawSeasonWinners},
                                  {"TeamOfTheSeason", "msg-team-of-season-title", DrawTeamOfTheSeason}};
    if (HasSeasonFinances(season))
        tabs.insert(tabs.begin() + 1, {"SeasonFinances", "finances", DrawEndedSeasonFinances});
    if (Game::instance->ManagedClubProfile->CurrentSeasonID == season)
        tabs.insert(tabs.begin() + 1, {"SeasonBoard", "board", drawFinalVerdict, false});
    return tabs;
}

void goOn() {
    Game::instance->ManagedClubProfile->BeginSeasonIfDue();
    UI::ContinueButtonClick();
}

class EndOfSeason : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        const std::string* asked = options.get<std::string>();
        if (asked || IsEntered()) {
            season = asked ? *asked : lastEndedSeason();
            isLookedUp = asked;
            if (IsEntered()) screen["Tabs"].chosen(0); // a review begins at its beginning
            screen["Panels"].clear();                  // not every season has all of them
            DrawTabPanels(screen, tabsOf());           // once: what has been stays
        }
        const short club = Game::GetCurrentUserClubID();
        screen["Club"].text(Club::GetName(club));
        screen["Badge"].picture(ImageController::Club(club));
        screen["Season"].text(season);
        screen["Continue"]
            .text(GetText(isLookedUp ? "back" : "continue"))
            .picture(isLookedUp ? "icons/back" : "icons/continue")
            .onClick(isLookedUp ? UI::BackButton : goOn);
    }

    // Also who goes away by another door starts the new season.
    void Leave() override { Game::instance->ManagedClubProfile->BeginSeasonIfDue(); }

  private:
    bool isLookedUp = false; // a letter has opened it, and the way leads back there
};

const ScreenIs<EndOfSeason> endOfSeason(Constants::END_OF_SEASON_SCREEN, "screens/EndOfSeason", "stats");
} // namespace

std::string ReviewedSeason() {
    return season;
}
