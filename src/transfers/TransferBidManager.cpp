#include "transfers/TransferBidManager.h"

#include "career/Game.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"

#include <algorithm>

const TransferBid* TransferBidManager::UnprocessedBid(int playerId, short clubIdFrom) const {
    const auto bid = std::ranges::find_if(transferBids, [&](const TransferBid& open) {
        return open.isUnprocessedBidForPlayer(playerId)
               && (clubIdFrom == -1 || open.clubIdFrom == clubIdFrom);
    });
    return bid == transferBids.end() ? nullptr : &*bid;
}

std::vector<TransferBid> TransferBidManager::getUnprocessedBidForPlayer(int playerid) const {
    std::vector<TransferBid> open;
    std::ranges::copy_if(transferBids, std::back_inserter(open),
                         [&](const TransferBid& bid) { return bid.isUnprocessedBidForPlayer(playerid); });
    return open;
}

int TransferBidManager::getUnprocessedBidCountForPlayer(int playerid) const {
    return static_cast<int>(getUnprocessedBidForPlayer(playerid).size());
}

bool TransferBidManager::hasImminentTransferBid(int playerID) const {
    return std::ranges::any_of(transferBids, [&](const TransferBid& bid) {
        return bid.playerId == playerID
               && (bid.processed == eBidStatus::ACCEPTED_TRANSFER_SOON
                   || bid.processed == eBidStatus::ACCEPTED_TRANSFER_NOW);
    });
}

int TransferBidManager::getUnprocessedBidCountFromClub(short clubId) const {
    return static_cast<int>(std::ranges::count_if(transferBids, [&](const TransferBid& bid) {
        return bid.clubIdFrom == clubId
               && (bid.processed == eBidStatus::UNPROCESSED || bid.processed == eBidStatus::ACCEPTED);
    }));
}

void TransferBidManager::removeUnprocessedTransferBids(int playerID, int clubID) {
    std::erase_if(transferBids, [&](const TransferBid& bid) {
        return bid.playerId == playerID && bid.processed == eBidStatus::UNPROCESSED
               && (clubID == 0 || bid.clubIdFrom == clubID);
    });
    Transfers::GetInstance().transferListManager.RemovePlayerFromLoanList(playerID);
}

void TransferBidManager::removeAllBidsForPlayer(int playerId) {
    const short userClub = Game::GetCurrentUserClubID();
    const auto own = std::ranges::find_if(transferBids, [&](const TransferBid& bid) {
        return bid.clubIdFrom == userClub && bid.playerId == playerId;
    });
    if (own != transferBids.end()) transferBids.erase(own);
    for (TransferBid& bid : transferBids) {
        if (bid.isUnprocessedBidForPlayer(playerId))
            bid.processed = eBidStatus::CLUB_REJECTED_HAD_BETTER_OFFER;
    }
}
