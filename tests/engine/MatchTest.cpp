// Whole matches: from the line-up to the last whistle.
#include "TestMatch.h"

TEST(Match, BeginsWithItsLineUp) {
    TestMatch test(7);
    cMatch& match = test.match;
    EXPECT_EQ(match.historyLength(), 1);
    EXPECT_EQ(match.engineState, engineStates::MATCH_FIRST_STATE);
    EXPECT_EQ(match.team(HOME).goalDirection, -match.team(AWAY).goalDirection);
    for (const Side side : bothSides) EXPECT_EQ(match.team(side).players.size(), 11);
}
