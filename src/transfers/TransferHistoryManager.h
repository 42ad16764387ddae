// The moves of the last weeks and the loans that are running; the others belong to the career's history.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"
#include "transfers/Transfer.h"

#include <vector>

class TransferHistoryManager {
  public:
    std::vector<Transfer> transferHistory; // the oldest first
    FIELDS(transferHistory)

    Transfer& AddTransfer(int playerID, short clubIdTo, short clubIdFrom, int amount, DateTime date);
    void PersistTransferHistory(); // once a month: leaves the older ones to the history
    std::vector<Transfer> HistoryForPlayer(int playerID) const; // for a fee, the oldest first
    std::vector<Transfer> LoanedOutByClub(int clubID) const;    // loans that are still running
    void RemoveDuplicateClubForPlayerEntries(int playerId, short clubId);
};
