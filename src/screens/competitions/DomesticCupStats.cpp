// Who leads a cup's statistics.
#include "competitions/CompetitionClubs.h"
#include "competitions/cups/Cup.h"
#include "players/PlayerCareerStats.h"
#include "screens/competitions/CupPage.h"
#include "ui/parts/StatsPanels.h"

namespace {
class DomesticCupStats : public CupPage {
  public:
    using CupPage::CupPage;

  private:
    void DrawCup(const Cup& cup) override {
        const PlayersStats players = GetPlayersStats(Helpers::GetAllCupClubs(cup), [&](int player) {
            return PlayerCareerStats::GetCurrentCupStats(player, cup.CupDataID);
        });
        Helpers::SetStatsPanels(screen["Content"], players, 0);
    }
};

const ScreenIs<DomesticCupStats> domesticCupStats(Constants::DOMESTICCUP_STATS_SCREEN,
                                                  "screens/DomesticCupStats", "stats");
} // namespace
