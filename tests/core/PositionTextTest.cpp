#include "core/PositionText.h"

#include "core/PlayerConstants.h"
#include "core/Translation.h"

#include <gtest/gtest.h>

using namespace Constants;

TEST(PositionText, NeighbouringLinesShareTheirSides) {
    const struct {
        int positions;
        const char* text;
    } cases[] = {{PLAYER_POS_GK | PLAYER_POS_DC, "GK"},
                 {PLAYER_POS_DC | PLAYER_POS_DMC, "D,DMC"},
                 {PLAYER_POS_DR | PLAYER_POS_DL, "DRL"},
                 {PLAYER_POS_MC | PLAYER_POS_FC, "M,FC"},
                 {PLAYER_POS_DMR | PLAYER_POS_MR | PLAYER_POS_AMR, "DM,M,AMR"},
                 {PLAYER_POS_DL | PLAYER_POS_FL, "D,FL"},
                 {PLAYER_POS_DR | PLAYER_POS_ML, "DR,ML"},
                 {0, ""}};
    for (const auto& [positions, text] : cases) EXPECT_EQ(Helpers::GetPlayerPositionString(positions), text);
}

TEST(PositionText, MostLanguagesNameEachPlace) {
    Translation::UseLanguage("de_DE");
    EXPECT_EQ(Helpers::GetPlayerPositionString(PLAYER_POS_DC), "IV");
    EXPECT_EQ(Helpers::GetPlayerPositionString(PLAYER_POS_DC | PLAYER_POS_DMC), "IV,\u200bDM");
    Translation::UseLanguage("en_EN");
    EXPECT_EQ(Helpers::GetPlayerPositionString(PLAYER_POS_DC), "DC");
}

TEST(PositionText, EveryPositionBelongsToOneLine) {
    const struct {
        int positions, line, mask;
    } cases[] = {{PLAYER_POS_GK | PLAYER_POS_DC, 0, 1},
                 {PLAYER_POS_DMC, 1, 14},
                 {PLAYER_POS_AML, 2, 8176},
                 {PLAYER_POS_FC, 3, 57344},
                 {0, 3, 57344}};
    for (const auto& [positions, line, mask] : cases) {
        EXPECT_EQ(Helpers::GetPlayerBasicPosition(positions), line) << positions;
        EXPECT_EQ(Helpers::GetPlayerBasicPositionMask(positions), mask) << positions;
    }
}

TEST(PositionText, EveryStyleHasAName) {
    EXPECT_EQ(GetAllPlayerPositions().size(), 16u);
    EXPECT_EQ(GetAllPlayerDescriptions().size(), 21u);
    for (int style : GetAllPlayerDescriptions())
        EXPECT_EQ(Helpers::GetPlayerDescriptionString(style).find("###"), std::string::npos) << style;
    EXPECT_EQ(Helpers::GetPlayerDescriptionString(26), "");
}
