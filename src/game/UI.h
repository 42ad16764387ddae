// The one way by which the career speaks to the person: screens, toasts and the loading panel. Names no
// widget. Without a window the same calls work on the same element tree.
#pragma once

#include "core/ScreenIds.h"
#include "game/ScreenOptions.h"
#include "platform/Fields.h"

#include <string>
#include <string_view>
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
    FIELDS(cupDataID, competitionID)
};

namespace UI {
// --- Screens
extern int g_currentscreen;

// With forceRedraw it begins anew, as for somebody who comes from elsewhere.
void ChangeScreen(int screenID, ScreenOptions options = {}, bool forceRedraw = false);
void RefreshScreen(); // after something that it shows has changed
void BackButton();    // closes what is on top, else goes back one screen, else asks whether to leave
bool GoingBack();     // while a screen is drawn: it should look as the person left it
void ClearStack();    // no way back from here
void ClearScreens();  // all are built anew: another club, another career
void DrawClubScreen(int clubID); // the user's squad, or another club's profile

// --- The frame around them
void SetupUI();       // once, at the start of the game
void DrawInGameUI();  // a career has begun or was loaded: bars, and the club's overview
void HideInGameUI();  // back in the menus
bool IsTopBarShown(); // he is at his desk, and not in a match or a ceremony
void UpdateTopBar();
void ContinueButtonClick(); // one press of Continue

// --- Short messages that go by themselves
void ShowToast(const std::string& text);
void ShowSaveToast(); // the game is being saved...
void ShowSaveToastDone(bool success);
void ShowMusicToast(const std::string& song);
void ShowChallengeToast(const std::string& title, const std::string& text);

// What was earned flies from where the person tapped to its place in the top bar, which counts up when it
// arrives. Comes before UpdateTopBar.
void DrawCashFlying();
void DrawCreditsFlying();
void DrawBoostsFlying();
void DrawManagerFlying(); // his points
void DrawVIPFlying();     // his star as a member

void ShowGenericLoading(); // an answer is on its way
void HideGenericLoading();
} // namespace UI
