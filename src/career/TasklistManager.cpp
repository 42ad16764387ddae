#include "career/TasklistManager.h"

#include "career/Game.h"
#include "club/ManagedClubProfile.h"
#include "development/Training.h"
#include "profile/UserManagerProfileController.h"
#include "ui/UI.h"
#include "world/Club.h"

#include <algorithm>

using namespace Constants;

namespace {

int TrainingSessions() {
    return Game::instance->g_trainingManager->IsTrainingAvailable() ? 1 : 0;
}
int UnspentManagerPoints() {
    return std::min(UserManagerProfileController::GetManagerPoints(), 1);
}

const Dictionary<TaskType, TaskKind> Kinds = {
    {TaskType::ScoutReturned, {"IconImages/icon_scout", "scout-reports", SCOUT_REPORTS_SCREEN, true}},
    {TaskType::ScoutAvailable, {"IconImages/icon_scout", "scout-assign", SCOUT_ASSIGNMENTS_SCREEN, false}},
    {TaskType::TrainingAvailable,
     {"IconImages/icon_training", "training", TRAINING_DRILLS_SCREEN, false, true, TrainingSessions}},
    {TaskType::YouthIntake, {"IconImages/icon_youth", "sign-intake-header", YOUTH_PLAYERS_SCREEN, true}},
    {TaskType::SignSponsor, {"IconImages/icon_club_zone", "sponsor", CLUBZONE_REPORTS_SCREEN, false}},
    {TaskType::BoardConfidenceChange, {"IconImages/icon_manager", "board", BOARD_SCREEN, true, false}},
    {TaskType::ObjectiveComplete, {"IconImages/icon_manager_tick", "objectives", BOARD_SCREEN, true, false}},
    {TaskType::ObjectiveReminder, {"IconImages/icon_manager", "objectives", BOARD_SCREEN, true, false}},
    {TaskType::NewJobsAvailable, {"IconImages/icon_manager", "msg-job-offer-title", BOARD_SCREEN, true}},
    {TaskType::TeamMonthAward, {"IconImages/icon_player_award", "award-totm", LEAGUE_HISTORY_SCREEN, true}},
    {TaskType::NxGen, {"IconImages/icon_goal", "task-nxgen", WORLD_NEWS_SCREEN, true}},
    {TaskType::Zava50, {"IconImages/icon_goal", "task-goal-50", WORLD_NEWS_SCREEN, true}},
    {TaskType::ManagerPointsAvailable,
     {"IconImages/icon_manager_points", "manager-points", MANAGER_SCREEN, false, true, UnspentManagerPoints}},
    {TaskType::ManagerLevelUp, {"IconImages/icon_manager_level_up", "manager-level", MANAGER_SCREEN, true}},
    {TaskType::LowFinances, {"IconImages/icon_finances", "faq-8-t", FINANCE_OVERVIEW_SCREEN, true}},
};

} // namespace

const TaskKind& TasklistManager::KindOf(TaskType type) {
    return Kinds.at(type);
}

void TasklistManager::CreateStartingTasks() {
    for (const TaskType type : {TaskType::TrainingAvailable, TaskType::ScoutAvailable, TaskType::SignSponsor})
        CreateTask(type);
}

void TasklistManager::CreateTask(TaskType type, int optionalData) {
    if (KindOf(type).InChallenges || !Game::ChallengeMode) Tasklist.push_back({type, optionalData});
}

void TasklistManager::RemoveTask(TaskType type) {
    const auto oldest = std::ranges::find(Tasklist, type, &TasklistTask::Type);
    if (oldest != Tasklist.end()) Tasklist.erase(oldest);
}

void TasklistManager::CheckForNewTasks() {
    for (const auto& [type, kind] : Kinds) {
        if (!kind.Waiting) continue;
        const int waiting = kind.Waiting();
        while (Count(type) > waiting) RemoveTask(type);
        while (Count(type) < waiting) CreateTask(type);
    }
    RemindOfObjectives();
}

// Of what can still be built this season, late in it and not too often.
void TasklistManager::RemindOfObjectives() {
    constexpr int monthsOfRest = 2;
    constexpr int halfOfTheSeason = 20; // league games
    const Game& game = *Game::instance;
    if (Count(TaskType::ObjectiveReminder) > 0
        || ObjectiveReminderDate.addMonths(monthsOfRest) >= game.CurrentDate
        || Club::GetNumberOfLeagueGamesPlayed(Game::GetCurrentUserClubID()) <= halfOfTheSeason)
        return;
    const bool isWaiting =
        std::ranges::any_of(game.ManagedClubProfile->ObjectivesList, [](const ClubObjectivesData& objective) {
            return objective.IsAboutBuilding() && !objective.Completed;
        });
    if (!isWaiting) return;
    CreateTask(TaskType::ObjectiveReminder);
    ObjectiveReminderDate = game.CurrentDate;
}

std::vector<TaskType> TasklistManager::GetTypes() const {
    std::vector<TaskType> types;
    for (const TasklistTask& task : Tasklist) {
        if (std::ranges::count(types, task.Type) == 0) types.push_back(task.Type);
    }
    return types;
}

int TasklistManager::Count(TaskType type) const {
    return static_cast<int>(std::ranges::count(Tasklist, type, &TasklistTask::Type));
}

void TasklistManager::Open(TaskType type) {
    const int openedFor = std::ranges::find(Tasklist, type, &TasklistTask::Type)->OptionalData;
    const TaskKind& kind = KindOf(type);
    if (kind.RemoveOnClick) { // with all that the same page tells
        std::erase_if(Tasklist, [=](const TasklistTask& task) {
            return task.Type == type && task.OptionalData == openedFor;
        });
    }
    UI::ChangeScreen(kind.ScreenID, openedFor == -1 ? ScreenOptions() : openedFor);
}
