// How a manager loses a club and takes another.
#include "club/Facilities.h"
#include "club/ManagedClubProfile.h"
#include "club/ManagerData.h"
#include "club/Stadium.h"
#include "competitions/Schedule.h"
#include "competitions/Season.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/Matchday.h"
#include "core/ScreenIds.h"
#include "development/Scouting.h"
#include "development/Training.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/TasklistManager.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "online/CustomerDataController.h"
#include "online/NotificationController.h"
#include "persistence/SaveGame.h"
#include "players/mood/ConcernChecks.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

// The board parts with whom it no longer trusts, unless his club stands about where it belongs. First comes a
// letter, and everybody has half a year.
bool Game::ProcessManagerSacking() {
    constexpr int leagueGamesOfGrace = 10, monthsOfGrace = 6;
    constexpr int safeConfidence = 20; // percent
    constexpr int hopelessConfidence = 10;
    if (DEBUG_TOOLS_PROCESSING || ChallengeMode) return false;
    if (Club::GetNumberOfLeagueGamesPlayed(GetCurrentUserClubID()) <= leagueGamesOfGrace) return false;

    ClubConfidence& board = ManagedClubProfile->CurrentClubConfidence;
    if (board.BoardConfidence > safeConfidence || board.IsClubWhereItBelongs()) return false;
    if (board.BoardConfidence > hopelessConfidence && Rand.Int(2) == 0) return false;
    return !board.Warn()
           && CurrentDate >= ManagedClubProfile->GetCurrentCareerEntry().StartDate.addMonths(monthsOfGrace);
}

void Game::MoveManager(int managerID, short clubID) {
    ManagerData& manager = instance->g_ManagerData.at(managerID);
    manager.ClubID = clubID;
    if (managerID != 0) return;
    const DateTime today = instance->CurrentDate;
    if (!manager.CareerHistory.empty()) manager.CareerHistory.back().EndDate = today;
    CareerEntry entry;
    entry.ClubID = clubID;
    entry.StartDate = today;
    entry.EndDate = DateTime::max();
    manager.CareerHistory.push_back(std::move(entry));
}

void Game::TakeJobOffer(short clubID) {
    ModalController::CloseAllModals();
    g_scheduledMessages.clear();
    transferInstance->TakeJobOffer(clubID);

    ManagedCountry = Club::GetAssociationID(clubID);
    Facilities::ResetFacilities(); // what the new club earns depends on these two
    Stadium::TakeOver(clubID);
    if (const FixtureRef left = matchInHand->g_matchday_nextfix) // his successor plays it
        g_season->Schedule.UpdateUnplayedFixtureDate(*left);
    ManagedClub& club = CurrentManagedClub();
    club.Init(clubID, true);
    ConcernChecks::RunForClub(ConcernType::SquadStatus, clubID); // what they ask for today holds tomorrow
    ManagedClubProfile->TakeJobOffer(clubID);
    club.WelcomeManager();
    MoveManager(0, clubID);
    g_season->Schedule.UpdateUnplayedFixtureDateForDisplayAndManagedClub(CurrentDate);
    g_season->Schedule.UpdateAssociationForArrangedFriendlies(clubID, ManagedCountry);

    *g_scouting = {};
    g_scouting->Init();
    YouthAcademy::ClearYouthAcademy();
    *g_trainingManager = {};
    *g_taskListManager = {};
    g_taskListManager->CreateStartingTasks();
    NotificationController::CancelScheduledNotifications(); // of the old club
    Matchday::ScheduleNextMatchReminders();
    UI::ClearScreens(); // what they show belongs to the old club
    UI::UpdateTopBar();
    UI::ChangeScreen(Constants::CLUB_OVERVIEW_SCREEN);
    SaveGame::SaveData();
    if (!DEBUG_TOOLS_PROCESSING)
        CustomerDataController::SaveUserManagerProfile(); // in which his last job ends
}
