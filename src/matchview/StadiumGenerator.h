// What a club's stadium looks like, from the career: the user's with everything he has built, the others as
// the world data has them.
#pragma once

#include "matchview/StadiumLayout.h"

#include <string>

struct StadiumPiece;

namespace matchview {

namespace StadiumGenerator {

// Without people in it; a match fills the seats.
StadiumLayout GenerateStadium(int clubID);
// A piece as it stands, or at a `level` that somebody thinks of building (-1: its own). One under
// construction is always drawn at the level that it had before.
StadiumLayout::Piece GeneratePiece(const StadiumPiece& piece, int level = -1);

Colour SeatColour(const std::string& first,
                  const std::string& second); // of the first kit, six hex digits each
int PitchPattern(int clubID);
int DugoutStyle(int mainStandLevel); // 0 to 2

} // namespace StadiumGenerator

} // namespace matchview
