// The user's training week: which session fills each slot, when the squad last trained, and what an extra run
// costs.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "development/ManagedHistory.h"
#include "platform/Fields.h"

#include <array>
#include <vector>

enum class TrainingSession { // saves keep the numbers
    AVAILABLE,               // an open slot without a session
    LOCKED,
    ATTACKING,
    DEFENDING,
    GOALKEEPING,
    PHYSICAL,
    TECHNICAL,
    TACTICAL
};

// What the last run has done.
struct TrainingReportSummary {
    int ImprovedPlayersAmount = 0;
    int PlayersAtPeakAmount = 0;
    int PlayersPastPeakAmount = 0;
    int InjuredPlayers = 0;  // they didn't train
    int FitnessIncrease = 0; // -1 when the run gave none
    FIELDS(ImprovedPlayersAmount, PlayersAtPeakAmount, PlayersPastPeakAmount, InjuredPlayers, FitnessIncrease)
};

struct TrainingPlayerChanges {
    DateTime TrainingDate;
    Dictionary<int, float> PlayerChanges; // player id -> change of his shown rating
    FIELDS(TrainingDate, PlayerChanges)
};

class TrainingManager {
  public:
    static constexpr int NumSlots = 7;
    static constexpr int TrainingCreditStartCost = 50;
    using SessionAmounts = std::array<int, 6>; // sessions of each type, from ATTACKING

    std::vector<TrainingSession> Sessions = {TrainingSession::AVAILABLE, TrainingSession::AVAILABLE,
                                             TrainingSession::LOCKED,    TrainingSession::LOCKED,
                                             TrainingSession::LOCKED,    TrainingSession::LOCKED,
                                             TrainingSession::LOCKED};
    TrainingSession ManagerTraitSession = TrainingSession::LOCKED; // an extra slot that a trait opens
    DateTime LastSessionDate;                                      // of the last weekly run
    TrainingReportSummary LastReportSummary;
    std::vector<TrainingPlayerChanges> PlayerChanges; // of the month's runs, the oldest first
    Dictionary<int, DateTime> ImprovedPlayers;        // player id -> when his rating last went up
    int TrainingCreditCost = TrainingCreditStartCost; // of the next extra run
    bool UsedRewardAd = false;                        // the week's run for a video has been given
    ManagedHistory History;
    FIELDS(Sessions, ManagerTraitSession, LastSessionDate, LastReportSummary, PlayerChanges, ImprovedPlayers,
           TrainingCreditCost, UsedRewardAd, History)

    bool IsTrainingAvailable() const; // the weekly run is due
    int GetDaysToNextTraining() const;
    void StartWeek();      // the weekly run is done: extra runs begin at their first price
    void RaiseExtraCost(); // after each one that was paid for

    // The plan of the week, which stands until it is changed
    int GetSessionCap() const;   // slots that the training ground opens
    int GetSessionCount() const; // those with a session
    bool SessionAtLimit(TrainingSession session) const;
    bool HasTraitSlot() const;
    bool HasDrillBeenSelected() const;
    // Each gives the key of what stands against it; null when it is done.
    const char* AddSession(TrainingSession session); // into the first open slot
    const char* RemoveSession(int slot);             // from 0
    const char* RemoveTraitSession();
    void SetDrillsAvailable(); // after the training ground has grown
    void ResetSessions();

    // What the plan gives
    SessionAmounts GetIncreaseAmounts() const;
    int GetTraitSessionWeight() const; // for how many the one in the trait's slot counts
    int GetFitnessIncrease() const;    // percent, at most 10

    void AddImprovedPlayer(int playerID); // his rating went up; only a rising player counts
    void Remember(TrainingPlayerChanges changes);
    double GetGainOfMonth(int playerID) const;

  private:
    TrainingSession* FindFreeSlot(); // null for none
};
