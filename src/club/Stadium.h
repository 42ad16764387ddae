// The stands of the user's stadium.
#pragma once

#include "club/StadiumPiece.h"

#include <array>

namespace Stadium {
std::array<StadiumPiece, 8> SetupStadium(short clubID); // as the world data built it
void ProcessStadiumUpgrade();                           // every hour
} // namespace Stadium
