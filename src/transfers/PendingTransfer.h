// Agreed moves that wait for their day: a window that opens, a loan that ends.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"
#include "transfers/TransferBid.h"

#include <optional>
#include <vector>

struct PendingTransfer {
    short clubIdOld = 0;
    short clubIdNew = 0;
    int amount = 0; // the fee, or one of TransferBid's amounts that are no fee
    int playerId = 0;
    DateTime date;
    ContractInfo contractInfo;
    FIELDS(clubIdOld, clubIdNew, amount, playerId, date, contractInfo)

    void Process() const; // carries it out now
};

class PendingTransferList {
  public:
    std::vector<PendingTransfer> list;
    FIELDS(list)

    void Add(PendingTransfer transfer);
    void Process(DateTime now);                                    // carries out what is due
    const PendingTransfer* getPendingTransfer(int playerId) const; // his latest that isn't due yet, or null
    void removePendingTransfer(int playerId);
};
