// How many players a club has bought and sold, line by line, in all and in this and the last period.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"

#include <array>

struct TransferTransactionsData {
    short Count = 0;
    short Consecutive = 0; // moves in a row that fell in this line, without the first
    int Amount = 0;
    DateTime DateOfLast;
    FIELDS(Count, Consecutive, Amount, DateOfLast)
};

struct TransferTransactionsItem {
    std::array<TransferTransactionsData, 4> Items; // by line: goalkeeper, defence, midfield, attack
    int LastRole = 0;
    FIELDS(Items, LastRole)

    void PlayerAction(int playerId, int amount);
};

struct TransferTransactionsPeriod {
    TransferTransactionsItem TransactionsIn;
    TransferTransactionsItem TransactionsOut;
    FIELDS(TransactionsIn, TransactionsOut)
};

class TransferTransactionsManager {
  public:
    TransferTransactionsPeriod TotalTransactions;
    TransferTransactionsPeriod CurrentTransactions;
    TransferTransactionsPeriod PreviousTransactions;
    FIELDS(TotalTransactions, CurrentTransactions, PreviousTransactions)

    void IncomingPlayerAction(int playerId, int amount);
    void OutgoingPlayerAction(int playerId, int amount);
};
