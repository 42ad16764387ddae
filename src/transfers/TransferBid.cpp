#include "transfers/TransferBid.h"

bool TransferBid::isUnprocessedBidForPlayer(int player) const {
    if (player != playerId) return false;
    switch (processed) {
    case eBidStatus::UNPROCESSED:
    case eBidStatus::ACCEPTED:
    case eBidStatus::ACCEPTED_TRANSFER_SOON:
    case eBidStatus::ACCEPTED_TRANSFER_NOW:
    case eBidStatus::UNMANAGED_CONSIDERING:
        return true;
    case eBidStatus::CLUB_REJECTED_BID_TOO_LOW:
        return suggestedAmount != 0;
    case eBidStatus::PLAYER_REJECTED_CONTRACT:
        return contract && contract->demandedWages != 0;
    default:
        return false;
    }
}

bool TransferBid::IsInHand(int player) const {
    return processed != eBidStatus::PLAYER_REJECTED_CONTRACT && isUnprocessedBidForPlayer(player);
}
