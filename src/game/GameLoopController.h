// Decides when a press of Continue ends and which screen it ends on. Many processes may ask for a screen in
// one pass; the one with the highest priority is shown.
#pragma once

#include "core/DateTime.h"
#include "game/UI.h"

#include <functional>

class Schedule;

class GameLoopController {
  public:
    static GameLoopController Instance;

    bool stopLooping = false;
    bool delayLooping = false;
    float DelayInSecs = 5;
    DateTime lastMessageDate;
    int pressedOn = 0; // the screen on which Continue was pressed, or which was shown for a moment since

    // End the press with a screen
    void PauseGameLoop(int screenID); // -1 is the club overview
    void PauseGameLoopForTactics();   // whoever is there already stays, with nothing more to go back over
    void PauseGameLoopForMatchdayFixturesScreen();
    void PauseGameLoopForMatchdayResultsScreen();
    void PauseGameLoopForMatchdayPreviewScreen();
    void PauseGameLoopForMatchdaySquadNumberModal();
    void PauseGameLoopForPreMatchBoostModal();
    void PauseGameLoopForCupDraw(int cupDataID);
    void PauseGameLoopForContinentalDraw(int competitionID);
    void PauseGameLoopEndOfSeason();

    // Show something for a moment and go on
    void DelayGameLoopForMatchdayFixturesScreen();
    void DelayGameLoopForMatchdayResultsScreen();

    bool IsPaused() const { return stopLooping; }
    bool IsDelayed() const { return delayLooping; }
    void Reset(int openScreen);
    bool NewUnreadMessageAvailable() const;
    void ShowInboxIfApplicable();
    void ShowNextScreen();
    void ShowDelayScreen();
    static int GetScreenPriority(int screenID);

  private:
    // A screen and how it is shown; the priority comes from the screen's id.
    struct ChangeScreenCommand {
        int screenID = 0; // 0 for none
        std::function<void()> Execute;
        CupDrawScreenStackOpts draw; // that it shows: it can wait
    };
    ChangeScreenCommand changeScreenCommand;
    ChangeScreenCommand delayScreenCommand;

    void Stop(ChangeScreenCommand command);
    void StopAtDraw(CupDrawScreenStackOpts draw);
    void StopAtMatches(int (Schedule::*place)() const);
    void DelayAtMatches(float seconds, int (Schedule::*place)() const);
};
