// A cup's matches so far and the ones that come next, round by round.
#include "competitions/cups/Cup.h"
#include "screens/competitions/CupPage.h"
#include "screens/competitions/RoundsPage.h"

#include <algorithm>

namespace {
// The newest one whose clubs are known.
int lastTurn(const Cup& cup) {
    const int next = cup.DrawIsDue ? -1 : cup.GetNextTurnIx();
    return next >= 0 ? next : std::max(0, cup.GetLastPlayedTurnIx());
}

class DomesticCupResults : public RoundsPage<CupPage> {
  public:
    using RoundsPage::RoundsPage;

  private:
    void DrawCup(const Cup& cup) override {
        std::vector<CompetitionRound> turns;
        std::vector<FilterOption> names;
        for (int turn = 0; turn < static_cast<int>(cup.Turns.size()) && turn <= lastTurn(cup); ++turn) {
            FixtureSet matches{cup.Turns[turn].Date, cup.Turns[turn].Fixtures};
            std::erase_if(matches.Fixtures, [](FixtureRef match) { return match->homeClubId() == 0; });
            turns.push_back({std::move(matches)});
            names.push_back({turn, cup.GetRoundName(cup.GetRoundNumFromTurnIx(turn)), ""});
        }
        screen["Round"].shown(!turns.empty());
        screen["Nothing"].shown(turns.empty() || turns.front().front().Fixtures.empty());
        DrawRounds(cup.CupDataID, turns, names, static_cast<int>(turns.size()) - 1);
    }
};

const ScreenIs<DomesticCupResults> domesticCupResults(Constants::DOMESTICCUP_RESULTS_SCREEN,
                                                      "screens/DomesticCupResults", "results");
} // namespace
