// What the screens ask about past moves. Clubs are those named in the move, but country and league are those
// of the club where the player is now.
#pragma once

#include "transfers/Transfer.h"

#include <vector>

namespace TransferSearch {
// The latest first: for a club as many as anybody leafs through, for the world those of three years
std::vector<Transfer> SearchByClubTransfersIn(short clubID);
std::vector<Transfer> SearchByClubLoansIn(short clubID);
std::vector<Transfer> SearchByClubTransfersOut(short clubID); // with loans that have ended
std::vector<Transfer> SearchByClubLoansOut(short clubID);
std::vector<Transfer> PaidTransfers();
std::vector<Transfer> SearchByCountry(int associationID); // paid ones
std::vector<Transfer> SearchByLeague(int leagueID);       // likewise
std::vector<Transfer> MovesOfSeason();                    // everybody's last one

std::vector<Transfer> TopPaidTransfers(int count); // of this season, the highest fee first
} // namespace TransferSearch
