// What the weekly training does to the players of the user's club.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <array>
#include <vector>

// What training has done to one player. A rising player who has a record grows by these days, not by the
// calendar.
struct TrainingPlayer {
    static constexpr int NumAttributes = 30;

    std::array<float, NumAttributes> attributeAlterations{}; // by attribute id
    std::array<float, NumAttributes> youthAcademyBoosts{};
    float DaysIncrease = 0;
    float DeclineDecrease = 0; // days taken off his decline
    float DeclineDelay = 0;    // days by which his decline starts later
    FIELDS(attributeAlterations, youthAcademyBoosts, DaysIncrease, DeclineDecrease, DeclineDelay)
};

class TrainingDrillManager {
  public:
    Dictionary<int, ::TrainingPlayer> TrainingPlayer; // by player id: whoever has been in the user's squad
    Dictionary<int, DateTime> RestingPlayers;         // player id -> the day he returns
    FIELDS(TrainingPlayer, RestingPlayers)
};

enum class TrainingSession {
    AVAILABLE,
    LOCKED,
    ATTACKING,
    DEFENDING,
    GOALKEEPING,
    PHYSICAL,
    TECHNICAL,
    TACTICAL
};

struct TrainingReportSummary {
    int ImprovedPlayersAmount = 0;
    int PlayersAtPeakAmount = 0;
    int PlayersPastPeakAmount = 0;
    int InjuredPlayers = 0;
    int FitnessIncrease = 0; // -1 when the run gave none
    FIELDS(ImprovedPlayersAmount, PlayersAtPeakAmount, PlayersPastPeakAmount, InjuredPlayers, FitnessIncrease)
};

struct TrainingPlayerChanges {
    DateTime TrainingDate;
    Dictionary<int, float> PlayerChanges; // player id -> change of his rating
    FIELDS(TrainingDate, PlayerChanges)
};

class TrainingManager {
  public:
    static constexpr int TrainingCreditStartCost = 50;
    using SessionAmounts = std::array<int, 6>; // sessions of each type, from ATTACKING

    std::vector<TrainingSession> Sessions = {TrainingSession::AVAILABLE, TrainingSession::AVAILABLE,
                                             TrainingSession::LOCKED,    TrainingSession::LOCKED,
                                             TrainingSession::LOCKED,    TrainingSession::LOCKED,
                                             TrainingSession::LOCKED};
    TrainingSession ManagerTraitSession = TrainingSession::LOCKED; // an extra slot that a trait opens
    DateTime LastSessionDate;
    int SessionCount = 0;
    TrainingReportSummary LastReportSummary;
    std::vector<TrainingPlayerChanges> PlayerChanges;
    Dictionary<int, DateTime> ImprovedPlayers; // player id -> when his rating last went up
    int TrainingCreditCost = TrainingCreditStartCost;
    bool UsedRewardAd = false;
    FIELDS(Sessions, ManagerTraitSession, LastSessionDate, SessionCount, LastReportSummary, PlayerChanges,
           ImprovedPlayers, TrainingCreditCost, UsedRewardAd)

    bool IsTrainingAvailable() const;
    SessionAmounts GetIncreaseAmounts() const;
    int GetFitnessIncrease() const; // a day, at most 10
};

namespace Training {
int GetSessionFitnessIncrease(TrainingSession session);
float GetTrainingInjuryPronePercentage(); // a day

void AddPlayerToRest(int playerID, int days); // from today; in place of a rest that he has

// Nobody trains yet. A player without a record develops by the calendar, and nothing here changes him.
inline void AddTrainingPlayer(int /*playerID*/) {}
inline float GetTrainingIncrease(int /*playerID*/, const TrainingManager::SessionAmounts&) { // days
    return 0;
}
inline void ApplyTeamChemistryDecrease(int /*playerID*/) {}
inline void ApplyLoanedOutPlayerIncrease(int /*playerID*/) {}
} // namespace Training
