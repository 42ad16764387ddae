// What troubles or pleases a player: one signed level for each matter, above 0 concerned, below 0 happy.
// Every player has the world set; the players of the user's club have a second set in their status record.
#pragma once

#include "core/DateTime.h"
#include "core/Numbers.h"
#include "platform/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

enum class ConcernType {
    SquadStatus,
    GameTime,
    ContractWage,
    ClubStatus,
    ClubResults,
    PlayerForm,
    ColourCode,
    PlayerPromise
};

enum class PlayerConcernSummary { VeryHappy, Happy, Indifferent, Unhappy, VeryUnhappy };

enum class ConcernReasonType : byte {
    Null,
    SquadStatusNotNeeded,
    SquadStatusTransferListed,
    SquadStatusLowForAge,
    SquadStatusBelowExpected,
    GameTimeHighForSquadStatus,
    GameTimeLowForSquadStatus,
    ClubStatusTooLow,
    ContractWage,
    ClubResults,
    PlayerForm,
    ColourCode,
    MultipleBrokenPromises,
    SquadStatusPromiseBroken,
    GameTimePromiseBroken,
    ClubStatusPromiseBroken,
    TransferRequestPromiseBroken,
    ContractWagePromiseBroken
};

// A date kept as whole days since the career began.
struct GameDaysElapsedShort {
    std::uint16_t gameDaysElapsed = 0;
    FIELDS(gameDaysElapsed)

    GameDaysElapsedShort() = default;
    explicit GameDaysElapsedShort(DateTime date);
    int DaysBetween(DateTime date) const;
};

// Which of the kinds a concern is: a row of the table of kinds in PlayerConcerns.cpp.
enum class ConcernKind : byte {
    PlayerForm,
    ContractWage,
    ContractSquadStatus,
    ClubResults,
    ClubStatus,
    ColourCode,
    // of the user's players
    PlayerFormExtra,
    ContractSquadStatusExtra,
    PlayerGameTime,
    PlayerPromises
};

struct PlayerConcern {
    ConcernKind Kind;
    std::int8_t Concern = 0;
    ConcernReasonType ConcernReason = ConcernReasonType::Null; // ContractSquadStatusExtra only
    GameDaysElapsedShort LastLevelChange;                      // kinds that don't change every month
    std::int8_t Told = 0;                                      // the level of which the user has heard
    FIELDS(Kind, Concern, ConcernReason, LastLevelChange, Told)

    explicit PlayerConcern(ConcernKind kind) : Kind(kind) {}

    bool IsConcerned() const { return Concern > 0; }
    bool IsHappy() const { return Concern < 0; }
    bool AtMaximum() const;
    ConcernType GetConcernType() const;
    std::string GetReasonTextID(int playerID) const; // a text key, empty for no reason
    int GetMoraleEffect(int playerID) const;

    // Steps; one that would leave the kind's range is dropped.
    void UpdateConcern(int playerID, int newValue);
    void IncreaseConcern(int playerID);
    void ReduceConcern(int playerID);
    void IncreaseHappiness(int playerID);
    void DecreaseHappiness(int playerID);
    void Reset();

    // A level that has changed lately stays for a while.
    void UpdateLastLevelChange();
    bool WasRecentHappinessLevelIncrease() const;
    bool WasRecentConcernLevelIncrease() const;
    bool HasPromiseGracePeriod(int playerID) const;
};

struct PlayerConcernsManager {
    PlayerConcern PlayerForm{ConcernKind::PlayerForm};
    PlayerConcern ContractWage{ConcernKind::ContractWage};
    PlayerConcern ContractSquadStatus{ConcernKind::ContractSquadStatus};
    PlayerConcern ClubResults{ConcernKind::ClubResults};
    PlayerConcern ClubStatus{ConcernKind::ClubStatus};
    PlayerConcern ColourCode{ConcernKind::ColourCode};
    FIELDS(PlayerForm, ContractWage, ContractSquadStatus, ClubResults, ClubStatus, ColourCode)

    std::vector<PlayerConcern*> GetAll();
    // The world set, then the managed set of who plays for the user.
    static std::vector<PlayerConcern*> GetAllConcerns(int playerID);
};
