// The season that has ended, once the next one has begun. Its Continue opens the club's new season.
#include "screens/EndOfSeason.h"

#include "career/Game.h"
#include "core/Translation.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/UI.h"

#include <string>

using Translation::GetText;

namespace {

// Shows the finished season in two tabs, statistics and winners, under the club's name and badge.
// A table names each tab's panel, title and drawing function, and Draw fills both panels at once,
// so that changing tabs only shows and hides. Both Continue and leaving the screen see to it that
// the new season begins.
struct Tab {
    const char* panel; // its element and its template
    const char* title;
    void (*draw)(ui::Element& panel);
};
constexpr Tab Tabs[] = {{"SeasonStats", "stats", DrawSeasonStats},
                        {"SeasonWinners", "CompetitionWinners", DrawSeasonWinners}};

class EndOfSeason : public Screen {
  public:
    EndOfSeason(ui::Element& element, int number) : Screen(element, number) {
        // The first tab is chosen here and not in Draw, so drawing again doesn't choose it anew.
        screen["Tabs"].chosen(0).onChange([this] { changeView(); });
    }

    void Draw(const ScreenOptions&) override {
        const short club = Game::GetCurrentUserClubID();
        screen["Club"].text(Club::GetName(club));
        screen["Badge"].picture(ImageController::Club(club));
        screen["Season"].text(Season::GetPreviousSeasonID(Season::GetCurrentSeasonID()));
        screen["Continue"].text(GetText("continue")).onClick([] {
            // The season is begun before Continue moves on, so that what follows finds it begun.
            Game::instance->ManagedClubProfile.BeginSeasonIfDue();
            UI::ContinueButtonClick();
        });
        std::vector<std::string> titles;
        for (const Tab& tab : Tabs) {
            titles.push_back(GetText(tab.title));
            tab.draw(screen["Panels"][tab.panel].look(std::string("screens/") + tab.panel));
        }
        screen["Tabs"].options(titles);
        changeView();
    }

    // Also who goes away by another door starts the new season.
    void Leave() override { Game::instance->ManagedClubProfile.BeginSeasonIfDue(); }

  private:
    void changeView() {
        ui::Element& panels = screen["Panels"];
        // Compares positions, so the panels must stand in the element in the same order as in
        // Tabs.
        for (int i = 0; i < panels.count(); ++i) panels.child(i).shown(i == screen["Tabs"].chosen());
    }
};

const ScreenIs<EndOfSeason> known(Constants::END_OF_SEASON_SCREEN, "screens/EndOfSeason");
} // namespace
