// Who leads the statistics of a continental competition.
#include "competitions/CompetitionClubs.h"
#include "competitions/continental/ContinentalComp.h"
#include "players/PlayerCareerStats.h"
#include "screens/competitions/ContinentalPage.h"
#include "ui/parts/StatsPanels.h"

namespace {
class ContinentalStats : public ContinentalPage {
  public:
    using ContinentalPage::ContinentalPage;

  private:
    void DrawCompetition(const ContinentalComp& competition) override {
        const auto read = [&](int player) {
            return PlayerCareerStats::GetCurrentContinentalStats(player, competition.competitionid);
        };
        const std::vector<short> clubs = Helpers::GetAllContinentalClubs(competition);
        Helpers::SetStatsPanels(screen["Content"], GetPlayersStats(clubs, read), 0);
    }
};

const ScreenIs<ContinentalStats> continentalStats(Constants::CONTINENTALCUP_STATS_SCREEN,
                                                  "screens/ContinentalStats", "stats");
} // namespace
