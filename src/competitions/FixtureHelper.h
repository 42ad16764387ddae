// The rules of ties: which matches need a winner, and how two legs add up.
#pragma once

#include "game/FixtureRef.h"

#include <string>

// What kind of tie a match belongs to.
struct FixtureHelper {
    FixtureRef fixture;
    bool IsRound2Legs = false;
    bool IsCupTie = false;      // it must end with a winner
    int GetLegOneHomeScore = 0; // goals of the club that was at home in the first leg
    int GetLegOneAwayScore = 0;
    bool ShouldGoToExtraTimeIfTieBreaker = false;

    explicit FixtureHelper(FixtureRef fixture);

    bool IsSecondLeg() const;
    bool IsTieBreakerRequired() const { return IsCupTie && (!IsRound2Legs || IsSecondLeg()); }
    bool GoesToPenaltiesIfTied() const { return IsTieBreakerRequired(); }
    bool GoesToExtraTimeIfTied() const { return IsTieBreakerRequired() && ShouldGoToExtraTimeIfTieBreaker; }
};

// The second leg of a tie. "In leg 1" names a club by where it played first.
struct Fixture2LegHelper {
    FixtureRef fixture;

    int homeInLeg1Aggregate() const;
    int awayInLeg1Aggregate() const;
    int homeInLeg1OverallAggregate() const; // with away goals, where they decide
    int awayInLeg1OverallAggregate() const;
    bool awayGoalWin() const;
    short winningClub() const; // without the shoot-out
    short losingClub() const;
};

// Who is out after the second leg: goals, away goals, the shoot-out; the user's club goes through when even
// that leaves the tie open.
short LoserOfTwoLegs(FixtureRef secondLeg);
