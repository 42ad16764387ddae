// Whom each slot of a formation takes, as masks of Constants::PlayerPosition. The maker of the football world
// reads it, too.
#pragma once

#include "engine/shape/Formations.h"

namespace FormationData {
// With wing backs the wide midfielders stand in front of three defenders: wingers can't do that.
std::array<int, 11> PositionsOf(std::span<const FormationPosData> cells, bool hasWingBacks = false);
std::array<int, 11> PositionsOfBuiltIn(int formationID);
} // namespace FormationData
