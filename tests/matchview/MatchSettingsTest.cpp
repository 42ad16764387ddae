#include "matchview/live/MatchSettings.h"
#include "platform/Preferences.h"

#include <gtest/gtest.h>

TEST(MatchSettings, AreTheUsualOnesWhereTheDeviceRemembersNonsense) {
    for (const int nonsense : {-1, 9}) {
        for (const MatchSettingKey& each : matchSettingKeys) Preferences::Set(each.key, nonsense);
        const MatchSettings settings = MatchSettings::Load();
        for (const auto& [key, setting, first, last] : matchSettingKeys) {
            EXPECT_EQ(settings.*setting, MatchSettings().*setting) << key;
            EXPECT_EQ(Preferences::GetInt(key), settings.*setting) << key;
        }
    }
    Preferences::Set(Constants::PREFS_MATCH_CAMERA_MODE, 3);
    EXPECT_EQ(MatchSettings::Load().currentCameraMode, 3);
    Preferences::Set(Constants::PREFS_MATCH_CAMERA_MODE, 0);
}
