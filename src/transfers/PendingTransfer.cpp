#include "transfers/PendingTransfer.h"

#include "career/Game.h"
#include "players/Player.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferPlayer.h"
#include "transfers/Transfers.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <ranges>

namespace {

void ReturnFromLoan(const PendingTransfer& loan) {
    const bool toUser = loan.clubIdNew == Game::GetCurrentUserClubID();
    if (toUser) Transfers::GetInstance().transferListManager.AddToLoanList(loan.playerId);
    TransferPlayer::transferPlayer(loan.playerId, loan.clubIdOld, loan.clubIdNew, loan.amount, 0,
                                   DateTime::min(), ePlayerSquadStatus::None, toUser);
    if (toUser) ManagedClub::AddPlayer(loan.playerId, false);
    Transfers::GetInstance().AddToRefreshList(loan.clubIdOld);
    Transfers::GetInstance().AddToRefreshList(loan.clubIdNew);
    Player::Get(loan.playerId).LoanParentClubId = 0;
}

} // namespace

void PendingTransferList::Add(PendingTransfer transfer) {
    Player::Get(transfer.playerId).PendingTransferExists = true;
    if (transfer.clubIdOld != transfer.clubIdNew) list.push_back(std::move(transfer));
}

void PendingTransferList::Process(DateTime now) {
    for (int i = static_cast<int>(list.size()) - 1; i >= 0; --i) {
        if (list[i].date > now) continue;
        const PendingTransfer due = list[i];
        list.erase(list.begin() + i);
        if (due.amount == TransferBid::LOAN_RETURN_AMOUNT) ReturnFromLoan(due);
        Player::Get(due.playerId).PendingTransferExists = std::ranges::any_of(
            list, [&](const PendingTransfer& other) { return other.playerId == due.playerId; });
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
}
