// What the screens ask about past moves. Clubs are those named in the move, but country and league are those
// of the club where the player is now.
#pragma once

#include "transfers/Transfer.h"

#include <vector>

namespace TransferSearch {
std::vector<Transfer> SearchByClubTransfersIn(short clubID);
std::vector<Transfer> SearchByClubLoansIn(short clubID);
std::vector<Transfer> SearchByClubTransfersOut(short clubID); // with loans that have ended
std::vector<Transfer> SearchByClubLoansOut(short clubID);
std::vector<Transfer> PaidTransfers();                    // the highest fee first
std::vector<Transfer> TopPaidTransfers(int count);        // of this season
std::vector<Transfer> MovesOfSeason();                    // everybody's last one, the latest first
std::vector<Transfer> SearchByCountry(int associationID); // paid ones, the latest first
std::vector<Transfer> SearchByLeague(int leagueID);       // likewise
} // namespace TransferSearch
