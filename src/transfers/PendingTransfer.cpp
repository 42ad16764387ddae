#include "transfers/PendingTransfer.h"

#include "game/Game.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/mood/PlayerPromises.h"
#include "players/squad/PlayerSquadStatus.h"
#include "transfers/Market.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferPlayer.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <ranges>

namespace {

// Nobody has told him that he isn't needed: he gets the place that fits him, and none below the one that he
// was promised.
ePlayerSquadStatus PlaceFor(short club, int playerID) {
    ePlayerSquadStatus place =
        SquadStatusManager::GetExpectedSquadStatusWithinClubForNewPlayer(club, playerID);
    const PlayerConcernsPromiseManager* promises = Player::GetPromiseManager(playerID);
    if (!promises) return place;
    for (const PlayerPromise& promise : promises->PromiseList) {
        const bool isOver = promise.ExpiryDate <= Game::instance->CurrentDate;
        if (isOver || promise.GetConcernType() != ConcernType::SquadStatus) continue;
        const auto promised = static_cast<ePlayerSquadStatus>(static_cast<int>(promise.Amount));
        if (PlayerSquadStatus::Compare(promised, place) > 0) place = promised;
    }
    return place;
}

void ReturnFromLoan(const PendingTransfer& loan) {
    const bool toUser = IsUsers(loan.clubIdNew);
    const TimeSpan away = Game::instance->CurrentDate - Player::Get(loan.playerId).LastTransferDate;
    const ePlayerSquadStatus place =
        toUser ? PlaceFor(loan.clubIdNew, loan.playerId) : ePlayerSquadStatus::None;
    const auto move = TransferPlayer::transferPlayer(loan.playerId, loan.clubIdOld, loan.clubIdNew,
                                                     loan.amount, 0, DateTime::min(), place, toUser);
    if (!toUser) return;
    ManagedClub::WelcomeBack(loan.playerId, away.days());
    const ePlayerSquadStatus expected = Player::GetStatus(loan.playerId)->ExpectedSquadStatus;
    if (PlayerSquadStatus::Compare(expected, place) > 0) Player::SetSquadStatus(loan.playerId, expected);
    const bool isRecalled = loan.date > Game::instance->CurrentDate;
    if (move) MessageManager::PlayerBackFromLoan(loan.playerId, *move, isRecalled ? 0 : 1);
}

void Buy(const PendingTransfer& purchase) {
    ManagedClub& user = Game::CurrentManagedClub();
    const ContractInfo& contract = purchase.contractInfo;
    const double cost = 1.0 * std::max(0, purchase.amount) + contract.signingFee;
    if (user.Balance - cost <= 0) return MessageManager::PendingTransferFallenThrough(purchase);
    ePlayerSquadStatus place = contract.squadStatus;
    if (place == ePlayerSquadStatus::None) // the club agreed with him before the user came
        place = PlaceFor(purchase.clubIdNew, purchase.playerId);
    const auto move = TransferPlayer::transferPlayer(
        purchase.playerId, purchase.clubIdOld, purchase.clubIdNew, purchase.amount, contract.wagesPerWeek,
        contract.contractExpiry, place, true);
    if (!move) return MessageManager::PendingTransferCancelled(purchase);
    user.BoughtPlayer(purchase.playerId, std::max(0, purchase.amount), contract.signingFee);
    MessageManager::PendingTransferCompleted(purchase);
}

void MoveElsewhere(const PendingTransfer& sale) {
    const ContractInfo& contract = sale.contractInfo;
    const auto move = TransferPlayer::transferPlayer(
        sale.playerId, sale.clubIdOld, sale.clubIdNew, sale.amount, contract.wagesPerWeek,
        contract.contractExpiry, ePlayerSquadStatus::None, false);
    if (!IsUsers(sale.clubIdOld)) return;
    if (!move) return MessageManager::PendingTransferCancelled(sale);
    Game::CurrentManagedClub().SoldPlayer(sale.playerId, sale.amount);
}

} // namespace

void PendingTransfer::Process() const {
    if (amount == TransferBid::LOAN_AMOUNT) return; // the loan's own bid carries it out
    if (amount == TransferBid::LOAN_RETURN_AMOUNT) {
        if (Player::GetClubID(playerId) != clubIdOld) return; // he has left by another way
        ReturnFromLoan(*this);
    } else {
        IsUsers(clubIdNew) ? Buy(*this) : MoveElsewhere(*this);
    }
    Market().AddToRefreshList(clubIdOld);
    Market().AddToRefreshList(clubIdNew);
}

// The last goes first: whom the user buys comes after all sales of his day, when their money is there.
void PendingTransferList::Add(PendingTransfer transfer) {
    Player::Get(transfer.playerId).PendingTransferExists = true;
    if (transfer.clubIdOld == transfer.clubIdNew) return;
    list.insert(IsUsers(transfer.clubIdNew) ? list.begin() : list.end(), std::move(transfer));
}

// Whoever becomes free takes what else was agreed about him off the list meanwhile.
void PendingTransferList::Process(DateTime now) {
    for (int i = std::ssize(list) - 1; i >= 0; i = std::min<int>(i, std::ssize(list)) - 1) {
        if (list[i].date > now) continue;
        const PendingTransfer due = list[i];
        list.erase(list.begin() + i);
        due.Process();
        PlayerData& player = Player::Get(due.playerId);
        player.PendingTransferExists = std::ranges::any_of(
            list, [&](const PendingTransfer& other) { return other.playerId == due.playerId; });
        player.CheckIfContractExpired(); // which has waited for a move that fell through
    }
}

const PendingTransfer* PendingTransferList::getPendingTransfer(int playerId) const {
    for (const PendingTransfer& transfer : std::views::reverse(list)) {
        if (transfer.playerId == playerId && transfer.date >= Game::instance->CurrentDate) return &transfer;
    }
    return nullptr;
}

void PendingTransferList::removePendingTransfer(int playerId) {
    std::erase_if(list, [&](const PendingTransfer& transfer) { return transfer.playerId == playerId; });
    Player::Get(playerId).PendingTransferExists = false;
    std::erase_if(Game::instance->g_scheduledMessages, [&](const ScheduledMessage& reminder) {
        return reminder.id == MessageID::Incoming_Pending_Transfer_Reminder
               && reminder.content.Player.PlayerId == playerId;
    });
}
