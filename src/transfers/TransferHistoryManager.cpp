#include "transfers/TransferHistoryManager.h"

#include "competitions/Season.h"
#include "game/Game.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "transfers/LoanManager.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"

#include <algorithm>
#include <ranges>

namespace {

template <class Test>
std::vector<Transfer> Filter(std::vector<Transfer> moves, Test test) {
    std::erase_if(moves, [&](const Transfer& move) { return !test(move); });
    return moves;
}

} // namespace

Transfer& TransferHistoryManager::AddTransfer(int playerID, short clubIdTo, short clubIdFrom, int amount,
                                              DateTime date) {
    Game& game = *Game::instance;
    PlayerData& player = Player::Get(playerID);
    const bool beforeCareer = date == DateTime::min();
    Transfer& move =
        transferHistory.emplace_back(Transfer{.ClubIDOld = clubIdFrom,
                                              .ClubIDNew = clubIdTo,
                                              .PlayersIn = playerID,
                                              .Amount = amount,
                                              .SeasonId = beforeCareer ? "" : Season::GetCurrentSeasonID(),
                                              .Date = date});
    if (amount == TransferBid::LOAN_RETURN_AMOUNT) {
        player.LastTransferDate = player.LastTransferBeforeLoan;
        player.LoanParentClubId = 0;
        return move;
    }
    if (amount == TransferBid::LOAN_AMOUNT) player.LastTransferBeforeLoan = player.LastTransferDate;
    player.LastTransferDate = date;
    if (amount == TransferBid::LOAN_AMOUNT) {
        game.g_clubdata_lastloandate[clubIdFrom] = date;
        player.LoanParentClubId = clubIdFrom;
        if (!beforeCareer) LoanManager::SetupLoanReturnTransfer(move);
        return move;
    }
    if (Club* from = game.g_ClubData.find(clubIdFrom)) from->LastTransferOutDate = date;
    Club* to = game.g_ClubData.find(clubIdTo);
    if (to && amount != TransferBid::RESPAWN_AMOUNT) to->LastTransferInDate = date;
    return move;
}

void TransferHistoryManager::EndLoan(int playerID) {
    const DateTime now = Game::instance->CurrentDate;
    for (Transfer& move : transferHistory) {
        if (move.PlayersIn == playerID) move.LoanEndDate = std::min(move.LoanEndDate, now);
    }
}

void TransferHistoryManager::PersistTransferHistory() {
    const DateTime now = Game::instance->CurrentDate, recent = now.addMonths(-1);
    const auto past = std::ranges::stable_partition(
        transferHistory, [&](const Transfer& move) { return move.Date >= recent || move.LoanEndDate > now; });
    for (const Transfer& move : past) {
        if (move.Amount != TransferBid::LOAN_RETURN_AMOUNT) SQLiteService::AddTransfer(move);
    }
    transferHistory.erase(past.begin(), past.end());
}

void TransferHistoryManager::RemoveDuplicateClubForPlayerEntries(int playerId, short clubId) {
    const auto entry = std::ranges::find_if(transferHistory, [&](const Transfer& move) {
        return move.PlayersIn == playerId && move.ClubIDNew == clubId;
    });
    if (entry != transferHistory.end()) transferHistory.erase(entry);
}

// --- Questions

// What lies in the career's history, and those of the last weeks that fit to it
template <class Test>
static std::vector<Transfer> WithRecent(std::vector<Transfer> moves, const std::vector<Transfer>& recent,
                                        Test test) {
    std::ranges::copy_if(recent, std::back_inserter(moves), test);
    return moves;
}

std::vector<Transfer> TransferHistoryManager::History() const {
    return WithRecent(SQLiteService::GetTransfers(), transferHistory, [](const Transfer&) { return true; });
}

std::vector<Transfer> TransferHistoryManager::MovesTo(short clubID) const {
    return WithRecent(SQLiteService::GetTransfersTo(clubID), transferHistory,
                      [&](const Transfer& move) { return move.ClubIDNew == clubID; });
}

std::vector<Transfer> TransferHistoryManager::MovesFrom(short clubID) const {
    return WithRecent(SQLiteService::GetTransfersFrom(clubID), transferHistory,
                      [&](const Transfer& move) { return move.ClubIDOld == clubID; });
}

std::vector<Transfer> TransferHistoryManager::MovesAfter(DateTime day, int amount) const {
    return WithRecent(SQLiteService::GetTransfersAfter(day, amount), transferHistory,
                      [&](const Transfer& move) { return move.Date > day && move.Amount > amount; });
}

static std::vector<Transfer> MovesOf(const std::vector<Transfer>& recent, int playerID) {
    return WithRecent(SQLiteService::GetTransfers(playerID), recent,
                      [&](const Transfer& move) { return move.PlayersIn == playerID; });
}

std::vector<Transfer> TransferHistoryManager::HistoryForPlayer(int playerID) const {
    return Filter(MovesOf(transferHistory, playerID),
                  [](const Transfer& move) { return move.IsPaidTransfer(); });
}

// Nobody notes for long when a borrowed player went home: his loan knows it.
short TransferHistoryManager::GetClubOn(int playerID, DateTime day) const {
    for (const Transfer& move : MovesOf(transferHistory, playerID)) {
        if (move.Date > day) return move.ClubIDOld;
        if (day < move.LoanEndDate) return move.ClubIDNew;
    }
    return Player::GetClubID(playerID);
}

std::vector<Transfer> TransferHistoryManager::LoanedOutByClub(int clubID) const {
    return Filter(transferHistory, [&](const Transfer& move) {
        return move.ClubIDOld == clubID && move.LoanEndDate > Game::instance->CurrentDate;
    });
}
