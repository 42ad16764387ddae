// A page of a competition that shows its matches round by round, chosen in one more filter.
#pragma once

#include "competitions/CompetitionRounds.h"
#include "game/UI.h"
#include "ui/parts/Filters.h"
#include "ui/parts/FixtureRows.h"

#include <vector>

// `Page` is what the pages of the competition's group have in common.
template <class Page>
class RoundsPage : public Page {
  public:
    using Page::Page;

  protected:
    // Who enters, or chooses another competition, finds the current round.
    void DrawRounds(int competitionID, const std::vector<CompetitionRound>& rounds,
                    const std::vector<FilterOption>& names, int current) {
        ui::Element& screen = this->screen;
        if (this->IsEntered() || shownID != competitionID) showRound(current);
        shownID = competitionID;
        round = Helpers::SetFilter(screen["Round"], names, round, [this](int chosen) {
            showRound(chosen);
            UI::RefreshScreen();
        });
        Helpers::SetRoundRows(screen["Content"], round < 0 ? CompetitionRound() : rounds[round]);
    }

  private:
    int shownID = -1;
    int round = 0;

    void showRound(int chosen) {
        round = chosen;
        this->screen["Content"].play("top");
    }
};
