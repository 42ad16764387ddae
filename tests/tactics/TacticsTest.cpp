#include "tactics/Tactics.h"

#include "core/PlayerConstants.h"

#include <gtest/gtest.h>

using namespace Constants;
using namespace Tactics;

namespace {

TEST(TacticalPositions, NameEveryPartOfThePitch) {
    struct {
        FormationPosData cell;
        TacticalPos tactical;
        int position;
    } cases[] = {{{3, 0}, TacticalPos::GK, PLAYER_POS_GK},    {{0, 0}, TacticalPos::GK, PLAYER_POS_GK},
                 {{0, 2}, TacticalPos::DLR, PLAYER_POS_DR},   {{3, 1}, TacticalPos::DC, PLAYER_POS_DC},
                 {{6, 4}, TacticalPos::DMLR, PLAYER_POS_DML}, {{1, 3}, TacticalPos::DM, PLAYER_POS_DMC},
                 {{5, 5}, TacticalPos::MC, PLAYER_POS_MC},    {{0, 5}, TacticalPos::MLR, PLAYER_POS_MR},
                 {{1, 6}, TacticalPos::AM, PLAYER_POS_AMC},   {{6, 6}, TacticalPos::AMLR, PLAYER_POS_AML},
                 {{1, 7}, TacticalPos::AMLR, PLAYER_POS_AMR}, {{2, 7}, TacticalPos::AM, PLAYER_POS_AMC},
                 {{1, 8}, TacticalPos::FLR, PLAYER_POS_FR},   {{2, 8}, TacticalPos::FC, PLAYER_POS_FC},
                 {{5, 8}, TacticalPos::FLR, PLAYER_POS_FL}};
    for (const auto& [cell, tactical, position] : cases) {
        EXPECT_EQ(GetTacticalPosFromPosition(cell), tactical) << cell.x << ", " << cell.y;
        EXPECT_EQ(GetFormationPosition(cell), position) << cell.x << ", " << cell.y;
    }
}

TEST(Roles, AreAnIndexIntoWhatThePlaceOffers) {
    constexpr FormationPosData centreBack = {3, 2}, rightBack = {0, 2}, centreForward = {2, 8};
    EXPECT_EQ(GetRoleIndex(centreBack, CONST_POSITION_DESC_BALL_PLAYING_DEF), 2);
    EXPECT_EQ(GetRoleIndex(centreBack, CONST_POSITION_DESC_WINGBACK), 0);
    EXPECT_EQ(GetRoleIndex(rightBack, CONST_POSITION_DESC_WINGBACK), 1);
    EXPECT_EQ(GetRoleIndex(centreForward, CONST_POSITION_DESC_DEEP_FWD), 3);
    EXPECT_EQ(AvailableRoles(TacticalPos::UNKNOWN).front(), PlayerRoles::EMPTY);
}

TEST(Marking, FollowsTheMostDangerousOpponent) {
    EXPECT_EQ(GetMarkingPosPriority(TacticalPos::DC, TacticalPos::FC), TOP);
    EXPECT_EQ(GetMarkingPosPriority(TacticalPos::DLR, TacticalPos::FLR), TOP);
    EXPECT_EQ(GetMarkingPosPriority(TacticalPos::FC, TacticalPos::AM), LOW);
    EXPECT_EQ(GetMarkingPosPriority(TacticalPos::DC, TacticalPos::GK), PosPriority::NONE);
    EXPECT_EQ(GetMarkingPosPriority(TacticalPos::UNKNOWN, TacticalPos::FC), PosPriority::NONE);
}

} // namespace
