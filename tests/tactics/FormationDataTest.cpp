#include "tactics/FormationData.h"

#include "club/ManagedClubProfile.h"
#include "core/PlayerConstants.h"
#include "game/Game.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <bit>
#include <set>

using namespace Constants;

namespace {

constexpr int FullBackRight = PLAYER_POS_DR | PLAYER_POS_DMR, FullBackLeft = PLAYER_POS_DL | PLAYER_POS_DML;
constexpr int Midfield = PLAYER_POS_DMC | PLAYER_POS_MC;

TEST(Formations, PutElevenPlayersOnCellsOfTheirOwn) {
    const std::set<int> withdrawn = {5, 7, 18, 21, 25}; // new ones may take their places
    for (int id = 0; id < FormationData::NumBuiltIn; ++id) {
        const auto formation = FormationData::GetFormation(id);
        EXPECT_FALSE(FormationData::GetName(id).empty()) << id;
        if (formation.empty() && withdrawn.contains(id)) {
            EXPECT_EQ(FormationData::GetSlotPositions(id), (std::array<int, 11>{}));
            continue;
        }
        ASSERT_EQ(formation.size(), 11u) << id;
        EXPECT_EQ(formation[0], (FormationPosData{3, 0}));
        std::set<std::pair<int, int>> cells;
        std::array<int, 9> rows{};
        for (const auto& [x, y] : formation) {
            cells.insert({x, y});
            ++rows.at(y);
        }
        EXPECT_EQ(cells.size(), 11u) << id;
        const std::string name = FormationData::GetName(id);
        const int forwards = rows[7] + rows[8];
        EXPECT_TRUE(rows[1] + rows[2] >= 3 && forwards >= 1 && forwards <= 4) << name;
    }
    EXPECT_EQ(FormationData::GetName(23), "3-4-2-1");
}

TEST(Formations, AskEachSlotForAPosition) {
    const int wingerRight = PLAYER_POS_DMR | PLAYER_POS_MR | PLAYER_POS_AMR;
    const int wingerLeft = PLAYER_POS_DML | PLAYER_POS_ML | PLAYER_POS_AML;
    EXPECT_EQ(
        FormationData::GetSlotPositions(0),
        (std::array<int, 11>{PLAYER_POS_GK, FullBackRight, FullBackLeft, PLAYER_POS_DC, PLAYER_POS_DC,
                             Midfield, wingerRight, Midfield, PLAYER_POS_FC, PLAYER_POS_FC, wingerLeft}));
    // With three at the back the wide men of the same row are no wingers.
    const std::array<int, 11> threeAtTheBack = FormationData::GetSlotPositions(3);
    EXPECT_EQ(threeAtTheBack[6], PLAYER_POS_DMR | PLAYER_POS_MR);
    EXPECT_EQ(threeAtTheBack[7], PLAYER_POS_DML | PLAYER_POS_ML);
}

TEST(Formations, KnowWhoIsAtHomeWhere) {
    struct {
        FormationPosData cell;
        int positions;
    } cases[] = {{{3, 0}, PLAYER_POS_GK},
                 {{0, 3}, PLAYER_POS_DR | PLAYER_POS_DMR},
                 {{3, 4}, PLAYER_POS_DMC},
                 {{0, 5}, PLAYER_POS_DMR | PLAYER_POS_MR},
                 {{1, 7}, PLAYER_POS_AMR | PLAYER_POS_FR},
                 {{2, 7}, PLAYER_POS_AMC | PLAYER_POS_FC},
                 {{6, 8}, PLAYER_POS_AML | PLAYER_POS_FL}};
    for (const auto& [cell, positions] : cases)
        EXPECT_EQ(FormationData::g_black_gridpos[cell.y][cell.x], positions) << cell.x << ", " << cell.y;

    const auto level = [](PlayerPosition position, int x, int y) {
        return FormationData::Grid_outtapos_multi[std::countr_zero(unsigned(position))][y][x];
    };
    EXPECT_EQ(level(PLAYER_POS_AMR, 6, 7), 1);
    EXPECT_EQ(level(PLAYER_POS_DL, 5, 4), 2);
    EXPECT_GE(level(PLAYER_POS_DR, 0, 5), 15);
    EXPECT_GE(level(PLAYER_POS_FC, 3, 0), 15);
}

TEST(Formations, TellHowAPlayerFitsACell) {
    using enum FormationData::Fit;
    constexpr FormationPosData rightBack{0, 2}, centreBack{2, 2}, striker{3, 8};
    EXPECT_EQ(FormationData::GetOutOfPosition(PLAYER_POS_DR, rightBack), Natural);
    EXPECT_EQ(FormationData::GetOutOfPosition(PLAYER_POS_DR, centreBack), Makeshift);
    EXPECT_EQ(FormationData::GetOutOfPosition(PLAYER_POS_DR, striker), Lost);
    EXPECT_EQ(FormationData::GetOutOfPosition(PLAYER_POS_DR | PLAYER_POS_FC, striker), Natural);
    EXPECT_EQ(FormationData::GetOutOfPosition(0, striker), Lost);
}

TEST(Formations, OfTheUserBelongToHisCareer) {
    constexpr int saved = 29;
    Game::instance = std::make_unique<Game>();
    EXPECT_EQ(FormationData::GetName(saved), "Empty");
    CustomFormation& custom = Game::instance->ManagedClubProfile->CustomFormations[saved];
    custom.Name = "4-4-2*";
    std::ranges::copy(FormationData::GetFormation(0), custom.Formation.begin());
    custom.Formation[10] = {0, 5};
    EXPECT_EQ(FormationData::GetName(saved), "4-4-2*");
    EXPECT_EQ(FormationData::GetFormation(saved)[10], (FormationPosData{0, 5}));
    EXPECT_EQ(FormationData::GetSlotPositions(saved)[10],
              PLAYER_POS_DMR | PLAYER_POS_MR | PLAYER_POS_AMR); // as with four at the back

    Game::instance = std::make_unique<Game>();
    EXPECT_TRUE(FormationData::GetFormation(saved).empty());
    Game::instance.reset();
}

} // namespace
