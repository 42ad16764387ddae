#include "club/FacilityTrees.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/FacilitiesConstants.h"

#include <gtest/gtest.h>

using namespace FacilitiesConstants;

TEST(FacilityTrees, HaveTenLevelsThatImproveTheirOwnUpgrades) {
    for (const auto& [facility, tree] : CONST_FACILITY_TECH_TREES) {
        EXPECT_EQ(tree.Levels.size(), 10u);
        for (const FacilityLevel& level : tree.Levels) {
            EXPECT_FALSE(level.Benefits.empty());
            for (const auto& [upgrade, amount] : level.Benefits)
                EXPECT_GT(amount, 0) << facility << " " << upgrade;
        }
    }
}

TEST(FacilityTrees, TakeOtherLevelsAsAWholeOrNotAtAll) {
    FacilityTree& youth = CONST_FACILITY_TECH_TREES.at(FacilityManager::YouthAcademy);
    const FacilityTree before = youth;
    EXPECT_FALSE(Balance::OverrideLevels(FacilityManager::YouthAcademy, R"({"Levels": [{"Level": 1}]})"));
    EXPECT_EQ(youth.Levels.size(), 10u);
    EXPECT_TRUE(Balance::OverrideLevels(FacilityManager::YouthAcademy, R"({"Levels": [{"Level": 1, "Cost": 5,
        "DaysToComplete": 7, "ManagerLevelRequired": 1, "Benefits": {"14": 1.5, "10": 2}}]})"));
    ASSERT_EQ(youth.Levels.size(), 1u);
    EXPECT_EQ(youth.Levels[0].Benefits.keys(), (std::vector<int>{YOUTH_PER_INTAKE, YOUTH_INTAKE_SIZE}));
    youth = before;
}

// Files that name such a number end the program otherwise, once the facility's page is opened.
TEST(FacilityTrees, CanNameAnUpgradeThatDoesNotExist) {
    EXPECT_EQ(Facilities::GetUpgradeName(static_cast<Upgrade>(8)), "UNKNOWN");
    EXPECT_EQ(Facilities::GetFacilityName(7), "Unknown");
}
