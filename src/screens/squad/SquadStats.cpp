// Who leads the statistics of the user's squad.
#include "game/Game.h"
#include "players/PlayerCareerStats.h"
#include "ui/Screen.h"
#include "ui/parts/StatsPanels.h"

namespace {
class SquadStats : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        const short club = Game::GetCurrentUserClubID();
        Helpers::SetStatsPanels(screen, GetPlayersStats({club}, PlayerCareerStats::GetCurrentSeasonStats), 0);
    }
};

const ScreenIs<SquadStats> squadStats(Constants::SQUAD_STATS_SCREEN, "screens/ClubStats", "stats");
} // namespace
