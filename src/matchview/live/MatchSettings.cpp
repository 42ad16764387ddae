#include "matchview/live/MatchSettings.h"

#include "platform/Preferences.h"

MatchSettings MatchSettings::Load() {
    MatchSettings settings;
    for (const auto& [key, setting, first, last] : matchSettingKeys) {
        const int chosen = Preferences::GetInt(key, first - 1);
        if (chosen >= first && chosen <= last)
            settings.*setting = chosen;
        else
            Preferences::Set(key, settings.*setting);
    }
    if (settings.speedLevel == QuickPlay) settings.highlightMode = QuickPlay; // a quick match is one by both
    return settings;
}

void MatchSettings::Choose(int MatchSettings::*setting, int value) {
    this->*setting = value;
    for (const MatchSettingKey& each : matchSettingKeys) {
        if (each.setting == setting) Preferences::Set(each.key, value);
    }
}
