// What a player asks of the manager, what the manager promised him, and what became of it.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"
#include "players/mood/PlayerConcerns.h"

#include <optional>
#include <vector>

enum class ResponseEffectID {
    None,
    Concern_RefuseRequest,
    Concern_RefuseRequestAndTransferList,
    Concern_ClubStatus_BigImprovement,
    Concern_ClubStatus_ModerateImprovement,
    Concern_Wage_NewContractImmediately,
    Concern_Wage_NewContractWithinYear,
    Concern_GameTime_MoreNextMonths,
    Concern_GameTime_MoreThisSeason,
    Concern_GameTime_MoreNextSeason,
    Concern_SquadStatus_GiveExpected,
    Concern_SquadStatus_Compromise,
    Concern_SquadStatus_AtLeastBackup,
    Concern_TransferRequest_Allow,
    Concern_TransferRequest_AllowEndOfSeason,
    Concern_RefuseRequestAndLowerSquadStatus,
    Media_Praise, // these: to the papers, for the dressing room to read
    Media_Demand,
    Media_Calm
};

enum class PromiseKind {
    Null,
    SquadStatusNotNeeded,
    SquadStatusTooLow,
    SquadStatusBelowExpected,
    SquadStatusGameTimeTooHigh,
    GameTime,
    ContractWage,
    ClubStatus,
    TransferRequest
};

struct PromiseResponseOption {
    ResponseEffectID Effect = ResponseEffectID::None;
    float Value = 0;
    FIELDS(Effect, Value)
};

struct PlayerPromise {
    enum class PlayerPromiseStatus { Request, Promise, BrokenPromise };

    PromiseKind Kind = PromiseKind::Null;
    PlayerPromiseStatus Status = PlayerPromiseStatus::Request;
    float Amount = 0; // what it holds depends on the kind: a status, a wage, a rating, days, a season
    DateTime DeadlineDate;
    DateTime ExpiryDate;
    std::vector<PromiseResponseOption> Options; // the answers offered to the manager
    FIELDS(Kind, Status, Amount, DeadlineDate, ExpiryDate, Options)

    ConcernType GetConcernType() const;
    ConcernReasonType GetPromiseConcernReasonType() const; // when it was broken

    // What he asks for because of a concern, with its message; nothing when he can't ask.
    static std::optional<PlayerPromise> CreateRequest(int playerID, const PlayerConcern& concern);
    bool IsStillWished(int playerID) const;
    void MakePromise(int playerID, ResponseEffectID effect); // the manager's answer
    bool IsPromiseKept(int playerID) const;
    bool DeleteAfterCheck() const; // a kept one needs no further watching
    void SendBrokenPromiseMessage(int playerID) const;
};

class PlayerConcernsPromiseManager {
  public:
    PlayerConcern Broken{ConcernKind::PlayerPromises};
    std::vector<PlayerPromise> RequestList;
    std::vector<PlayerPromise> PromiseList;
    std::vector<PlayerPromise> BrokenPromiseList;
    FIELDS(Broken, RequestList, PromiseList, BrokenPromiseList)

    static void ConcernMessageAnswered(int playerID, const PlayerPromise& promise, ResponseEffectID effect);
    void CheckOnPromises(int playerID, ConcernType type); // those whose day has come
    void SetResultForPromises(int playerID, ConcernType type, bool hasConcern);
    bool HasPromise(ConcernType type) const;
    bool MayGo() const;   // to another club
    void StaysAfterAll(); // whom the manager would have let go
    bool HasPromiseGracePeriod(ConcernType type) const;
    ConcernReasonType GetBrokenReason() const;
    void Process(int playerID); // once a day
};

struct PlayerConcernsManagedClub {
    PlayerConcern PlayerFormExtra{ConcernKind::PlayerFormExtra};
    PlayerConcern ContractSquadStatusExtra{ConcernKind::ContractSquadStatusExtra};
    PlayerConcern PlayerGameTime{ConcernKind::PlayerGameTime};
    PlayerConcernsPromiseManager PlayerPromises;
    FIELDS(PlayerFormExtra, ContractSquadStatusExtra, PlayerGameTime, PlayerPromises)

    std::vector<PlayerConcern*> GetAll();
};
