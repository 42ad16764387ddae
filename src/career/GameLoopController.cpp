#include "game/GameLoopController.h"

#include "competitions/Season.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/ScreenIds.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "profile/UsersChallenge.h"
#include "tactics/Team.h"
#include "world/ManagedClub.h"

using namespace Constants;

GameLoopController GameLoopController::Instance;

int GameLoopController::GetScreenPriority(int screenID) {
    switch (screenID) {
    case CLUB_OVERVIEW_SCREEN:
        return 1;
    case INBOX_SCREEN:
        return 3;
    case MATCHDAY_RESULTS_SCREEN:
        return 4;
    case MATCH_PREVIEW_SCREEEN:
        return 5;
    case CUP_DRAW_SCREEN:
        return 6;
    case END_OF_SEASON_SCREEN:
        return 7;
    case CHALLENGE_END_SCREEN:
        return 8;
    default:
        return 2;
    }
}

void GameLoopController::Stop(ChangeScreenCommand command) {
    stopLooping = true;
    const bool queuedOneStays =
        changeScreenCommand.Execute
        && GetScreenPriority(changeScreenCommand.screenID) >= GetScreenPriority(command.screenID);
    if (!queuedOneStays) std::swap(changeScreenCommand, command);
    if (command.screenID == CUP_DRAW_SCREEN)
        Game::CurrentManagedClub().WaitingDraws.push_back(command.draw); // for the next press
}

void GameLoopController::PauseGameLoop(int screenID) {
    if (screenID == -1) screenID = CLUB_OVERVIEW_SCREEN;
    Stop({screenID, [screenID] { UI::ChangeScreen(screenID); }});
}

void GameLoopController::PauseGameLoopForTactics() {
    Stop({TACTICS_SCREEN, [] {
              if (UI::g_currentscreen != TACTICS_SCREEN) UI::ChangeScreen(TACTICS_SCREEN);
          }});
}

// The place in the schedule is asked for when the screen comes: more may have been played by then.
void GameLoopController::StopAtMatches(int (Schedule::*place)() const) {
    Stop({MATCHDAY_RESULTS_SCREEN, [place] {
              const int index = (Game::instance->g_season->Schedule.*place)();
              UI::ChangeScreen(MATCHDAY_RESULTS_SCREEN, MatchdayResultsFixturesScreenStackOpts{index});
          }});
}

void GameLoopController::PauseGameLoopForMatchdayFixturesScreen() {
    StopAtMatches(&Schedule::GetUnplayedScheduleIndex);
}

void GameLoopController::PauseGameLoopForMatchdayResultsScreen() {
    StopAtMatches(&Schedule::GetPlayedScheduleIndex);
}

void GameLoopController::PauseGameLoopForMatchdayPreviewScreen() {
    const auto lineup = [](const Team& team) { return std::vector(team.lineup.begin(), team.lineup.end()); };
    const MatchPreviewScreenStackOpts options{lineup(Game::instance->matchInHand->g_tm[0]),
                                              lineup(Game::instance->matchInHand->g_tm[1])};
    Stop({MATCH_PREVIEW_SCREEEN, [options] { UI::ChangeScreen(MATCH_PREVIEW_SCREEEN, options); }});
}

void GameLoopController::PauseGameLoopForMatchdaySquadNumberModal() {
    Stop({MATCH_PREVIEW_SCREEEN, ModalController::ShowSquadNumberModalForNextMatch});
}

void GameLoopController::PauseGameLoopForPreMatchBoostModal() {
    Stop({MATCH_PREVIEW_SCREEEN, ModalController::ShowPreMatchPlayerBoostModal});
}

void GameLoopController::StopAtDraw(CupDrawScreenStackOpts draw) {
    Stop({CUP_DRAW_SCREEN, [draw] { UI::ChangeScreen(CUP_DRAW_SCREEN, draw); }, draw});
}

void GameLoopController::PauseGameLoopForCupDraw(int cupDataID) {
    StopAtDraw({.cupDataID = cupDataID});
}

void GameLoopController::PauseGameLoopForContinentalDraw(int competitionID) {
    StopAtDraw({.competitionID = competitionID});
}

void GameLoopController::PauseGameLoopEndOfSeason() {
    Game::SaveNextContinue = true;
    Stop({END_OF_SEASON_SCREEN, [] {
              UI::ChangeScreen(END_OF_SEASON_SCREEN);
              UI::ClearStack(); // there is only one look at the old season
          }});
}

void GameLoopController::DelayAtMatches(float seconds, int (Schedule::*place)() const) {
    delayLooping = true;
    DelayInSecs = seconds;
    delayScreenCommand = {MATCHDAY_RESULTS_SCREEN, [place] {
                              UI::g_currentscreen = Instance.pressedOn = MATCHDAY_RESULTS_SCREEN;
                              LoadingPanel::ShowMatches((Game::instance->g_season->Schedule.*place)());
                          }};
}

void GameLoopController::DelayGameLoopForMatchdayFixturesScreen() {
    DelayAtMatches(1, &Schedule::GetUnplayedScheduleIndex);
}

void GameLoopController::DelayGameLoopForMatchdayResultsScreen() {
    DelayAtMatches(2, &Schedule::GetPlayedScheduleIndex);
}

void GameLoopController::Reset(int openScreen) {
    pressedOn = openScreen;
    stopLooping = false;
    changeScreenCommand = {};
    if (auto& draws = Game::CurrentManagedClub().WaitingDraws; !draws.empty()) {
        const CupDrawScreenStackOpts draw = draws.front();
        draws.erase(draws.begin());
        StopAtDraw(draw);
    }
    const Message* newest = Messages::GetNewestMessage();
    lastMessageDate = newest ? newest->Date : DateTime::min();
}

bool GameLoopController::NewUnreadMessageAvailable() const {
    const Message* newest = Messages::GetNewestMessage();
    return newest && newest->Date > lastMessageDate;
}

// With new mail the user lands where he sees it, unless something more important waits.
void GameLoopController::ShowInboxIfApplicable() {
    constexpr int lessImportantThanMail = 2;
    if (!changeScreenCommand.Execute
        || GetScreenPriority(changeScreenCommand.screenID) > lessImportantThanMail)
        return;
    if (NewUnreadMessageAvailable()) {
        changeScreenCommand = {CLUB_OVERVIEW_SCREEN, [] { UI::ChangeScreen(CLUB_OVERVIEW_SCREEN); }};
    }
}

void GameLoopController::ShowNextScreen() {
    if (changeScreenCommand.Execute && !Game::instance->matchInHand->ReturningFromMatchday)
        changeScreenCommand.Execute();
}

void GameLoopController::ShowDelayScreen() {
    if (delayScreenCommand.Execute && !Game::instance->matchInHand->ReturningFromMatchday)
        delayScreenCommand.Execute();
}
