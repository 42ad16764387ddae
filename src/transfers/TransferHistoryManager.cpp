#include "transfers/TransferHistoryManager.h"

#include "career/Game.h"
#include "players/Player.h"

#include <algorithm>

Transfer& TransferHistoryManager::AddTransfer(int playerID, short clubIdTo, short clubIdFrom, int amount,
                                              DateTime date) {
    Game& game = *Game::instance;
    PlayerData& player = Player::Get(playerID);
    Transfer& move =
        transferHistory.emplace_back(Transfer{.ClubIDOld = clubIdFrom,
                                              .ClubIDNew = clubIdTo,
                                              .PlayersIn = playerID,
                                              .Amount = amount,
                                              .SeasonId = amount > 0 ? Season::GetCurrentSeasonID() : "",
                                              .Date = date});
    if (amount == TransferBid::LOAN_RETURN_AMOUNT) {
        player.LastTransferDate = DateTime::min();
        return move;
    }
    move.ToAddToSQL = true;
    player.LastTransferDate = date;
    if (amount == TransferBid::LOAN_AMOUNT) {
        game.g_clubdata_lastloandate[clubIdFrom] = date;
        player.LoanParentClubId = clubIdFrom;
        if (date != DateTime::min()) LoanManager::SetupLoanReturnTransfer(move);
        return move;
    }
    if (Club* from = game.g_ClubData.find(clubIdFrom)) from->LastTransferOutDate = date;
    Club* to = game.g_ClubData.find(clubIdTo);
    if (to && amount != TransferBid::RESPAWN_AMOUNT) to->LastTransferInDate = date;
    return move;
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
