// What players ask for, what the manager can answer, and when his word is kept.
#include "competitions/Season.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "inbox/MessageManager.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/contracts/CareerEnd.h"
#include "players/mood/ConcernChecks.h"
#include "players/mood/GameTimeConcernsCalculator.h"
#include "players/mood/PlayerConcernsScheduler.h"
#include "players/mood/PlayerPromises.h"
#include "transfers/ContractTalks.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"

#include <algorithm>

namespace {

using enum ResponseEffectID;
namespace GameTime = GameTimeConcernsCalculator;
using PromiseStatus = PlayerPromise::PlayerPromiseStatus;

struct KindRow {
    PromiseKind kind;
    ConcernType type;
    ConcernReasonType broken;
};
constexpr KindRow rows[] = {
    {PromiseKind::Null, ConcernType::PlayerPromise, ConcernReasonType::Null},
    {PromiseKind::SquadStatusNotNeeded, ConcernType::SquadStatus,
     ConcernReasonType::SquadStatusPromiseBroken},
    {PromiseKind::SquadStatusTooLow, ConcernType::SquadStatus, ConcernReasonType::SquadStatusPromiseBroken},
    {PromiseKind::SquadStatusBelowExpected, ConcernType::SquadStatus,
     ConcernReasonType::SquadStatusPromiseBroken},
    {PromiseKind::SquadStatusGameTimeTooHigh, ConcernType::SquadStatus,
     ConcernReasonType::SquadStatusPromiseBroken},
    {PromiseKind::GameTime, ConcernType::GameTime, ConcernReasonType::GameTimePromiseBroken},
    {PromiseKind::ContractWage, ConcernType::ContractWage, ConcernReasonType::ContractWagePromiseBroken},
    {PromiseKind::ClubStatus, ConcernType::ClubStatus, ConcernReasonType::ClubStatusPromiseBroken},
    {PromiseKind::TransferRequest, ConcernType::ClubStatus, ConcernReasonType::TransferRequestPromiseBroken},
};

const KindRow& Row(PromiseKind kind) {
    return *std::ranges::find(rows, kind, &KindRow::kind);
}

DateTime Now() {
    return Game::instance->CurrentDate;
}

float Number(ePlayerSquadStatus status) {
    return static_cast<float>(status);
}
ePlayerSquadStatus Status(float number) {
    return static_cast<ePlayerSquadStatus>(static_cast<int>(number));
}

PromiseKind KindFor(const PlayerConcern& concern) {
    switch (concern.Kind) {
    case ConcernKind::PlayerGameTime:
        return PromiseKind::GameTime;
    case ConcernKind::ContractWage:
        return PromiseKind::ContractWage;
    case ConcernKind::ClubStatus:
        return concern.Concern == 1   ? PromiseKind::ClubStatus
               : concern.Concern == 2 ? PromiseKind::TransferRequest
                                      : PromiseKind::Null;
    case ConcernKind::ContractSquadStatusExtra:
        switch (concern.ConcernReason) {
        case ConcernReasonType::SquadStatusNotNeeded:
            return PromiseKind::SquadStatusNotNeeded;
        case ConcernReasonType::SquadStatusLowForAge:
            return PromiseKind::SquadStatusTooLow;
        case ConcernReasonType::SquadStatusBelowExpected:
            return PromiseKind::SquadStatusBelowExpected;
        case ConcernReasonType::GameTimeHighForSquadStatus:
            return PromiseKind::SquadStatusGameTimeTooHigh;
        default:
            return PromiseKind::Null;
        }
    default:
        return PromiseKind::Null;
    }
}

// Who has agreed to join another club, or is for sale as he wished, wants nothing more from this one.
bool IsOnHisWay(int playerID) {
    return Transfers::GetInstance().StageOf(playerID) >= Transfers::Stage::ToBeLent
           || (Player::IsOnTransferList(playerID)
               && ConcernChecks::IsGladToGo(Player::Get(playerID), *Player::GetStatus(playerID)));
}

bool CanMakeRequest(PromiseKind kind, int playerID) {
    if (IsOnHisWay(playerID)) return false;
    const bool wantsToGo = kind == PromiseKind::TransferRequest
                           || (kind == PromiseKind::GameTime
                               && Player::GetStatus(playerID)->Concerns.PlayerGameTime.AtMaximum());
    if (wantsToGo && CareerEnd::IsInLastSeason(playerID)) return false; // he would join nobody
    switch (kind) {
    case PromiseKind::Null:
        return false;
    case PromiseKind::GameTime:
        return !Player::IsInjured(playerID);
    case PromiseKind::ContractWage:
        return Player::WillPlayerRenewContract(playerID) && ContractTalks::CanOfferNewContract(playerID);
    case PromiseKind::TransferRequest:
        return Player::GetAge(playerID) > 18;
    default:
        return true;
    }
}

// --- Requests

void AskForEarnedStatus(PlayerPromise& request, int playerID) {
    using enum ePlayerSquadStatus;
    const ePlayerSquadStatus earned = GameTime::GetExpectedSquadStatusFromPlayerGameTime(playerID);
    request.Amount = Number(PlayerSquadStatus::Compare(earned, Rotation) > 0 ? Rotation : earned);
    request.Options = {{Concern_SquadStatus_GiveExpected, request.Amount}, {Concern_RefuseRequest}};
}

void AskForStatus(PlayerPromise& request, const PlayerData& player, ePlayerSquadStatus expected) {
    const ePlayerSquadStatus compromise = PlayerSquadStatus::GetNextWorstSquadStatus(expected);
    const bool better = request.Kind == PromiseKind::SquadStatusTooLow
                            ? PlayerSquadStatus::Compare(compromise, player.SquadStatus) > 0
                            : compromise != player.SquadStatus;
    request.Options = {{Concern_SquadStatus_GiveExpected, Number(expected)}};
    if (better && compromise != ePlayerSquadStatus::NotNeeded && !player.IsGoalKeeper())
        request.Options.push_back({Concern_SquadStatus_Compromise, Number(compromise)});
    request.Options.push_back({Concern_RefuseRequest});
    request.Amount = Number(expected);
}

void AskForGameTime(PlayerPromise& request, const PlayerData& player, int level) {
    request.Amount = Number(player.SquadStatus);
    if (level == 3) {
        request.Options = {{Concern_TransferRequest_Allow}, {Concern_RefuseRequest}};
        return;
    }
    const std::vector<ClubScheduleInfo> schedule = Club::GetSchedule(player.ClubId);
    const int days = schedule.empty() ? 0 : (schedule.back().Date.addDays(-7) - Now()).days();
    if (days >= 60) {
        request.Options = {{Concern_GameTime_MoreNextMonths, 60},
                           {Concern_GameTime_MoreThisSeason, static_cast<float>(days)}};
    } else {
        request.Options = {{Concern_GameTime_MoreNextSeason, 180}};
    }
    const ePlayerSquadStatus earned = GameTime::GetExpectedSquadStatusFromPlayerGameTime(player.PlayerId);
    if (PlayerSquadStatus::Compare(earned, player.SquadStatus) < 0) {
        request.Options.push_back({Concern_RefuseRequestAndLowerSquadStatus, Number(earned)});
    } else {
        request.Options.push_back({Concern_RefuseRequest});
    }
}

void AskForWage(PlayerPromise& request, const PlayerData& player) {
    const float wage = static_cast<float>(player.ContractWage);
    request.Amount = static_cast<float>(ContractTalks::GetDemands(player.PlayerId).wage);
    request.Options = {{Concern_Wage_NewContractImmediately, wage},
                       {Concern_Wage_NewContractWithinYear, wage},
                       {Concern_RefuseRequest}};
}

void AskForBetterClub(PlayerPromise& request, short club) {
    const float rating = Club::GetAverageRatingPrecise(club);
    const auto target = [&](float more) {
        return std::min(rating + more, float(Club::TopClubAverageRating));
    };
    request.Options = {{Concern_ClubStatus_BigImprovement, target(1.5f)},
                       {Concern_ClubStatus_ModerateImprovement, target(0.75f)},
                       {Concern_RefuseRequest}};
}

void AskToLeave(PlayerPromise& request) {
    const float season = static_cast<float>(Game::instance->g_season->FindCurrentSeasonID());
    request.Options = {{Concern_TransferRequest_Allow, season},
                       {Concern_TransferRequest_AllowEndOfSeason, season},
                       {Concern_RefuseRequest}};
}

// --- Answers

// Outcomes that needn't repeat: they come from the clock.
bool Chance(double chance) {
    return chance >= Game::Rand.Float();
}

void RecheckSquadStatus() {
    Game::instance->playerConcernsScheduler->ForceConcernCheckForClubs(ConcernType::SquadStatus,
                                                                       {Game::GetCurrentUserClubID()});
}

} // namespace

ConcernType PlayerPromise::GetConcernType() const {
    return Row(Kind).type;
}
ConcernReasonType PlayerPromise::GetPromiseConcernReasonType() const {
    return Row(Kind).broken;
}

std::optional<PlayerPromise> PlayerPromise::CreateRequest(int playerID, const PlayerConcern& concern) {
    const PromiseKind kind = KindFor(concern);
    if (!CanMakeRequest(kind, playerID)) return {};
    const PlayerData& player = Player::Get(playerID);
    PlayerPromise request{.Kind = kind, .DeadlineDate = Now().addDays(7), .ExpiryDate = Now().addDays(7)};
    switch (kind) {
    case PromiseKind::Null:
        return {};
    case PromiseKind::SquadStatusNotNeeded:
        request.Amount = Number(ePlayerSquadStatus::Backup);
        request.Options = {{Concern_SquadStatus_AtLeastBackup, request.Amount}, {Concern_RefuseRequest}};
        if (!Player::IsOnTransferList(playerID))
            request.Options.push_back({Concern_RefuseRequestAndTransferList});
        MessageManager::ConcernSquadStatusNotNeeded(playerID, request);
        break;
    case PromiseKind::SquadStatusTooLow:
        AskForStatus(request, player, player.GetExpectedSquadStatusForClub(player.ClubId));
        MessageManager::ConcernSquadStatusTooLow(playerID, request);
        break;
    case PromiseKind::SquadStatusBelowExpected:
        AskForStatus(request, player, Player::GetStatus(playerID)->ExpectedSquadStatus);
        MessageManager::ConcernSquadStatusBelowExpected(playerID, request);
        break;
    case PromiseKind::SquadStatusGameTimeTooHigh:
        AskForEarnedStatus(request, playerID);
        MessageManager::ConcernSquadStatusGameTimeHigh(playerID, request);
        break;
    case PromiseKind::GameTime:
        AskForGameTime(request, player, concern.Concern);
        MessageManager::ConcernGameTimeLow(playerID, concern.Concern, request);
        break;
    case PromiseKind::ContractWage:
        AskForWage(request, player);
        MessageManager::ConcernContractWage(playerID, request);
        break;
    case PromiseKind::ClubStatus:
        AskForBetterClub(request, player.ClubId);
        MessageManager::ConcernClubStatusLow(playerID, request);
        break;
    case PromiseKind::TransferRequest:
        AskToLeave(request);
        MessageManager::ConcernTransferRequest(playerID, request);
        break;
    }
    return request;
}

bool PlayerPromise::IsStillWished(int playerID) const {
    const auto asksForIt = [this](const PlayerConcern* concern) {
        return concern->IsConcerned() && KindFor(*concern) == Kind;
    };
    return CanMakeRequest(Kind, playerID)
           && std::ranges::any_of(PlayerConcernsManager::GetAllConcerns(playerID), asksForIt);
}

void PlayerPromise::MakePromise(int playerID, ResponseEffectID effect) {
    const auto option = std::ranges::find(Options, effect, &PromiseResponseOption::Effect);
    if (option == Options.end()) return;
    const float value = option->Value;
    PlayerData& player = Player::Get(playerID);
    const auto promise = [&](float amount, DateTime deadline, DateTime expiry) {
        Amount = amount;
        Status = PromiseStatus::Promise;
        DeadlineDate = deadline;
        ExpiryDate = expiry;
    };
    const auto promiseWage = [&](DateTime deadline) {
        promise(value, deadline, DateTime::max());
        Game::instance->playerConcernsScheduler->AddToPriorityQueue(ConcernType::ContractWage, player.ClubId,
                                                                    deadline);
    };
    const auto promiseGameTime = [&](double chance) {
        promise(value, Now().addDays(value), DateTime::max());
        if (Chance(chance)) Player::GetStatus(playerID)->Concerns.PlayerGameTime.ReduceConcern(playerID);
    };
    const auto calm = [&](double chance) {
        if (Chance(chance)) player.Concerns.ClubStatus.UpdateConcern(playerID, 0);
    };
    const auto promiseBetterClub = [&](double chance) {
        promise(value, Now().addYears(1), DateTime::max());
        calm(chance);
    };

    switch (effect) {
    case None:
    case Concern_RefuseRequest:
    case Media_Praise: // these aren't given to a player
    case Media_Demand:
    case Media_Calm:
        return;
    case Concern_RefuseRequestAndTransferList:
        Player::AddToTransferList(playerID);
        return;
    case Concern_RefuseRequestAndLowerSquadStatus:
        player.SquadStatus = ::Status(value);
        return RecheckSquadStatus();
    case Concern_SquadStatus_AtLeastBackup:
        ModalController::ShowPlayerContract(playerID);
        return promise(value, Now().addDays(7), Now().addYears(1));
    case Concern_SquadStatus_GiveExpected:
    case Concern_SquadStatus_Compromise:
        player.SquadStatus = ::Status(value);
        RecheckSquadStatus();
        return promise(value, Now(), Now().addYears(1));
    case Concern_GameTime_MoreNextMonths:
        return promiseGameTime(0.66);
    case Concern_GameTime_MoreThisSeason:
        return promiseGameTime(0.33);
    case Concern_GameTime_MoreNextSeason:
        return promiseGameTime(0.5);
    case Concern_Wage_NewContractWithinYear:
        promiseWage(Now().addYears(1));
        if (Chance(0.6)) player.Concerns.ContractWage.ReduceConcern(playerID);
        return;
    case Concern_Wage_NewContractImmediately:
        promiseWage(Now().addDays(14));
        ModalController::ShowPlayerContract(playerID);
        return player.Concerns.ContractWage.ReduceConcern(playerID);
    case Concern_ClubStatus_BigImprovement:
        return promiseBetterClub(0.75);
    case Concern_ClubStatus_ModerateImprovement:
        return promiseBetterClub(0.5);
    case Concern_TransferRequest_Allow:
    case Concern_TransferRequest_AllowEndOfSeason: {
        if (effect == Concern_TransferRequest_Allow) {
            Player::AddToTransferList(playerID);
            Player::GetStatus(playerID)->ForSaleAsAsked = true;
        }
        RecheckSquadStatus();
        if (Kind == PromiseKind::GameTime) return; // he is free to go, and nothing more was promised
        const std::string season = Game::instance->g_season->SeasonID;
        const int association = Game::GetCurrentUserClubAssociation();
        promise(value, Association::GetSeasonStartDate(association, Season::GetNextSeasonID(season)),
                DateTime::max());
        return calm(effect == Concern_TransferRequest_Allow ? 0.75 : 0.5);
    }
    }
}

bool PlayerPromise::IsPromiseKept(int playerID) const {
    const PlayerData& player = Player::Get(playerID);
    switch (Kind) {
    case PromiseKind::Null:
        return true;
    case PromiseKind::GameTime:
        return Status != PromiseStatus::BrokenPromise;
    case PromiseKind::ContractWage:
        return static_cast<float>(player.ContractWage) > Amount;
    case PromiseKind::ClubStatus:
        return Amount <= Club::GetAverageRating(player.ClubId);
    case PromiseKind::TransferRequest:
        return false; // he is still here
    default:
        return PlayerSquadStatus::Compare(player.SquadStatus, ::Status(Amount)) >= 0;
    }
}

bool PlayerPromise::DeleteAfterCheck() const {
    return GetConcernType() != ConcernType::SquadStatus && Kind != PromiseKind::Null;
}

void PlayerPromise::SendBrokenPromiseMessage(int playerID) const {
    switch (Kind) {
    case PromiseKind::Null:
        return;
    case PromiseKind::SquadStatusNotNeeded:
        return MessageManager::ConcernSquadStatusBrokenPromise(playerID);
    case PromiseKind::GameTime:
        return MessageManager::ConcernGameTimeBrokenPromise(playerID, *this);
    case PromiseKind::ContractWage:
        return MessageManager::ConcernContractWageBrokenPromise(playerID, *this);
    case PromiseKind::ClubStatus:
        return MessageManager::ConcernClubStatusBrokenPromise(playerID, *this);
    case PromiseKind::TransferRequest:
        return MessageManager::ConcernTransferRequestBrokenPromise(playerID, *this);
    default:
        return MessageManager::ConcernRequestedSquadStatusBrokenPromise(playerID, *this);
    }
}
