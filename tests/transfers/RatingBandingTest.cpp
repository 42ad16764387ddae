#include "transfers/TransferProfile.h"

#include <gtest/gtest.h>

namespace {

TEST(RatingBanding, StartsANewBandAtItsLowestRating) {
    const std::pair<int, int> bandOfRating[] = {{30, 0}, {69, 0}, {70, 1}, {79, 1}, {80, 2}, {84, 2},
                                                {85, 3}, {89, 3}, {90, 4}, {94, 4}, {95, 5}, {99, 5}};
    for (const auto& [rating, band] : bandOfRating) {
        EXPECT_EQ(RatingBandingGroup::getPlayerRatingBandingId(rating), band) << rating;
    }
}

TEST(RatingBanding, CoversWhatIsMissingWithBetterPlayersOnly) {
    RatingBandingGroup before, now;
    before.bands[5].numForwards = 2, now.bands[5].numForwards = 3;
    before.bands[4].numForwards = 2, now.bands[4].numForwards = 1;
    before.bands[4].numMidfielders = 2;
    now.bands[3].numMidfielders = 2;
    const RatingBandingGroup missing = now.Differences(before);
    EXPECT_EQ(missing.bands[4].numMidfielders, 2);
    int all = 0;
    for (const RatingBanding& band : missing.bands) all += band.numberAllPosition();
    EXPECT_EQ(all, 2);
}

TEST(TransferProfile, CountsASpareGoalkeeperOneBandLower) {
    TransferProfileData squad;
    squad.ratingBandings.bands[5].numKeepers = 2;
    squad.checkGoalkeepers();
    EXPECT_EQ(squad.ratingBandings.bands[5].numKeepers, 1);
    EXPECT_EQ(squad.ratingBandings.bands[4].numKeepers, 1);
}

} // namespace
