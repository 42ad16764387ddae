#include "game/TasklistManager.h"

#include "club/AwardType.h"
#include "club/FacilityManager.h"
#include "club/JobApplicationManager.h"
#include "club/ManagedClubProfile.h"
#include "development/Training.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/MessageID.h"
#include "inbox/Messages.h"
#include "profile/ChallengeController.h"
#include "profile/UserManagerProfileController.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

using namespace Constants;

namespace {

const TransferBidManager& Bids() {
    return Game::instance->transferInstance->bidManager;
}

int TrainingSessions() {
    return Game::instance->g_trainingManager->IsTrainingAvailable() ? 1 : 0;
}
int MissingSponsor() {
    return Game::CurrentManagedClub().CurrentSponsor.ID == 0 ? 1 : 0;
}
int UnspentManagerPoints() {
    const bool canLearn = !ChallengeController::HasChallengeLimitation(ChallengeLimitations::NoManagerTraits);
    return canLearn && UserManagerProfileController::GetManagerPoints() > 0 ? 1 : 0;
}

int OpenJobs() {
    const JobApplicationManager& jobs = *Game::instance->jobApplicationManager;
    return jobs.currentClubs.empty() && jobs.GetOffers().empty() ? 0 : 1;
}

int WaitingBids() {
    return Bids().getWaitingBidCountFromClub(Game::GetCurrentUserClubID());
}
int WaitingLoanBids() {
    return Bids().loanManager.getWaitingLoanBidCountFromClub(Game::GetCurrentUserClubID());
}
int WaitingContractTalks() {
    return Bids().getWaitingContractsCountFromClub(Game::GetCurrentUserClubID());
}

const Dictionary<TaskType, TaskKind> Kinds = {
    {TaskType::ScoutReturned, {"IconImages/icon_scout", "scout-reports", SCOUT_REPORTS_SCREEN, true}},
    {TaskType::ScoutAvailable, {"IconImages/icon_scout", "scout-assign", SCOUT_ASSIGNMENTS_SCREEN, false}},
    {TaskType::TrainingAvailable,
     {"IconImages/icon_training", "training", TRAINING_DRILLS_SCREEN, false, true, TrainingSessions}},
    {TaskType::YouthIntake, {"IconImages/icon_youth", "sign-intake-header", YOUTH_PLAYERS_SCREEN, true}},
    {TaskType::FacilityUpgradeComplete,
     {"IconImages/icon_upgrade_complete", "facilities", FACILITIES_OVERVIEW_SCREEN, true}},
    {TaskType::SignSponsor,
     {"IconImages/icon_club_zone", "sponsor", CLUBZONE_REPORTS_SCREEN, false, true, MissingSponsor}},
    {TaskType::MoraleChange, {"IconImages/icon_moralechange", "Squad-Morale", SQUAD_LIST_SCREEN, true}},
    {TaskType::ConcernChange, {"IconImages/icon_player_response", "player-concern", INBOX_SCREEN, true}},
    {TaskType::PlayerMessageResponse,
     {"IconImages/icon_concern_change", "message-modal-title", INBOX_SCREEN, true}},
    {TaskType::PlayerAnnouncement, {"IconImages/icon_player_retire", "retired", INBOX_SCREEN, true}},
    {TaskType::PlayerRandomIncident,
     {"IconImages/icon_player_random_incident", "incident", INBOX_SCREEN, true}},
    {TaskType::MediaQuestion, {"IconImages/icon_player_media", "media", INBOX_SCREEN, true}},
    {TaskType::TransferOffer,
     {"IconImages/icon_transfers", "transfer-bid", INBOX_SCREEN, false, true, WaitingBids}},
    {TaskType::TransferBidAccepted,
     {"IconImages/icon_transfers_accepted", "bid-accepted", INBOX_SCREEN, true}},
    {TaskType::ContractNegotiation,
     {"IconImages/icon_transfers", "contract", INBOX_SCREEN, false, true, WaitingContractTalks}},
    {TaskType::Suspension, {"IconImages/Inbox_Suspension", "suspension", INBOX_SCREEN, true}},
    {TaskType::Injury, {"IconImages/Inbox_Injured", "injury", INBOX_SCREEN, true}},
    {TaskType::KeyPlayerLeft, {"IconImages/icon_player_retire", "player-left-club", INBOX_SCREEN, true}},
    {TaskType::BoardConfidenceChange, {"IconImages/icon_manager", "board", BOARD_SCREEN, true, false}},
    {TaskType::ObjectiveComplete, {"IconImages/icon_manager_tick", "objectives", BOARD_SCREEN, true, false}},
    {TaskType::ObjectiveReminder, {"IconImages/icon_manager", "objectives", BOARD_SCREEN, true, false}},
    {TaskType::NewJobsAvailable,
     {"IconImages/icon_manager", "msg-job-offer-title", BOARD_SCREEN, true, true, OpenJobs}},
    {TaskType::CompProgression, {"IconImages/icon_comp_complete", "competitions", INBOX_SCREEN, true}},
    {TaskType::CompRoundProgression, {"IconImages/icon_comp_prog", "competitions", INBOX_SCREEN, true}},
    {TaskType::CompCompletion, {"IconImages/icon_comp_complete", "competitions", INBOX_SCREEN, true}},
    {TaskType::TeamMonthAward, {"IconImages/icon_player_award", "award-totm", LEAGUE_HISTORY_SCREEN, true}},
    {TaskType::PlayerMonthAward, {"IconImages/icon_player_award", "award-potm", INBOX_SCREEN, true}},
    {TaskType::NxGen, {"IconImages/icon_goal", "task-nxgen", WORLD_NEWS_SCREEN, true}},
    {TaskType::Zava50, {"IconImages/icon_goal", "task-goal-50", WORLD_NEWS_SCREEN, true}},
    {TaskType::ManagerPointsAvailable,
     {"IconImages/icon_manager_points", "manager-points", MANAGER_SCREEN, false, true, UnspentManagerPoints}},
    {TaskType::ManagerLevelUp, {"IconImages/icon_manager_level_up", "manager-level", MANAGER_SCREEN, true}},
    {TaskType::LowFinances, {"IconImages/icon_finances", "faq-8-t", FINANCE_OVERVIEW_SCREEN, true}},
    {TaskType::LoanOffer,
     {"IconImages/icon_transfers", "loan-bid", INBOX_SCREEN, false, true, WaitingLoanBids}},
};

// What waits for an answer is answered in its message.
const Dictionary<TaskType, MessageID> Letters = {
    {TaskType::TransferOffer, MessageID::Transfer_Bid_Recieved},
    {TaskType::LoanOffer, MessageID::Loan_Bid_Recieved},
    {TaskType::ContractNegotiation, MessageID::Transfer_Contract_Negotiations}};

int MessageFor(TaskType type, int openedFor) {
    const MessageID* letter = Letters.find(type);
    if (!letter) return openedFor;
    const std::vector<Message>& inbox = Game::CurrentManagedClub().messages;
    const auto message = std::ranges::find_if(
        inbox, [&](const Message& any) { return any.TemplateID == *letter && !Messages::IsOver(any); });
    return message == inbox.end() ? openedFor : message->MessageID;
}

// A finished building is shown where it is built on.
int ScreenFor(TaskType type, int openedFor) {
    static const Dictionary<int, int> facilities = {
        {FacilityManager::ClubZone, CLUBZONE_UPGRADE_SCREEN},
        {FacilityManager::YouthAcademy, YOUTH_UPGRADES_SCREEN},
        {FacilityManager::Training, TRAINING_UPGRADES_SCREEN},
        {FacilityManager::ScoutingNetwork, SCOUT_UPGRADES_SCREEN}};
    const int usual = TasklistManager::KindOf(type).ScreenID;
    return type == TaskType::FacilityUpgradeComplete ? facilities.get(openedFor, usual) : usual;
}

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

// A task for a letter ends with it, and a question of the papers with its answer or its match.
void TasklistManager::ForgetDeletedLetters() {
    std::erase_if(Tasklist, [](const TasklistTask& task) {
        if (task.OptionalData == -1 || KindOf(task.Type).ScreenID != INBOX_SCREEN) return false;
        const Message* letter = Messages::Find(task.OptionalData);
        return !letter || (task.Type == TaskType::MediaQuestion && Messages::IsOver(*letter));
    });
}

void TasklistManager::CheckForNewTasks() {
    ForgetDeletedLetters();
    for (const auto& [type, kind] : Kinds) {
        if (!kind.Waiting) continue;
        const int waiting = kind.Waiting();
        while (Count(type) > waiting) RemoveTask(type);
        while (Count(type) < waiting && !kind.RemoveOnClick) CreateTask(type);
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
    std::ranges::stable_partition(types, [](TaskType type) { return Letters.contains(type); });
    return types;
}

int TasklistManager::Count(TaskType type) const {
    return static_cast<int>(std::ranges::count(Tasklist, type, &TasklistTask::Type));
}

void TasklistManager::Open(TaskType type) {
    const int openedFor = std::ranges::find(Tasklist, type, &TasklistTask::Type)->OptionalData;
    // What has come back or was built is all on the same page; of messages each is read by itself.
    const bool withAll = type == TaskType::FacilityUpgradeComplete || type == TaskType::ScoutReturned;
    if (KindOf(type).RemoveOnClick) {
        std::erase_if(Tasklist, [=](const TasklistTask& task) {
            return task.Type == type && (withAll || task.OptionalData == openedFor);
        });
    }
    const int option = MessageFor(type, openedFor);
    UI::ChangeScreen(ScreenFor(type, openedFor), option == -1 ? ScreenOptions() : option);
    // Whose headline other news may have pushed out
    if (type == TaskType::Zava50) ModalController::ShowTop50Modal(AwardType::Zava50);
    if (type == TaskType::NxGen) ModalController::ShowTop50Modal(AwardType::ZaDoU19);
}
