// What waits for the manager. His office shows each kind of it as a ball that leads where it is dealt with.
// Whoever has something for him adds its kind to the table of the .cpp and calls
//
//     Game::instance->g_taskListManager->CreateTask(TaskType::YouthIntake);
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"

#include <vector>

enum class TaskType { // saves keep the numbers
    ScoutReturned,
    ScoutAvailable,
    TrainingAvailable,
    FacilityUpgradeComplete,
    YouthIntake,
    SignSponsor,
    MoraleChange,
    ConcernChange,
    PlayerMessageResponse,
    PlayerAnnouncement,
    PlayerRandomIncident,
    MediaQuestion,
    TransferOffer,
    TransferBidAccepted,
    ContractNegotiation,
    Suspension,
    Injury,
    KeyPlayerLeft,
    BoardConfidenceChange,
    ObjectiveComplete,
    ObjectiveReminder,
    NewJobsAvailable,
    CompProgression,
    CompRoundProgression,
    CompCompletion,
    TeamMonthAward,
    PlayerMonthAward,
    NxGen,
    Zava50,
    ManagerPointsAvailable,
    ManagerLevelUp,
    LowFinances,
    LoanOffer
};

struct TasklistTask {
    TaskType Type{};
    int OptionalData = -1; // what its screen is opened for; -1 for nothing
    FIELDS(Type, OptionalData)
};

struct TaskKind {
    const char* Image;
    const char* Label;  // text key
    int ScreenID;       // where it is dealt with
    bool RemoveOnClick; // and it comes back only with an event
    bool InChallenges = true;
    int (*Waiting)() = nullptr; // how many there are today; without it they come and go with events
};

class TasklistManager {
  public:
    std::vector<TasklistTask> Tasklist; // the oldest first
    DateTime ObjectiveReminderDate;     // when he was last told what the board still waits for
    FIELDS(Tasklist, ObjectiveReminderDate)

    void CreateStartingTasks(); // at a new club
    void CreateTask(TaskType type, int optionalData = -1);
    void RemoveTask(TaskType type); // the oldest of its kind, if there is one
    void CheckForNewTasks();        // brings what follows from the state of the career up to date

    // For the bar
    static const TaskKind& KindOf(TaskType type);
    std::vector<TaskType>
    GetTypes() const; // each once, by its oldest task; first those who wait for an answer
    int Count(TaskType type) const;
    void Open(TaskType type); // the screen for its oldest task

  private:
    void ForgetDeletedLetters();
    void RemindOfObjectives();
};
