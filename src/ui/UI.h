// The one way by which the career speaks to the person: screens, toasts and the loading panel. Names no
// widget. Without a window the same calls work on the same element tree.
#pragma once

#include "core/ScreenIds.h"

#include <string>
#include <variant>
#include <vector>

struct MatchdayResultsFixturesScreenStackOpts {
    int scheduleIndex = 0; // a place in the schedule
};
struct MatchPreviewScreenStackOpts {
    std::vector<int> homeLineup;
    std::vector<int> awayLineup;
};
struct CupDrawScreenStackOpts {
    int cupDataID = -1;
    int competitionID = -1; // of a continental competition
};

// What a screen is opened for: an id, a page of it, or its own record.
using ScreenOptions = std::variant<std::monostate, int, std::string, MatchdayResultsFixturesScreenStackOpts,
                                   MatchPreviewScreenStackOpts, CupDrawScreenStackOpts>;

namespace UI {
extern int g_currentscreen;

void ChangeScreen(int screenID, ScreenOptions options = {});
void RefreshScreen(); // after something that it shows has changed
void ShowToast(const std::string& text);
void UpdateTopBar();
void ShowGenericLoading(const std::string& text = "");
void HideGenericLoading();
} // namespace UI
