// The whole market: how many players wait for a club. The other figures are kept for saved careers.
#pragma once

#include "platform/Fields.h"

struct TransferTransactions {
    int Sold = 0;
    int Value = 0;
    int LoanedOut = 0;
    int LoanEnd = 0;
    int Respawn = 0;
    int FreeAgentSigned = 0;
    int ToFreeAgent = 0;
    int FreeAgentListCount = 0;
    int RespawnListCount = 0;
    FIELDS(Sold, Value, LoanedOut, LoanEnd, Respawn, FreeAgentSigned, ToFreeAgent, FreeAgentListCount,
           RespawnListCount)

    void Update(); // once a week
};
