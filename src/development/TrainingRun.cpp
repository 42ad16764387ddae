#include "development/TrainingRun.h"

#include "club/ManagedClubProfile.h"
#include "core/PreferenceKeys.h"
#include "development/Training.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "online/AnalyticsLogger.h"
#include "online/CustomerDataController.h"
#include "persistence/SaveGame.h"
#include "platform/Preferences.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/mood/PlayerTeamCohesion.h"
#include "players/squad/PlayerSquad.h"
#include "shop/AdsController.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <utility>

namespace {

using TrainingRun::Report;

const std::vector<int>& Squad() {
    return Club::GetPlayers(Game::GetCurrentUserClubID())->players;
}

Report Before() {
    Report rows;
    for (const int id : Squad()) {
        Training::AddTrainingPlayer(id);
        TrainedPlayer& row = rows.emplace_back();
        row.PlayerID = id;
        row.IsInjured = Player::IsInjured(id);
        row.InDecline = Player::GetInDecline(id);
        row.Rating = Player::GetDisplayRatingPrecise(id);
        row.Cohesion = Player::GetTeamCohesion(id).Total();
        row.Fitness = Player::GetFitness(id);
    }
    return rows;
}

void FillInWhatCameOfIt(Report& rows) {
    for (TrainedPlayer& row : rows) {
        row.RatingAfter = Player::GetDisplayRatingPrecise(row.PlayerID);
        row.CohesionAfter = Player::GetTeamCohesion(row.PlayerID).Total();
        row.FitnessAfter = Player::GetFitness(row.PlayerID);
    }
    std::ranges::stable_sort(rows, std::greater{}, &TrainedPlayer::Gain);
}

// All that a run changes in the career
class Undo {
  public:
    Undo() {
        for (const int id : Club::GetPlayersInclLoanedOut(Game::GetCurrentUserClubID()))
            ratings.emplace_back(id, Player::Get(id).CacheRating);
    }
    ~Undo() {
        game.g_trainingDrillManager->TrainingPlayer = std::move(records);
        game.g_trainingManager->LastReportSummary = summary;
        Game::CurrentManagedClub().PlayerStatus = std::move(status);
        game.Random.SetSeed(seed);
        for (const auto& [id, rating] : ratings) Player::Get(id).CacheRating = rating;
        game.g_ClubPlayer.at(Game::GetCurrentUserClubID()).players = std::move(squad);
    }
    Undo(const Undo&) = delete;
    Undo& operator=(const Undo&) = delete;

  private:
    Game& game = *Game::instance;
    Dictionary<int, TrainingPlayer> records = game.g_trainingDrillManager->TrainingPlayer;
    TrainingReportSummary summary = game.g_trainingManager->LastReportSummary;
    Dictionary<int, PlayerStatusInfo> status = Game::CurrentManagedClub().PlayerStatus;
    int seed = game.Random.GetSeed();
    std::vector<std::pair<int, byte>> ratings;
    std::vector<int> squad = Squad(); // in its order
};

void Remember(const Report& rows) {
    constexpr int OldestYoungPlayer = 22;
    Game& game = *Game::instance;
    TrainingPlayerChanges changes{game.CurrentDate, {}};
    for (const TrainedPlayer& row : rows) {
        changes.PlayerChanges[row.PlayerID] = static_cast<float>(row.Gain());
        if (!row.HasImproved()) continue;
        game.g_trainingManager->AddImprovedPlayer(row.PlayerID);
        if (Player::GetAge(row.PlayerID) > OldestYoungPlayer) continue;
        game.ManagedClubProfile->CheckObjectiveProgress(ClubObjectiveSubType::YoungPlayerDevelopment,
                                                        row.PointsGained());
    }
    game.g_trainingManager->Remember(std::move(changes));
}

void Track() {
    constexpr const char* names[] = {"attacking", "defending", "goalkeeping",
                                     "physical",  "technical", "tactical"};
    AnalyticsLogger::LogEvent("trainingSession");
    for (const TrainingSession session : Game::instance->g_trainingManager->Sessions) {
        if (session < TrainingSession::ATTACKING) continue;
        const int type = static_cast<int>(session) - static_cast<int>(TrainingSession::ATTACKING);
        AnalyticsLogger::LogEvent(std::string("trainingDrill_") + names[type]);
    }
}

} // namespace

// Does it, looks, and takes it back: what is shown can't differ from what will be booked.
Report TrainingRun::Expect() {
    Report rows = Before();
    const Undo undo;
    Training::Process();
    FillInWhatCameOfIt(rows);
    return rows;
}

Report TrainingRun::Run() {
    Game& game = *Game::instance;
    Report rows = Before();
    Training::Process();
    FillInWhatCameOfIt(rows);
    Remember(rows);
    if (game.g_trainingManager->IsTrainingAvailable()) game.g_trainingManager->StartWeek();
    game.g_taskListManager->CheckForNewTasks();
    Preferences::Set(Constants::PREFS_ANALYTICS_RUN_TRAINING, 1);
    Track();
    return rows;
}

void TrainingRun::Buy(std::function<void(Report)> whenTrained) {
    const int cost = Game::instance->g_trainingManager->TrainingCreditCost;
    CustomerDataController::ConsumeItem(
        0, cost,
        [cost, whenTrained = std::move(whenTrained)] {
            Game::instance->g_trainingManager->RaiseExtraCost();
            Report report = Run();
            AnalyticsLogger::LogEvent("trainingSessionExtraCredits",
                                      {{"creditsSpent", "creditsSpent_" + std::to_string(cost)}});
            whenTrained(std::move(report));
        },
        {{"clubdataid", std::to_string(Club::GetClubDataID(Game::GetCurrentUserClubID()))}});
}

void TrainingRun::Earn(std::function<void(Report)> whenTrained) {
    AdsController::ShowRewardVideo([whenTrained = std::move(whenTrained)] {
        Game::instance->g_trainingManager->UsedRewardAd = true;
        Report report = Run();
        SaveGame::SaveData();
        for (const char* event : {"trainingSessionExtraRewardAd", "adReward_trainingExtra"})
            AnalyticsLogger::LogEvent(event);
        whenTrained(std::move(report));
    });
}
