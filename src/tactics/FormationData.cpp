#include "tactics/FormationData.h"

#include "career/Game.h"
#include "club/ManagedClubProfile.h"
#include "core/PlayerConstants.h"
#include "core/Translation.h"

#include <algorithm>

namespace {

using FormationData::Grid;

// With four at the back slot 4 is the fourth defender.
bool HasThreeAtTheBack(int formationID) {
    return formationID < FormationData::NumBuiltIn && FormationData::builtIns[formationID].slots[4].y > 2;
}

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

const CustomFormation* FindCustom(int formationID) {
    return Game::instance ? Game::instance->ManagedClubProfile->CustomFormations.find(formationID) : nullptr;
}

} // namespace

std::string FormationData::GetName(int formationID) {
    if (formationID < NumBuiltIn) return builtIns[formationID].name;
    const CustomFormation* custom = FindCustom(formationID);
    return custom ? custom->Name : Translation::GetText("empty");
}

std::span<const FormationPosData> FormationData::GetFormation(int formationID) {
    if (formationID >= NumBuiltIn) {
        const CustomFormation* custom = FindCustom(formationID);
        return custom ? std::span<const FormationPosData>(custom->Formation)
                      : std::span<const FormationPosData>();
    }
    const BuiltIn& formation = builtIns[formationID];
    return formation.IsWithdrawn() ? std::span<const FormationPosData>() : formation.slots;
}

std::array<int, 11> FormationData::GetSlotPositions(int formationID) {
    static const Grid<int> grid = SlotPositionGrid();
    const bool wingBacks = HasThreeAtTheBack(formationID);
    std::array<int, 11> positions{};
    std::ranges::transform(GetFormation(formationID), positions.begin(), [&](FormationPosData cell) {
        const int mask = grid[cell.y][cell.x];
        // The wide midfielders in front of three defenders are wing backs, not
        // wingers.
        return wingBacks && cell.y == 5 ? mask & ~Constants::PLAYER_POS_AM : mask;
    });
    return positions;
}

FormationData::Fit FormationData::GetOutOfPosition(int positions, FormationPosData cell) {
    constexpr int CannotPlay = 15;
    int level = CannotPlay;
    for (int position = 0; position < NUM_POSITIONS; ++position) {
        if (positions & 1 << position)
            level = std::min<int>(level, Grid_outtapos_multi[position][cell.y][cell.x]);
    }
    return level == 0 ? Fit::Natural : level < CannotPlay ? Fit::Makeshift : Fit::Lost;
}
