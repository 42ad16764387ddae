// The stands of the user's stadium.
#pragma once

#include "club/StadiumPiece.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"

#include <array>

namespace Stadium {
// How the world data built a club's stands, from the north clockwise.
struct Building {
    std::array<byte, 8> stands{}; // levels
    std::array<byte, 8> roof{};   // 0 for none
};
extern Dictionary<int, Building> buildings; // by club data id; filled when the static database is read

std::array<StadiumPiece, 8> SetupStadium(short clubID);
void ProcessStadiumUpgrade(); // every hour
} // namespace Stadium
