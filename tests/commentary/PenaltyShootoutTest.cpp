#include "commentary/PenaltyShootout.h"

#include <gtest/gtest.h>

#include <set>

namespace {

TEST(PenaltyShootout, IsDecidedByItsLastKickWithTheScoreThatWasDrawn) {
    RNG random(5);
    std::set<std::array<int, 2>> scores;
    for (int i = 0; i < 2000; ++i) {
        PenaltyShootout shootout({10, 1, {9, 8, 7}}, {20, 2, {19, 18}}, random);
        ASSERT_TRUE(shootout.runShootout());
        EXPECT_TRUE(shootout.penaltyWriter.errors.empty()) << shootout.displayPenData();
        const auto account = shootout.penaltyWriter.getCommentary();
        const auto& last = account.lines.back();
        const bool isFirst = account.firstClub == 10;
        EXPECT_EQ(shootout.shootoutScore,
                  (std::array{isFirst ? last.score1 : last.score2, isFirst ? last.score2 : last.score1}))
            << shootout.displayPenData();
        scores.insert(shootout.shootoutScore);
    }
    EXPECT_EQ(scores.size(), 8u);
}

TEST(PenaltyShootout, KnowsWhenNobodyCanCatchUp) {
    EXPECT_EQ(PenaltyShootout::isShootoutWinner({3, 0}, {3, 3}), 1);
    EXPECT_EQ(PenaltyShootout::isShootoutWinner({3, 0}, {3, 2}), 0);
    EXPECT_EQ(PenaltyShootout::isShootoutWinner({2, 4}, {4, 4}), 2);
    EXPECT_EQ(PenaltyShootout::isShootoutWinner({5, 5}, {6, 5}), 0);
    EXPECT_EQ(PenaltyShootout::isShootoutWinner({5, 6}, {6, 6}), 2);
}

} // namespace
