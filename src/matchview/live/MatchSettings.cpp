#include "matchview/live/MatchSettings.h"

#include "platform/Preferences.h"

#include <algorithm>

MatchSettings MatchSettings::Load() {
    MatchSettings settings;
    for (const auto& [key, setting] : matchSettingKeys) {
        if (!Preferences::Has(key)) Preferences::Set(key, settings.*setting);
        settings.*setting = Preferences::GetInt(key);
    }
    // A quick match is one by both.
    if (settings.speedLevel == QuickPlay) settings.highlightMode = QuickPlay;
    if (settings.highlightMode != QuickPlay) settings.speedLevel = std::clamp(settings.speedLevel, 0, 4);
    return settings;
}

void MatchSettings::Choose(int MatchSettings::*setting, int value) {
    this->*setting = value;
    for (const auto& [key, known] : matchSettingKeys) {
        if (known == setting) Preferences::Set(key, value);
    }
}
