// What the pieces of a stadium hold, and how long they take to build.
#pragma once

namespace StadiumStaticData {

// Seats of one piece, 0 to 7 clockwise from the main stand. Every level from 0 to 8 has its row; another one
// throws.
int GetStadiumPieceCapacity(int level, int pos);
constexpr int GetStadiumPieceBuildDays(int level) { // up to this level, at every place
    return 28 * level + 70;
}

} // namespace StadiumStaticData
