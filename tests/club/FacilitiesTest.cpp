#include "club/Facilities.h"

#include "career/Game.h"
#include "club/FacilityManager.h"

#include <gtest/gtest.h>

namespace {

using namespace FacilitiesConstants;

TEST(Facilities, GiveStarsByTheLevelOfTheirBuilding) {
    Game::instance = std::make_unique<Game>();
    Game::instance->FacilityManager->FacilityLevels[FacilityManager::Training] = 5;
    Game::instance->FacilityManager->FacilityLevels[FacilityManager::ClubZone] = 3;
    EXPECT_EQ(Facilities::GetUpgradeLevel(TRAINING_ATTACKING), 3);
    EXPECT_EQ(Facilities::GetUpgradeLevel(TRAINING_DEFENDING), 2);
    EXPECT_EQ(Facilities::GetUpgradeLevel(YOUTH_POTENTIAL), 0);
    EXPECT_EQ(Facilities::GetUpgradeLevel(TRAINING_CAPACITY), 0);
    EXPECT_FLOAT_EQ(Facilities::GetClubzoneRevenueIncrease(CLUB_TICKET_PRICE), 0.075f);
    EXPECT_FLOAT_EQ(Facilities::GetNextLevelClubzoneRevenueIncrease(CLUB_MERCHANDISE), 0.1f);
    Game::instance.reset();
}

} // namespace
