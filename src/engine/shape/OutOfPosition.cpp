// Where on the pitch a player of each position is at home, and how far he is out of position elsewhere.
#include "engine/shape/Formations.h"

#include <algorithm>

namespace {

using FormationData::Grid;
using Row = std::array<byte, FormationData::GRID_NUM_COLS>;
using Levels = Grid<byte>;

constexpr Row Whole(byte level) {
    Row row{};
    row.fill(level);
    return row;
}

// Turns each row round and leaves the rows in order, so a left table serves the right: {2, 4, 4,
// 4, 4, 2, 0} becomes {0, 2, 4, 4, 4, 4, 2}.
constexpr Levels Mirrored(Levels levels) {
    for (Row& row : levels) std::ranges::reverse(row);
    return levels;
}

// One table for each position, read as [row][column], where 0 means at home and higher levels mean
// further out of position. The rows start at the own goal, the only one where GK has 0.
constexpr std::array<Levels, FormationData::NUM_POSITIONS> OutOfPositionLevels() {
    constexpr Levels GK = {
        Whole(0), Whole(40), Whole(40), Whole(40), Whole(40), Whole(40), Whole(40), Whole(40), Whole(40),
    };
    constexpr Levels DL = {
        Whole(40),
        {2, 4, 4, 4, 4, 2, 0},
        {2, 4, 4, 4, 4, 2, 0},
        {2, 4, 4, 4, 4, 2, 0},
        {5, 5, 5, 5, 5, 2, 0},
        Whole(15),
        Whole(25),
        Whole(35),
        Whole(35),
    };
    constexpr Levels DC = {
        Whole(40),
        {3, 0, 0, 0, 0, 0, 3},
        {3, 0, 0, 0, 0, 0, 3},
        {3, 0, 0, 0, 0, 0, 3},
        Whole(5),
        Whole(15),
        Whole(25),
        Whole(35),
        Whole(35),
    };
    constexpr Levels DML = {
        Whole(40),
        Whole(15),
        Whole(5),
        {1, 3, 3, 3, 3, 2, 0},
        {1, 3, 3, 3, 3, 2, 0},
        {1, 3, 3, 3, 3, 2, 0},
        {15, 5, 5, 5, 5, 5, 15},
        {25, 15, 15, 15, 15, 15, 25},
        Whole(25),
    };
    constexpr Levels DMC = {
        Whole(40),
        Whole(15),
        Whole(5),
        {3, 0, 0, 0, 0, 0, 3},
        {3, 0, 0, 0, 0, 0, 3},
        Whole(3),
        {15, 5, 5, 5, 5, 5, 15},
        {25, 15, 15, 15, 15, 15, 25},
        Whole(25),
    };
    constexpr Levels ML = {
        Whole(40),
        Whole(15),
        Whole(15),
        Whole(5),
        {3, 3, 3, 3, 3, 2, 2},
        {1, 3, 3, 3, 3, 2, 0},
        {1, 3, 3, 3, 3, 2, 0},
        {15, 5, 5, 5, 5, 5, 5},
        Whole(15),
    };
    constexpr Levels MC = {
        Whole(40),
        Whole(15),
        Whole(15),
        Whole(5),
        {3, 1, 1, 1, 1, 1, 3},
        {3, 0, 0, 0, 0, 0, 3},
        Whole(3),
        {15, 5, 5, 5, 5, 5, 15},
        Whole(15),
    };
    constexpr Levels AML = {
        Whole(40),
        Whole(35),
        Whole(35),
        {25, 25, 35, 25, 25, 25, 25},
        {5, 15, 15, 15, 15, 15, 5},
        {4, 4, 5, 5, 5, 2, 1},
        {1, 3, 3, 3, 3, 1, 0},
        {1, 2, 3, 3, 3, 0, 0},
        {1, 3, 5, 5, 5, 2, 0},
    };
    constexpr Levels AMC = {
        Whole(40),
        Whole(25),
        Whole(25),
        Whole(15),
        Whole(5),
        {3, 2, 2, 2, 2, 2, 3},
        {3, 0, 0, 0, 0, 0, 3},
        {5, 1, 0, 0, 0, 1, 5},
        Whole(15),
    };
    constexpr Levels FL = {
        Whole(40),
        Whole(35),
        Whole(35),
        Whole(35),
        Whole(25),
        Whole(15),
        Whole(5),
        {1, 2, 3, 3, 2, 0, 0},
        {1, 2, 3, 3, 2, 0, 0},
    };
    constexpr Levels FC = {
        Whole(40),
        Whole(35),
        Whole(35),
        Whole(35),
        Whole(25),
        Whole(15),
        Whole(5),
        {3, 1, 0, 0, 0, 1, 3},
        {3, 1, 0, 0, 0, 1, 3},
    };

    // The place in this list is the position's index and also its bit in the masks below, so a new
    // order would silently give players other positions. The centre tables read the same from both
    // ends and need no mirror.
    return {GK,           DL,  DC,  Mirrored(DL),  DML, DMC, Mirrored(DML), ML, MC,
            Mirrored(ML), AML, AMC, Mirrored(AML), FL,  FC,  Mirrored(FL)};
}

// The tables turned inside out: for each cell, a mask of the positions at home there. In row 3,
// column 3 only DC (index 2) and DMC (index 5) have 0, which makes 4 + 32 = 36.
constexpr Grid<int> NaturalPositions(const std::array<Levels, FormationData::NUM_POSITIONS>& levels) {
    Grid<int> natural{};
    for (int position = 0; position < FormationData::NUM_POSITIONS; ++position) {
        for (int y = 0; y < FormationData::GRID_NUM_ROWS; ++y) {
            for (int x = 0; x < FormationData::GRID_NUM_COLS; ++x) {
                if (levels[position][y][x] == 0) natural[y][x] |= 1 << position;
            }
        }
    }
    return natural;
}

} // namespace

constexpr std::array<Grid<byte>, FormationData::NUM_POSITIONS> FormationData::Grid_outtapos_multi =
    OutOfPositionLevels();
// Derived from the levels, so the two can't disagree; the tables must stay defined above it.
constexpr Grid<int> FormationData::g_black_gridpos = NaturalPositions(Grid_outtapos_multi);

// Takes a mask of the positions a player masters and counts the one that suits the cell best. The
// cell must lie within the grid, as the lookup checks no bounds.
FormationData::Fit FormationData::GetOutOfPosition(int positions, FormationPosData cell) {
    constexpr int CannotPlay = 15;
    // Starting at the limit means that an empty mask, or levels of 15 and more, end as Lost.
    int level = CannotPlay;
    for (int position = 0; position < NUM_POSITIONS; ++position) {
        // The shift binds before the &, so this tests one bit.
        if (positions & 1 << position)
            level = std::min<int>(level, Grid_outtapos_multi[position][cell.y][cell.x]);
    }
    // In column 3 a player with DC alone is Natural in row 3 at level 0, Makeshift in row 4 at 5
    // and Lost in row 5 at 15.
    return level == 0 ? Fit::Natural : level < CannotPlay ? Fit::Makeshift : Fit::Lost;
}
