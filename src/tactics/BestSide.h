// The best side that a club has on the day, for a manager who doesn't want to choose himself.
#pragma once

#include "engine/shape/Formations.h"
#include "game/FixtureRef.h"

#include <array>
#include <span>

namespace BestSide {

// Eleven in the order of the formation's slots, each where he fits, and the best bench with one keeper.
// Whoever is injured or banned from the match stays at home; reserves come when the first team is too few.
std::array<int, 18> Pick(short club, int formationID, FixtureRef match);

// These players and no others, each where he fits. A cell stays empty for every one who is missing.
std::array<int, 18> Arrange(std::span<const int> players, std::span<const FormationPosData> cells);

} // namespace BestSide
