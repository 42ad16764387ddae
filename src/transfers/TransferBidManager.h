// Every open offer for a player, and the talks about contracts. A bid is live while something can still come
// of it; decided ones stay for 90 days, so that nobody asks the same again tomorrow.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"
#include "transfers/LoanManager.h"
#include "transfers/TransferBid.h"

#include <algorithm>
#include <list>
#include <vector>

class TransferBidManager {
  public:
    static constexpr TimeSpan BID_RESPONSE_DEADLINE = TimeSpan::fromDays(14);            // for the user
    static constexpr TimeSpan BID_CONTRACT_COMPLETION_DEADLINE = TimeSpan::fromDays(21); // to name terms
    static constexpr TimeSpan BID_OLD_TRANSFER_BIDS = TimeSpan::fromDays(90);
    static constexpr TimeSpan OLD_RENEWALS = TimeSpan::fromDays(180); // so long he asks for nothing more
    static constexpr int MAX_UNPROCESSED_BIDS_PER_PLAYER = 3;

    std::list<TransferBid> transferBids; // in the order in which they were placed; each keeps its address
    LoanManager loanManager;
    short bidsForManagedPlayersThisTurn = 0;
    std::vector<int> transferBlackList; // players who broke off talks with the user
    template <class Visitor>
    void fields(Visitor& visit) { // what is left out, the player forgets when the game is left
        visit("transferBids", transferBids), visit("loanManager", loanManager);
    }

    // --- The daily run
    void process(bool isLastDay); // the bids, then the loans, then the contracts
    void processContractOffers();
    void DeleteExpiredBids();

    // --- Bidding. False: the player has too many bids, or is already on his way.
    bool placeTransferBid(short clubIdFrom, int playerId, double amount);
    bool tryBidForPlayer(int playerId, short fromClubId); // at the price that is asked, once only
    void FindClubToBidForPlay(int playerId, std::vector<short> clubsInterested, int maxBids); // 0: no limit

    // --- Ending bids. Club 0 stands for any.
    void withdrawTransferBid(int playerID);                       // the user's
    void removeUnprocessedTransferBids(int playerID, int clubID); // all that nobody has accepted
    void EndOtherTalks(int playerID);                             // the user has promised him to a club
    // He has come to the user's club, or left it; loans, too. What his own club offers him stays.
    void EndBids(int playerID);
    void RejectWaitingBids(int playerId, eBidStatus reason);        // those that nobody has accepted yet
    void RejectBidFromClub(short clubId, int playerId, int amount); // LOAN_AMOUNT: its loan bid

    // --- Questions. Club -1 stands for any, as far as the player hasn't refused its terms; null for none.
    TransferBid* UnprocessedBid(int playerId, short clubIdFrom = -1); // the first live one
    const TransferBid* UnprocessedBid(int playerId, short clubIdFrom = -1) const;
    TransferBid* GetTransferBid(short clubID, int playerID); // the latest, in any state
    const TransferBid* GetTransferBid(short clubID, int playerID) const;
    std::vector<TransferBid> getUnprocessedBidForPlayer(int playerid) const;
    int getUnprocessedBidCountForPlayer(int playerid) const;
    bool HasUnprocessedBid(int playerId) const { return UnprocessedBid(playerId) != nullptr; }
    bool HasUnprocessedBidFromClub(int playerId, short clubId) const {
        return UnprocessedBid(playerId, clubId) != nullptr;
    }
    bool canMakeBidForPlayer(int playerId) const;
    bool clubHasFailedBidForPlayer(int playerId, short clubId) const;
    bool hasImminentTransferBid(int playerID) const;
    bool clubsHaveHadRivalBids(short club1Id, short club2Id, int maxDays) const;

    // What waits for whom, for the task list
    int getUnprocessedBidCountFromClub(short clubId) const;
    int getWaitingBidCountFromClub(short clubId) const;       // offers to this club
    int getWaitingContractsCountFromClub(short clubId) const; // its own bids that still need terms
    int getManagedClubUnprocessedBids() const;                // offers to the user that are open

  private:
    void ForgetLateBids(); // for players who have left meanwhile
    void processTransferBids(bool isLastDay);
    void ProcessRenewal(TransferBid& bid);
    void ProcessCompetition(int playerId);
    void Refuse(TransferBid& bid, int demand, eContractRejectReason reason);
    template <class Test>
    int CountBids(Test test) const {
        return static_cast<int>(std::count_if(transferBids.begin(), transferBids.end(), test));
    }
};
