// The formations, the user's own among them, and whom their slots ask for.
// Sets of positions are masks of Constants::PlayerPosition.
#pragma once

#include "engine/shape/Formations.h"

#include <array>
#include <span>
#include <string>

namespace FormationData {
constexpr std::array<byte, 12> UserFormations = {0, 15, 20, 19, 1, 12,
                                                 2, 4,  16, 23, 6, 27}; // what the user is offered

std::string GetName(int formationID); // "Empty" for a custom one that isn't stored

// Eleven cells, by slot of the line-up; slot 0 is the keeper. Empty for a
// withdrawn formation (5, 7, 18, 21, 25).
std::span<const FormationPosData> GetFormation(int formationID);

// What each slot of the line-up asks of its player: he plays one of these
// positions.
std::array<int, 11> GetSlotPositions(int formationID);
} // namespace FormationData
