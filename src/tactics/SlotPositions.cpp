#include "tactics/SlotPositions.h"

#include "core/PlayerConstants.h"

#include <algorithm>

namespace {

using FormationData::Grid;

// Whom a slot in each cell takes.
Grid<int> SlotPositionGrid() {
    using namespace Constants;
    constexpr int GK = PLAYER_POS_GK;
    constexpr int DL = PLAYER_POS_DL | PLAYER_POS_DML, DC = PLAYER_POS_DC,
                  DR = PLAYER_POS_DR | PLAYER_POS_DMR;
    constexpr int DML = PLAYER_POS_DML, DMC = PLAYER_POS_DMC, DMR = PLAYER_POS_DMR;
    constexpr int ML = PLAYER_POS_DML | PLAYER_POS_ML | PLAYER_POS_AML;
    constexpr int MC = PLAYER_POS_DMC | PLAYER_POS_MC;
    constexpr int MR = PLAYER_POS_DMR | PLAYER_POS_MR | PLAYER_POS_AMR;
    constexpr int AML = PLAYER_POS_AML, AMC = PLAYER_POS_AMC, AMR = PLAYER_POS_AMR;
    constexpr int FL = PLAYER_POS_FL, FC = PLAYER_POS_FC, FR = PLAYER_POS_FR;
    return {{
        {GK, GK, GK, GK, GK, GK, GK},
        {DR, DC, DC, DC, DC, DC, DL},
        {DR, DC, DC, DC, DC, DC, DL},
        {DMR, DMC, DMC, DMC, DMC, DMC, DML},
        {DMR, MC, MC, MC, MC, MC, DML},
        {MR, MC, MC, MC, MC, MC, ML},
        {AMR, AMC | AMR, AMC, AMC, AMC, AMC | AML, AML},
        {AMR | FR, AMC | AMR | FR, AMC | FC, AMC | FC, AMC | FC, AMC | AML | FL, AML | FL},
        {FR, FC | FR, FC, FC, FC, FC | FL, FL},
    }};
}

} // namespace

std::array<int, 11> FormationData::PositionsOf(std::span<const FormationPosData> cells, bool hasWingBacks) {
    static const Grid<int> grid = SlotPositionGrid();
    std::array<int, 11> positions{};
    std::ranges::transform(cells, positions.begin(), [&](FormationPosData cell) {
        const int mask = grid[cell.y][cell.x];
        return hasWingBacks && cell.y == 5 ? mask & ~Constants::PLAYER_POS_AM : mask;
    });
    return positions;
}

std::array<int, 11> FormationData::PositionsOfBuiltIn(int formationID) {
    const BuiltIn& formation = builtIns[formationID];
    if (formation.IsWithdrawn()) return {};
    const bool hasThreeAtTheBack = formation.slots[4].y > 2; // else slot 4 is the fourth defender
    return PositionsOf(formation.slots, hasThreeAtTheBack);
}
