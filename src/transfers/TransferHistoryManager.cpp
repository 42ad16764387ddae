#include "transfers/TransferHistoryManager.h"

#include "career/Game.h"
#include "competitions/Season.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "transfers/LoanManager.h"
#include "transfers/TransferBid.h"
#include "world/Club.h"

#include <algorithm>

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
        player.LastTransferDate = DateTime::min();
        return move;
    }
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

void TransferHistoryManager::PersistTransferHistory() {
    const DateTime now = Game::instance->CurrentDate, recent = now.addMonths(-1);
    const auto past = std::ranges::stable_partition(
        transferHistory, [&](const Transfer& move) { return move.Date >= recent || move.LoanEndDate > now; });
    for (const Transfer& move : past) {
        if (move.Amount != TransferBid::LOAN_RETURN_AMOUNT) SQLiteService::AddTransfer(move);
    }
    transferHistory.erase(past.begin(), past.end());
}

std::vector<Transfer> TransferHistoryManager::HistoryForPlayer(int playerID) const {
    std::vector<Transfer> moves = SQLiteService::GetTransfers(playerID);
    std::ranges::copy_if(transferHistory, std::back_inserter(moves),
                         [&](const Transfer& move) { return move.PlayersIn == playerID; });
    std::erase_if(moves, [](const Transfer& move) { return !move.IsPaidTransfer(); });
    return moves;
}

std::vector<Transfer> TransferHistoryManager::LoanedOutByClub(int clubID) const {
    std::vector<Transfer> loans;
    std::ranges::copy_if(transferHistory, std::back_inserter(loans), [&](const Transfer& move) {
        return move.ClubIDOld == clubID && move.LoanEndDate > Game::instance->CurrentDate;
    });
    return loans;
}

void TransferHistoryManager::RemoveDuplicateClubForPlayerEntries(int playerId, short clubId) {
    const auto entry = std::ranges::find_if(transferHistory, [&](const Transfer& move) {
        return move.PlayersIn == playerId && move.ClubIDNew == clubId;
    });
    if (entry != transferHistory.end()) transferHistory.erase(entry);
}
