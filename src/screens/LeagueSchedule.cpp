// A league's matches, round by round.
#include "competitions/CompetitionRounds.h"
#include "core/CompetitionConstants.h"
#include "screens/LeaguePage.h"
#include "ui/Filters.h"
#include "ui/FixtureRows.h"
#include "ui/UI.h"

namespace {
// Shows one round of a league at a time, with a filter to change it. The league and round last
// shown are remembered, so a redraw keeps the player's round, while entering or changing the
// league picks a fitting one.
class LeagueSchedule : public LeaguePage {
  public:
    using LeaguePage::LeaguePage;

  private:
    int leagueID = 0;
    int round = 0;

    void DrawLeague(const ChosenLeague& league) override {
        const auto rounds =
            GetCompetitionRounds(Constants::CONST_COMPETITION_TYPE_LEAGUE, league.LeagueDataID);
        // Has to compare before the next line stores the new league, or a change would go
        // unnoticed.
        if (IsEntered() || leagueID != league.LeagueDataID) ShowRound(GetRoundToShow(rounds));
        leagueID = league.LeagueDataID;
        round =
            Helpers::SetFilter(screen["Round"], Helpers::GetRoundOptions(rounds), round, [this](int chosen) {
                ShowRound(chosen);
                UI::RefreshScreen();
            });
        // A negative round means there is none to show; an empty one is drawn instead of indexing
        // the list.
        Helpers::SetRoundRows(screen["Content"], round < 0 ? CompetitionRound() : rounds[round]);
    }

    void ShowRound(int chosen) {
        round = chosen;
        // Played only when a round is set, not at each redraw.
        screen["Content"].play("top");
    }
};

const ScreenIs<LeagueSchedule> known(Constants::LEAGUE_SCHEDULE_SCREEN, "screens/LeagueSchedule");
} // namespace
