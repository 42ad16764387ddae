#include "online/ServerSettings.h"

#include "platform/Json.h"

#include <gtest/gtest.h>

TEST(ServerSettings, CloseCareersAndTellOfAMaintenance) {
    ServerSettings::Read({{"Settings", {{"GameAccess", 2}}}});
    EXPECT_FALSE(ServerSettings::IsStartingNewSavesBlocked());
    EXPECT_TRUE(ServerSettings::IsLoadingSavesBlocked());
    EXPECT_FALSE(ServerSettings::ShouldShowUpcomingMaintenance(0)) << "it has passed";
    constexpr std::int64_t Year2100 = 4'102'444'800'000;
    EXPECT_TRUE(ServerSettings::ShouldShowUpcomingMaintenance(Year2100));

    ServerSettings::Read({{"SettingsContainer", {{"GameAccess", 3}, {"MaintenanceMode", true}}}});
    EXPECT_TRUE(ServerSettings::IsStartingNewSavesBlocked());
    EXPECT_TRUE(ServerSettings::ShouldShowUpcomingMaintenance(0)) << "it is going on";
    ServerSettings::Read({{"SettingsContainer", json::Value::object()}});
}
