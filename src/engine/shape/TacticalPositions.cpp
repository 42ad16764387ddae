#include "engine/shape/TacticalPositions.h"

#include "core/PlayerConstants.h"

#include <vector>

namespace {

using namespace Constants;
using Tactics::TacticalPos;
using enum Tactics::PlayerRoles;

// What a row of the grid is called, in its middle and on its flanks.
struct RowOfGrid {
    int line;
    TacticalPos centre;
    TacticalPos flank;
    int flankWidth; // columns on either side
};

constexpr RowOfGrid rows[FormationData::GRID_NUM_ROWS] = {
    {PLAYER_POS_GK, TacticalPos::GK, TacticalPos::GK, 0},
    {PLAYER_POS_D, TacticalPos::DC, TacticalPos::DLR, 1},
    {PLAYER_POS_D, TacticalPos::DC, TacticalPos::DLR, 1},
    {PLAYER_POS_DM, TacticalPos::DM, TacticalPos::DMLR, 1},
    {PLAYER_POS_DM, TacticalPos::DM, TacticalPos::DMLR, 1},
    {PLAYER_POS_M, TacticalPos::MC, TacticalPos::MLR, 1},
    {PLAYER_POS_AM, TacticalPos::AM, TacticalPos::AMLR, 1},
    {PLAYER_POS_AM, TacticalPos::AM, TacticalPos::AMLR, 2},
    {PLAYER_POS_F, TacticalPos::FC, TacticalPos::FLR, 2},
};

constexpr int Flanks = PLAYER_POS_LEFT | PLAYER_POS_RIGHT;

// The side of the pitch as a mask of positions.
int SideOfPitch(FormationPosData cell) {
    const int flankWidth = rows[cell.y].flankWidth;
    if (cell.x < flankWidth) return PLAYER_POS_RIGHT;
    return cell.x >= FormationData::GRID_NUM_COLS - flankWidth ? PLAYER_POS_LEFT : ~Flanks;
}

} // namespace

int Tactics::GetFormationPosition(FormationPosData cell) {
    return rows[cell.y].line & SideOfPitch(cell);
}

Tactics::TacticalPos Tactics::GetTacticalPosFromPosition(FormationPosData cell) {
    return SideOfPitch(cell) & Flanks ? rows[cell.y].flank : rows[cell.y].centre;
}

std::span<const Tactics::PlayerRoles> Tactics::AvailableRoles(TacticalPos position) {
    static const std::vector<PlayerRoles> none = {EMPTY};
    static const std::vector<PlayerRoles> roles[] = {
        none,
        /* GK   */ {KEEPER, MODERN_KEEPER},
        /* DC   */ {GENERAL_DEF, STOPPER, BALL_PLAYING_DEF},
        /* DLR  */ {FULL_BACK, WING_BACK},
        /* DM   */ {BALL_WINNING_MID, DEEP_LYING_PLAYMAKER, BOX_TO_BOX},
        /* DMLR */ {FULL_BACK, WING_BACK, WIDE_MID},
        /* MC   */
        {GENERAL_MID, BALL_WINNING_MID, BOX_TO_BOX, PLAYMAKER, ADV_PLAYMAKER},
        /* MLR  */ {WIDE_MID, WINGER, WING_BACK, PLAYMAKER},
        /* AM   */ {ADV_PLAYMAKER, SUPPORT_STRIKER},
        /* AMLR */ {WINGER, ADV_PLAYMAKER, WIDE_FORWARD},
        /* FC   */ {GENERAL_FORWARD, TARGET_MAN, FINISHER, DEEP_LYING_FORWARD},
        /* FLR  */ {WIDE_FORWARD, GENERAL_FORWARD, WINGER},
    };
    return position == TacticalPos::UNKNOWN ? none : roles[static_cast<int>(position)];
}

Tactics::PosPriority Tactics::GetMarkingPosPriority(TacticalPos own, TacticalPos opponent) {
    // A row for each own position; the opponents in the same order: GK DC DLR DM
    // DMLR MC MLR AM AMLR FC FLR
    static constexpr byte priorities[11][11] = {
        /* GK   */ {0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0},
        /* DC   */ {0, 1, 1, 2, 2, 3, 3, 5, 4, 6, 5},
        /* DLR  */ {0, 1, 3, 2, 3, 3, 4, 4, 5, 4, 6},
        /* DM   */ {0, 0, 0, 1, 1, 2, 2, 5, 4, 4, 3},
        /* DMLR */ {0, 0, 3, 1, 3, 2, 3, 4, 5, 4, 4},
        /* MC   */ {0, 0, 0, 1, 1, 2, 2, 3, 3, 4, 4},
        /* MLR  */ {0, 0, 0, 1, 1, 2, 2, 3, 3, 4, 4},
        /* AM   */ {0, 0, 0, 0, 0, 0, 0, 2, 2, 3, 3},
        /* AMLR */ {0, 0, 0, 0, 0, 0, 0, 2, 2, 3, 3},
        /* FC   */ {0, 0, 0, 0, 0, 0, 0, 2, 2, 3, 3},
        /* FLR  */ {0, 0, 0, 0, 0, 0, 0, 2, 2, 3, 3},
    };
    if (own < TacticalPos::GK || opponent < TacticalPos::GK) return NONE;
    return static_cast<PosPriority>(priorities[static_cast<int>(own) - 1][static_cast<int>(opponent) - 1]);
}
