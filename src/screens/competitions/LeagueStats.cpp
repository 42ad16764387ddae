// Who leads a league's statistics.
#include "competitions/leagues/ChosenLeague.h"
#include "players/PlayerCareerStats.h"
#include "screens/competitions/LeaguePage.h"
#include "ui/parts/StatsPanels.h"

#include <algorithm>

namespace {
class LeagueStats : public LeaguePage {
  public:
    using LeaguePage::LeaguePage;

  private:
    void DrawLeague(const ChosenLeague& league) override {
        std::vector<short> clubs;
        for (int place = 0; place < league.NumClubs(); ++place)
            clubs.push_back(league.ClubID[league.ClubIX[place]]);
        const int played = std::ranges::max(league.GamesPld);
        const auto read = [&](int player) {
            return PlayerCareerStats::GetCurrentStatsInLeague(player, league.LeagueDataID);
        };
        Helpers::SetStatsPanels(screen["Content"], GetPlayersStats(clubs, read), played / 2);
    }
};

const ScreenIs<LeagueStats> leagueStats(Constants::LEAGUE_STATS_SCREEN, "screens/LeagueStats", "stats");
} // namespace
