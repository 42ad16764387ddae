// A league's matches, round by round.
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "screens/competitions/LeaguePage.h"
#include "screens/competitions/RoundsPage.h"

namespace {
class LeagueSchedule : public RoundsPage<LeaguePage> {
  public:
    using RoundsPage::RoundsPage;

  private:
    void DrawLeague(const ChosenLeague& league) override {
        const int id = league.LeagueDataID;
        const auto rounds = GetCompetitionRounds(Constants::CONST_COMPETITION_TYPE_LEAGUE, id);
        DrawRounds(id, rounds, Helpers::GetRoundOptions(rounds), GetRoundToShow(rounds));
    }
};

const ScreenIs<LeagueSchedule> leagueSchedule(Constants::LEAGUE_SCHEDULE_SCREEN, "screens/LeagueSchedule",
                                              "schedule");
} // namespace
