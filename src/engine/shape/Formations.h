// The grid on which formations stand, 9 rows from the own goal to the forwards
// and 7 columns from the right flank to the left, and the formations that
// everybody knows.
#pragma once

#include "core/Numbers.h"
#include "platform/Fields.h"

#include <array>
#include <span>

// A cell of the grid: where one slot of a formation stands.
struct FormationPosData {
    int x = 0; // column
    int y = 0; // row
    FIELDS(x, y)

    friend bool operator==(FormationPosData, FormationPosData) = default;
};

namespace FormationData {
constexpr int GRID_NUM_ROWS = 9;
constexpr int GRID_NUM_COLS = 7;

template <class Cell>
using Grid = std::array<std::array<Cell, GRID_NUM_COLS>, GRID_NUM_ROWS>; // [y][x]

// Formation ids below 28 are built in; from 28 on they are the user's own and
// live in his profile.
constexpr int NumBuiltIn = 28;

struct BuiltIn {
    const char* name;
    FormationPosData slots[11]; // by slot of the line-up; slot 0 is the keeper.
                                // All alike when withdrawn.

    constexpr bool IsWithdrawn() const { return slots[0] == FormationPosData{}; }
};
extern const std::array<BuiltIn, NumBuiltIn> builtIns;

// --- OutOfPosition.cpp: who fits into a cell. Sets of positions are masks of
// Constants::PlayerPosition.

constexpr int NUM_POSITIONS = 16;
extern const Grid<int> g_black_gridpos; // the positions at home in a cell

// How far a player is out of position, by the bit of his position: 0 he is at
// home, from 15 on he can't play there.
extern const std::array<Grid<byte>, NUM_POSITIONS> Grid_outtapos_multi;

// How a player of some positions, a mask, does in a cell.
enum class Fit { Natural, Makeshift, Lost };
Fit GetOutOfPosition(int positions, FormationPosData cell);
} // namespace FormationData
