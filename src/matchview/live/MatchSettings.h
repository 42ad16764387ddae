// How a person likes to watch matches. The device remembers each choice.
#pragma once

#include "core/PreferenceKeys.h"

#include <array>

struct MatchSettings {
    enum MatchViewType { View_3D = 1, View_2D = 2 };
    enum eReplayType { Enabled = 1, Disabled = 2 };
    static constexpr std::array<float, 5> matchSpeeds{1, 4, 10, 30, 90}; // match seconds in a real one
    static constexpr int QuickPlay = 5; // as a speed and as a choice of highlights

    int speedLevel = 4; // an index of matchSpeeds
    int highlightMode = 1;
    int currentCameraMode = 0;
    int replaysEnabled = Enabled;
    int currentMatchView = View_3D;
    int currentHighlightView = View_3D;
    int quickMatchHighlightsEnabled = 1;
    int quickMatchReplaysEnabled = 1;

    static MatchSettings Load(); // writes down what was never chosen, or can't be
    void Choose(int MatchSettings::*setting, int value);
};

struct MatchSettingKey {
    const char* key;
    int MatchSettings::*setting;
    int first, last; // choice
};
inline constexpr std::array<MatchSettingKey, 8> matchSettingKeys{{
    {Constants::PREFS_MATCH_CAMERA_MODE, &MatchSettings::currentCameraMode, 0, 3},
    {Constants::PREFS_MATCH_SPEED, &MatchSettings::speedLevel, 0, MatchSettings::QuickPlay},
    {Constants::PREFS_HIGHLIGHT_MODE, &MatchSettings::highlightMode, 0, MatchSettings::QuickPlay},
    {Constants::PREFS_REPLAYS_ENABLED, &MatchSettings::replaysEnabled, 1, 2},
    {Constants::PREFS_MATCH_VIEW, &MatchSettings::currentMatchView, 1, 2},
    {Constants::PREFS_HIGHLIGHT_VIEW, &MatchSettings::currentHighlightView, 1, 2},
    {Constants::PREFS_MATCH_QUICK_GOALS, &MatchSettings::quickMatchHighlightsEnabled, 0, 1},
    {Constants::PREFS_MATCH_QUICK_REPLAYS, &MatchSettings::quickMatchReplaysEnabled, 0, 1},
}};
