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

// Ties for which a club had no time on the round's day have one of their own.
CompetitionRound daysOf(const Turn& turn) {
    std::vector<FixtureRef> matches = turn.Fixtures;
    std::erase_if(matches, [](FixtureRef match) { return match->homeClubId() == 0; });
    std::ranges::stable_sort(matches, {}, [](FixtureRef match) { return match->Time; });
    CompetitionRound days;
    for (FixtureRef match : matches) {
        if (days.empty() || days.back().Date.date() != match->Time.date()) days.push_back({match->Time, {}});
        days.back().Fixtures.push_back(match);
    }
    return days;
}

class DomesticCupResults : public RoundsPage<CupPage> {
  public:
    using RoundsPage::RoundsPage;

  private:
    void DrawCup(const Cup& cup) override {
        std::vector<CompetitionRound> turns;
        std::vector<FilterOption> names;
        for (int turn = 0; turn < static_cast<int>(cup.Turns.size()) && turn <= lastTurn(cup); ++turn) {
            turns.push_back(daysOf(cup.Turns[turn]));
            names.push_back({turn, cup.GetRoundName(cup.GetRoundNumFromTurnIx(turn)), ""});
        }
        screen["Round"].shown(!turns.empty());
        screen["Nothing"].shown(turns.empty() || turns.front().empty());
        DrawRounds(cup.CupDataID, turns, names, static_cast<int>(turns.size()) - 1);
    }
};

const ScreenIs<DomesticCupResults> domesticCupResults(Constants::DOMESTICCUP_RESULTS_SCREEN,
                                                      "screens/DomesticCupResults", "results");
} // namespace
