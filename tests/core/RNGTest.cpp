#include "core/RNG.h"

#include <gtest/gtest.h>

#include <stdexcept>

TEST(Rand, StepsAreTheKnownSequence) {
    const struct {
        std::int32_t seed;
        std::vector<std::int32_t> steps;
    } cases[] = {
        {1, {16807, 282475249, 1622650073, 984943658, 1144108930}},
        {0, {0, 1, 16807, 282475249}}, // state 0 is left by a counter
        {2147483647, {0}},
        {-1, {2147466840}},
    };
    for (const auto& [seed, steps] : cases) {
        Rand rand(seed);
        for (std::int32_t step : steps) EXPECT_EQ(rand.Next(), step) << "from seed " << seed;
    }
}

TEST(RNG, ABoundOfZeroGivesZeroWithoutAStep) {
    RNG random(77);
    EXPECT_EQ(random.GetRand(0), 0);
    EXPECT_EQ(random.GetRand(-5, 0), 0);
    EXPECT_EQ(random.GetRand(3.5, 0.0), 0.0);
    EXPECT_EQ(random.GetSeed(), 77);
}

TEST(RNG, ASeededDrawLeavesNoTrace) {
    RNG random(0);
    {
        const SeededDraw draw(random, 0);
        EXPECT_EQ(random.rand.Next(), 0);
    }
    EXPECT_EQ(random.rand.Next(), 0); // the counter that lifts it out of state 0 is where it was
}

TEST(RNG, ShuffleTakesOneStepForEachElement) {
    RNG random(1);
    std::vector<int> items = CreateRangedList(4);
    Shuffle(items, random);
    EXPECT_EQ(items, (std::vector{1, 2, 3, 0}));
    EXPECT_EQ(random.GetSeed(), 984943658);
}

TEST(RNG, WeightedRandNeverTakesAWeightOfZero) {
    RNG random(1);
    const std::vector<std::pair<int, int>> rows = {{5, 0}, {7, 10}};
    for (int i = 0; i < 100; ++i) EXPECT_EQ(WeightedRand(rows, random), 7);
    const std::vector<std::pair<int, int>> none = {{5, 0}};
    EXPECT_EQ(WeightedRand(none, random), 0);
}

TEST(RNG, NobodyIsChosenFromAnEmptyList) {
    RNG random(1);
    std::vector<int> nobody;
    EXPECT_THROW(SelectRandomElement(nobody, random), std::out_of_range);
}
