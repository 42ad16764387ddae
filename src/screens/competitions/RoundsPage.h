// A page of a competition that shows its matches round by round, chosen in one more filter.
#pragma once

#include "competitions/CompetitionRounds.h"
#include "game/UI.h"
#include "ui/parts/Filters.h"
#include "ui/parts/FixtureRows.h"

#include <optional>
#include <vector>

// `Page` is what the pages of the competition's group have in common.
template <class Page>
class RoundsPage : public Page {
  public:
    using Page::Page;
    void Draw(const ScreenOptions& options) override {
        const Left* back = options.get<Left>();
        left = back ? std::optional(back->round) : std::nullopt;
        Page::Draw(back ? back->competition : options);
    }
    ScreenOptions AsItStands() const override { return Left{Page::AsItStands(), round}; }

  protected:
    // Who enters, or chooses another competition, finds the current round; the way back leads to the one that
    // he has left.
    void DrawRounds(int competitionID, const std::vector<CompetitionRound>& rounds,
                    const std::vector<FilterOption>& names, int current) {
        ui::Element& screen = this->screen;
        const bool isNew = this->IsEntered() || shownID != competitionID;
        const int wanted = left.value_or(isNew ? current : round);
        if (isNew || wanted != round) showRound(wanted);
        shownID = competitionID;
        round = Helpers::SetFilter(screen["Round"], names, round, [this](int chosen) {
            showRound(chosen);
            UI::RefreshScreen();
        });
        Helpers::SetRoundRows(screen["Content"], round < 0 ? CompetitionRound() : rounds[round]);
    }

  private:
    struct Left {
        ScreenOptions competition;
        int round;
    };
    std::optional<int> left; // its round, while somebody comes back
    int shownID = -1;
    int round = 0;

    void showRound(int chosen) {
        round = chosen;
        this->screen["Content"].play("top");
    }
};
