// The year's big players, whom strong clubs bid for on their own account.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"

#include <vector>

struct TransferStats {
    int TransfersMadeThisYear = 0;
    DateTime TransferDate;            // of the last bid
    std::vector<short> TransferClubs; // that bid for a big player, or signed one
    FIELDS(TransfersMadeThisYear, TransferDate, TransferClubs)

    void MadeBid(short clubInterested);
    void AddClub(short clubID);
    bool AllowToBid() const;
};

struct BigPlayers {
    std::vector<int> PlayersList; // player ids
    int PlayersYear = 0;          // 0 before the first list
    TransferStats transferStats;
    FIELDS(PlayersList, PlayersYear, transferStats)

    void setupBigPlayers();                                 // once a year
    void Process(const std::vector<short>& potentialClubs); // a day's bids, two at most
};
