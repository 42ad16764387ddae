// One move of a player, as the history keeps it.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"

#include <string>

struct Transfer {
    short ClubIDOld = 0; // 0: he had no club
    short ClubIDNew = 0; // 0: he left for no club
    int PlayersIn = 0;   // the player
    int Amount = 0;      // the fee, or one of TransferBid's amounts that are no fee
    std::string SeasonId;
    DateTime Date;
    DateTime LoanEndDate; // the minimum date unless it is a loan
    FIELDS(ClubIDOld, ClubIDNew, PlayersIn, Amount, SeasonId, Date, LoanEndDate)

    bool IsPaidTransfer() const { return Amount > 0; }
};
