// The players whom the user offers for sale or on loan. A computer club keeps its transfer list itself.
#pragma once

#include "platform/Fields.h"

#include <vector>

class TransferListManager {
  public:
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
};
