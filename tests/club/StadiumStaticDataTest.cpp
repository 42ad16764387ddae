#include "club/StadiumStaticData.h"
#include "club/Stadium.h"

#include <gtest/gtest.h>

#include <stdexcept>

using namespace StadiumStaticData;

TEST(StadiumStaticData, PiecesHoldMoreWithEachLevelAndSideStandsTheMost) {
    for (int level = 2; level <= 8; ++level)
        for (int place = 0; place < 8; ++place)
            EXPECT_GT(GetStadiumPieceCapacity(level, place), GetStadiumPieceCapacity(level - 1, place));
    EXPECT_GT(GetStadiumPieceCapacity(5, 0), GetStadiumPieceCapacity(5, 2));
    EXPECT_EQ(GetStadiumPieceCapacity(5, 0), GetStadiumPieceCapacity(5, 4));
    EXPECT_GT(GetStadiumPieceCapacity(5, 6), GetStadiumPieceCapacity(5, 7));
    EXPECT_THROW(GetStadiumPieceCapacity(9, 0), std::out_of_range);
    EXPECT_EQ(GetStadiumPieceBuildDays(1), 98);
    EXPECT_EQ(GetStadiumPieceBuildDays(8), 294);
}

// Somebody is rewarded for it.
TEST(StadiumStaticData, AGroundCanGrowToAHundredThousandSeats) {
    int seats = 0;
    for (int place = 0; place < Stadium::NUM_STANDS; ++place)
        seats += StadiumStaticData::GetStadiumPieceCapacity(Stadium::MAX_STAND_LEVEL, place);
    EXPECT_GE(seats, 100'000);
}
