// How a career begins: the world takes its first shape, and the user his club.
#include "club/FacilityManager.h"
#include "club/JobApplicationManager.h"
#include "club/ManagedClubProfile.h"
#include "club/ManagerData.h"
#include "club/Stadium.h"
#include "competitions/Fixture.h"
#include "competitions/GameHealthCheck.h"
#include "competitions/PreSeason.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/LeagueTables.h"
#include "competitions/matchday/Matchday.h"
#include "core/CompetitionConstants.h"
#include "core/PlayerConstants.h"
#include "core/Translation.h"
#include "development/Scouting.h"
#include "development/Training.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/TasklistManager.h"
#include "inbox/MessageManager.h"
#include "inbox/RandomEvent.h"
#include "online/AnalyticsLogger.h"
#include "online/CareerEvents.h"
#include "online/NotificationController.h"
#include "persistence/SaveGame.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/PlayerList.h"
#include "players/ability/PlayerPotentialManager.h"
#include "players/mood/PlayerConcernsScheduler.h"
#include "players/newcomers/PlayerRespawn.h"
#include "players/squad/PlayerSquad.h"
#include "profile/UsersChallenge.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/ClubFigures.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"
#include "world/Staff.h"

using namespace Constants;

namespace {

constexpr int NoManager = -1;

void TakeClub(Game& game, short clubID) {
    game.g_startClubID = clubID;
    game.g_startLeagueID = Club::GetLeagueDataId(clubID);
    game.ManagedCountry = Club::GetAssociationID(clubID);
    game.SetStartDate(game.g_startLeagueID);
    ContinentalComp::RemoveInvalidCompetitions();
    for (int league : game.g_LeagueData.keys()) LeagueData::Init(league);

    *game.jobApplicationManager = JobApplicationManager(game.StartDate);
    game.g_youthManager->NextYouthIntakeDate = game.StartDate.addMonths(1).addDays(1 - game.StartDate.day());
    Game::MoveManager(0, clubID);
}

void StartCompetitions(Game& game) {
    for (int association : std::vector<int>(game.ChosenCountries)) Association::CreateAndInit(association);
    PreSeason::GenerateFriendlies();
    for (auto& [id, competition] : game.g_continentalCompetitions) competition.ReadContinentalStructure();
    game.ReInitialiseCups(game.ChosenCountries);
}

// Potentials first: ratings, successors and characters follow from them.
void ShapePlayers(Game& game) {
    LoanManager::SetupPreGameLoans();
    PlayerPotentialManager::GenerateAllPlayersPotential();
    PlayerList::RefreshPlayerCachedRatings();
    game.g_player_respawnprofile->Init();
    for (auto& [id, player] : game.g_PlayerData) player.HiddenAttributes.Init(id);
}

void SignContracts(Game& game, short clubID) {
    PlayerList::GeneratePlayerContracts();
    game.managedClub[0].ApplyWageTrait();
    for (int player : Club::GetPlayers(clubID)->players) Training::AddTrainingPlayer(player);
    game.transferInstance->Process();
}

// The scouts have looked around before the user came: forwards, midfielders, defenders.
void CreateStartGameScoutReports(Game& game) {
    static const std::vector<int> positions[] = {
        {PLAYER_POS_FL, PLAYER_POS_FC, PLAYER_POS_FR, PLAYER_POS_AML, PLAYER_POS_AMR},
        {PLAYER_POS_DMC, PLAYER_POS_ML, PLAYER_POS_MC, PLAYER_POS_MR, PLAYER_POS_AMC},
        {PLAYER_POS_DL, PLAYER_POS_DC, PLAYER_POS_DR, PLAYER_POS_DML, PLAYER_POS_DMR}};
    const double balance = game.managedClub[0].Balance;
    for (const std::vector<int>& wanted : positions) {
        const ScoutingOptions options{
            .positions = wanted, .age = {21, 33}, .value = {balance / 2, balance * 2}, .contractLength = 10};
        const int scout = game.g_scouting->GetAvailableScoutId();
        if (scout >= 0 && game.g_scouting->CreateScoutCountryReport(scout, options))
            game.g_scouting->ProcessUncompleteScoutReports(game.g_scouting->ScoutingSearch.back().searchid);
    }
}

void RemindOfFirstMatch(const Game& game) {
    constexpr int HalfADay = 43'200; // seconds
    const short club = Game::GetCurrentUserClubID();
    const std::optional<NextFixtureInfo> next = game.GetNextFixture(club);
    NotificationController::CancelScheduledNotifications(); // of another career
    if (!next || next->fixture->competitiontype != CONST_COMPETITION_TYPE_FRIENDLY)
        return Matchday::ScheduleNextMatchReminders();
    const auto [home, away] = next->fixture->clubId;
    NotificationController::ScheduleNotification(
        HalfADay, Game::GameName,
        Translation::GetText("push-notification-friendly-match",
                             {{"your club", Club::GetName(home)}, {"Club Name", Club::GetName(away)}}),
        NotificationController::TYPE_MATCH_FRIENDLY);
}

// What the manager finds on his first morning: his aims, tasks, reports and letters.
void PrepareDesk(Game& game, short clubID) {
    Helpers::calculateTableEntries();
    game.playerConcernsScheduler->Process();
    game.g_playerDataIDLookup.clear();
    game.g_ClubDataIDLookup.clear();
    game.g_ManagerDataIDLookup.clear();
    *game.ManagedClubProfile = {game.g_season->SeasonID, clubID};
    if (Game::ChallengeMode && game.UsersChallenge->CurrentChallenge) game.UsersChallenge->InitChallenge();
    game.g_taskListManager->CreateStartingTasks();
    game.g_clubRating = Helpers::getClubPlayersRating(clubID);
    CreateStartGameScoutReports(game);
    ContinentalComp::ProgressCompetitionIfRequired();
    PreSeason::AnnounceFixtures();
    MessageManager::NewAppointment(clubID, toInt(game.managedClub[0].Balance)); // he reads the newest first
}

} // namespace

Routine Game::Init(short clubID, int seed) {
    GameHealthCheck::state = {}; // of the last one
    LoadingPanel::ShowProgress("loading-fixture-data", 0.2);
    co_await ToWorker();
    // A seed of 0 would let some draws depend on what was played before.
    Seed = seed == -1 ? 1 + Rand.Int(999) : seed;
    Random.SetSeed(Seed);
    RandomEvent::MEDIA_QUESTION_SENT_TODAY = false; // another career may have been played before
    const int previousManager = Club::GetManagerID(clubID);
    TakeClub(*this, clubID);

    co_await ToMain();
    LoadingPanel::ShowProgress("loading-fixture-data", 0.4);
    co_await ToWorker();
    StartCompetitions(*this);

    co_await ToMain();
    LoadingPanel::ShowProgress("loading-squad-data", 0.6);
    co_await ToWorker();
    ShapePlayers(*this);
    *FacilityManager = {};
    g_scouting->Init();
    managedClub.assign(1, {});
    SquadStatusManager::InitNewGame();
    InitRGYBCodes();
    managedClub[0].Init(clubID, false);

    co_await ToMain();
    LoadingPanel::ShowProgress("loading-league", 0.75);
    co_await ToWorker();
    SignContracts(*this, clubID);

    co_await ToMain();
    LoadingPanel::ShowProgress("loading-transfer-data", 0.85);
    co_await ToWorker();
    Stadium::TakeOver(clubID);
    Staff::GenerateStaff();
    managedClub[0].StartWages = Club::GetWages(clubID);

    co_await ToMain();
    LoadingPanel::ShowProgress("loading-please-wait", 0.9);
    co_await ToWorker();
    if (!Association::GetAllSeasonIDsForDate(ManagedCountry, StartDate).empty()) // its first one has begun
        Season::processNewSeasonManagedClub(ManagedCountry);
    transferInstance->SendMessages(ManagedCountry);
    if (previousManager != NoManager && previousManager != 0) MoveManager(previousManager, 0);

    co_await ToMain();
    LoadingPanel::ShowProgress("loading-please-wait", 0.95);
    co_await ToWorker();
    PrepareDesk(*this, clubID);
    SaveGame::SaveData(SaveGame::currentSlot, true, true);

    co_await ToMain();
    CareerEvents::TrackNewGame();
    if (transferInstance->transferWindowHandler.insideTransferWindow(static_cast<short>(ManagedCountry)))
        AnalyticsLogger::LogEvent("transferwindowopen");
    RemindOfFirstMatch(*this);
}

void Game::SetStartDate(int leagueID) {
    StartDate = {};
    const DateTime season = Association::GetFirstSeasonDetails(LeagueData::GetAssocID(leagueID)).StartDate;
    StartDate = CurrentDate = season.addDays(-1).date().addHours(14);
}

void Game::InitRGYBCodes() {
    const SeededDraw draw(Random, Seed);
    Club::InitRGYBCodes();
    ManagerData::InitRGYBCodes();
    PlayerList::InitRGYBCodes();
}
