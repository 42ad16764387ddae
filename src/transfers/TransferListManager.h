// The players whom the user offers for sale or on loan. A computer club keeps its lists itself.
#pragma once

#include "platform/Fields.h"

#include <vector>

class TransferListManager {
  public:
    static constexpr int MANAGED_CLUB_MAX_BIDS_PER_RUN = 6;

    std::vector<int> transferList; // player ids, in the order of listing
    std::vector<int> loanList;
    FIELDS(transferList, loanList)

    bool AddToTransferList(int playerID); // false when he is already listed
    void RemovePlayerFromTransferList(int playerId);
    void AddToLoanList(int playerID) { loanList.push_back(playerID); }
    void RemovePlayerFromLoanList(int playerId);
    void RemoveFromLists(int playerID);

    // Players of every club
    bool IsOnTransferList(int playerID) const;
    bool IsOnLoanList(int playerID) const;
    bool isPlayerOnLoanList(int playerId) const; // of his present club
    static std::vector<int> loanListByValue();   // who would come to the user

    // Once a day, computer clubs look at what the user offers.
    void processManagedClubTransferListedPlayers();

  private:
    void RestoreMorale(int playerID) const;
    void BidForListedPlayer(int playerID);
    static void MakeBidForUnmanagedClubNonListedPlayer();
};
