// Every open offer for a player. A bid is live while something can still come of it.
#pragma once

#include "platform/Fields.h"
#include "transfers/LoanManager.h"
#include "transfers/TransferBid.h"

#include <vector>

class TransferBidManager {
  public:
    std::vector<TransferBid> transferBids; // in the order in which they were placed
    LoanManager loanManager;
    short bidsForManagedPlayersThisTurn = 0;
    std::vector<int> transferBlackList; // players who broke off talks with the user
    FIELDS(transferBids, loanManager, bidsForManagedPlayersThisTurn, transferBlackList)

    // The first live bid for the player; club -1 stands for any. Null for none.
    const TransferBid* UnprocessedBid(int playerId, short clubIdFrom = -1) const;
    std::vector<TransferBid> getUnprocessedBidForPlayer(int playerid) const;
    int getUnprocessedBidCountForPlayer(int playerid) const;
    bool HasUnprocessedBid(int playerId) const { return UnprocessedBid(playerId) != nullptr; }
    bool HasUnprocessedBidFromClub(int playerId, short clubId) const {
        return UnprocessedBid(playerId, clubId) != nullptr;
    }
    bool hasImminentTransferBid(int playerID) const;
    int getUnprocessedBidCountFromClub(short clubId) const;

    void removeUnprocessedTransferBids(int playerID, int clubID); // club 0 stands for any
    void removeAllBidsForPlayer(int playerId);
};
