#include "matchview/FixtureKitHelper.h"

#include <gtest/gtest.h>

using namespace FixtureKitHelper;

namespace {

TEST(FixtureKitHelper, MeasuresColoursAsTheEyeDoes) {
    constexpr Colour black{0, 0, 0}, white{}, red{1, 0, 0}, blue{0, 0, 1};
    EXPECT_NEAR(ColorDelta(black, white), 100, 0.1);
    EXPECT_NEAR(ColorDelta(red, blue), 176.3, 0.2);
}

TEST(FixtureKitHelper, AKeeperStandsOutFromBothSides) {
    constexpr Colour yellow{1, 0.9f, 0}, sky{0.4f, 0.7f, 1}, red{0.9f, 0.1f, 0.2f};
    EXPECT_EQ(GetHomeKeeperColor(sky, red), (Colour{0.725f, 1, 0}));
    EXPECT_EQ(GetHomeKeeperColor(yellow, red), (Colour{0, 0.725f, 1}));
}

} // namespace
