// The one way by which the career speaks to the person: screens, toasts and the loading panel. Names no
// widget. Without a window the same calls work on the same element tree.
#pragma once

#include "core/ScreenIds.h"
#include "ui/ScreenOptions.h"

#include <string>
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

namespace UI {
extern int g_currentscreen;

void ChangeScreen(int screenID, ScreenOptions options = {});
void RefreshScreen(); // after something that it shows has changed
void BackButton();    // closes what is on top, else goes back one screen, else asks whether to leave
void ClearStack();    // no way back from here
void ClearScreens();  // all are built anew: another club, another career
void DrawClubScreen(int clubID); // the user's squad, or another club's profile

void ShowToast(const std::string& text);
void UpdateTopBar();
void ShowGenericLoading(const std::string& text = "");
void HideGenericLoading();
} // namespace UI
