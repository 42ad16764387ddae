// All matches of one day and time, before they are played and after.
#include "competitions/Season.h"
#include "game/Game.h"
#include "game/UI.h"
#include "ui/Screen.h"
#include "ui/parts/FixtureRows.h"

#include <span>

namespace {
class MatchdayResults : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        const auto* opened = options.get<MatchdayResultsFixturesScreenStackOpts>();
        if (opened) place = opened->scheduleIndex;
        const std::vector<FixtureSet>& schedule = Game::instance->g_season->Schedule.schedule;
        std::vector<MatchdayGroup> groups;
        if (place < static_cast<int>(schedule.size())) groups = GetMatchdayGroups(schedule[place]);
        const std::size_t first = groups.empty() ? 0 : 1;
        Helpers::SetMatchdayRows(screen["First"], std::span(groups).first(first), true);
        Helpers::SetMatchdayRows(screen["Others"], std::span(groups).subspan(first), true);
        if (opened && !UI::GoingBack()) {
            for (const char* list : {"First", "Others"}) showOwnMatch(screen[list]);
        }
    }

  private:
    int place = 0; // in the schedule

    static void showOwnMatch(ui::Element& list) {
        int own = 0;
        while (own < list.count() && !list.child(own).selected()) ++own;
        own < list.count() ? list.chosen(own).play("chosen") : list.chosen(0).play("top");
    }
};

const ScreenIs<MatchdayResults> matchdayResults(Constants::MATCHDAY_RESULTS_SCREEN, "screens/MatchdayResults",
                                                "fixtures-and-results");
} // namespace
