#include "tactics/FormationData.h"

#include "career/Game.h"
#include "club/ManagedClubProfile.h"
#include "core/PlayerConstants.h"
#include "core/Translation.h"

#include <algorithm>

namespace {

using FormationData::Grid;

struct BuiltIn {
    const char* name;
    FormationPosData slots[11];
};

// Withdrawn formations keep their name.
constexpr BuiltIn builtIns[FormationData::NumBuiltIn] = {
    // 0
    {"4-4-2", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {2, 5}, {0, 5}, {4, 5}, {2, 8}, {4, 8}, {6, 5}}},
    {"4-3-3", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {3, 5}, {1, 5}, {5, 5}, {3, 8}, {1, 7}, {5, 7}}},
    {"4-5-1", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {2, 4}, {0, 5}, {4, 4}, {3, 8}, {3, 6}, {6, 5}}},
    {"3-4-3", {{3, 0}, {1, 2}, {5, 2}, {3, 2}, {2, 5}, {4, 5}, {0, 5}, {6, 5}, {3, 8}, {1, 8}, {5, 8}}},
    {"3-5-2", {{3, 0}, {1, 2}, {5, 2}, {3, 2}, {3, 4}, {4, 5}, {0, 5}, {2, 5}, {4, 8}, {2, 8}, {6, 5}}},
    // 5
    {"3-3-4", {}},
    {"5-4-1", {{3, 0}, {1, 2}, {5, 2}, {3, 2}, {0, 3}, {6, 3}, {1, 5}, {3, 4}, {3, 8}, {3, 6}, {5, 5}}},
    {"5-3-2 A", {}},
    {"5-2-3", {{3, 0}, {1, 2}, {5, 2}, {3, 2}, {0, 4}, {6, 4}, {2, 5}, {4, 5}, {3, 8}, {1, 8}, {5, 8}}},
    {"4-4-2 B", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {3, 4}, {0, 5}, {3, 6}, {2, 8}, {4, 8}, {6, 5}}},
    // 10
    {"4-3-3 B", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {3, 4}, {2, 5}, {4, 5}, {3, 8}, {0, 7}, {6, 7}}},
    {"4-5-1 B", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {2, 5}, {0, 5}, {4, 5}, {3, 8}, {3, 4}, {6, 5}}},
    {"4-2-3-1", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {2, 4}, {1, 6}, {4, 4}, {3, 8}, {3, 6}, {5, 6}}},
    {"4-3-2-1", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {3, 4}, {1, 5}, {5, 5}, {3, 8}, {2, 6}, {4, 6}}},
    {"4-4-1-1", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {2, 5}, {0, 5}, {4, 5}, {2, 8}, {4, 7}, {6, 5}}},
    // 15
    {"4-3-1-2", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {3, 5}, {1, 5}, {3, 7}, {2, 8}, {4, 8}, {5, 5}}},
    {"3-4-1-2", {{3, 0}, {1, 2}, {5, 2}, {3, 2}, {2, 5}, {4, 5}, {0, 5}, {6, 5}, {2, 8}, {3, 7}, {4, 8}}},
    {"5-3-2 B", {{3, 0}, {1, 2}, {5, 2}, {3, 1}, {0, 4}, {6, 4}, {2, 5}, {3, 4}, {4, 8}, {2, 8}, {4, 5}}},
    {"5-3-2 C", {}},
    {"4-2-4", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {2, 5}, {0, 7}, {4, 5}, {2, 8}, {4, 8}, {6, 7}}},
    // 20
    {"4-2-2-2", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {2, 4}, {1, 6}, {4, 4}, {2, 8}, {4, 8}, {5, 6}}},
    {"3-4-2-1", {}},
    {"4-1-3-2", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {1, 6}, {3, 6}, {3, 4}, {2, 8}, {4, 8}, {5, 6}}},
    {"3-4-2-1", {{3, 0}, {1, 2}, {5, 2}, {3, 2}, {2, 4}, {4, 4}, {0, 5}, {6, 5}, {3, 8}, {2, 7}, {4, 7}}},
    {"4-2-3-1 B", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {2, 4}, {0, 6}, {4, 4}, {3, 8}, {3, 6}, {6, 6}}},
    // 25
    {"5-4-1 B", {}},
    {"4-4-2 C", {{3, 0}, {0, 2}, {6, 2}, {2, 2}, {4, 2}, {3, 4}, {1, 5}, {3, 6}, {2, 8}, {4, 8}, {5, 5}}},
    {"3-1-3-3", {{3, 0}, {1, 2}, {5, 2}, {3, 2}, {3, 4}, {1, 5}, {1, 8}, {5, 5}, {3, 8}, {3, 6}, {5, 8}}},
};

constexpr bool IsWithdrawn(const BuiltIn& formation) {
    return formation.slots[0] == FormationPosData{};
}

// With four at the back slot 4 is the fourth defender.
constexpr bool HasThreeAtTheBack(int formationID) {
    return formationID < FormationData::NumBuiltIn && builtIns[formationID].slots[4].y > 2;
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
    return IsWithdrawn(formation) ? std::span<const FormationPosData>() : formation.slots;
}

std::array<int, 11> FormationData::GetSlotPositions(int formationID) {
    static const Grid<int> grid = SlotPositionGrid();
    const bool wingBacks = HasThreeAtTheBack(formationID);
    std::array<int, 11> positions{};
    std::ranges::transform(GetFormation(formationID), positions.begin(), [&](FormationPosData cell) {
        const int mask = grid[cell.y][cell.x];
        // The wide midfielders in front of three defenders are wing backs, not wingers.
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
