// Every move of the career. The last weeks and the loans that are running are kept here; the others belong to
// the career's history.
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
    void EndLoan(int playerID);    // today
    void PersistTransferHistory(); // once a month: leaves the older ones to the history
    void RemoveDuplicateClubForPlayerEntries(int playerId, short clubId);

    // --- Questions; the oldest first
    std::vector<Transfer> History() const; // every move, but for returns from loans: too many for a page
    std::vector<Transfer> MovesTo(short clubID) const;
    std::vector<Transfer> MovesFrom(short clubID) const;
    std::vector<Transfer> MovesAfter(DateTime day, int amount) const; // for more than this amount
    std::vector<Transfer> HistoryForPlayer(int playerID) const;       // for a fee
    short GetClubOn(int playerID, DateTime day) const;                // for which he played then
    std::vector<Transfer> LoanedOutByClub(int clubID) const;          // loans that are still running
};
