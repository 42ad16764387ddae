// The moves since the last save; the older ones are in the career database.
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
    std::vector<Transfer> LoanedOutByClub(int clubID) const; // loans that are still running
    void RemoveDuplicateClubForPlayerEntries(int playerId, short clubId);
};
