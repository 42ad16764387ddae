// Shows the sides of a match: each player's shirt in the colours of the day, and the place where he stands.
#pragma once

#include "core/Numbers.h"
#include "matchview/FixtureKitHelper.h"
#include "ui/Element.h"

#include <span>

struct MatchSide {
    const FixtureKitHelper& kits;
    int side = 0; // 0 the home side, 1 the away side
    byte formationID = 0;
    std::span<const int> players; // 11 starters in formation order, 7 substitutes; 0 is an empty place
};

namespace Helpers {
// Fills a MatchPlayer of the kit for each starter in "Players" and for each substitute in "Bench". Both sides
// share one pitch, or the side has a whole one for itself. Ratings and marks are the caller's.
void SetMatchLineup(ui::Element& team, const MatchSide& side, bool wholePitch = false);
void SetUsersShirt(ui::Element& shirt, int playerID); // during his match that of the day
} // namespace Helpers
