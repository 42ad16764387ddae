// How busy the market is, league by league, since the career was made: for whoever tunes it.
#pragma once

#include "core/Dictionary.h"
#include "platform/Fields.h"

struct PlayerActivity {
    int BidsFrom = 0; // by clubs of the league
    int BidsTo = 0;   // for players of the league
    int TransfersFrom = 0;
    int TransfersTo = 0;
    FIELDS(BidsFrom, BidsTo, TransfersFrom, TransfersTo)

    void Reset() { *this = {}; }
};

struct WeeklyActivity {
    PlayerActivity Transfers;
    PlayerActivity Loans;
    int RespawnsAllocated = 0;
    FIELDS(Transfers, Loans, RespawnsAllocated)

    void Reset() { *this = {}; }
};

class TransfersDebug {
  public:
    Dictionary<int, WeeklyActivity> activityList; // by league id
    FIELDS(activityList)

    // The club is the one that bids, or that gets the player; he is still where he was.
    void TransferBidMade(int playerId, short clubId);
    void LoanBidMade(int playerId, short clubId);
    void TransferMade(int playerId, short clubId);
    void LoanMade(int playerId, short clubId);
    void RespawnAllocated(short clubId);
};
