// Other clubs want one of the user's players, for a fee or on loan, and the user answers them.
#pragma once

#include "transfers/LoanManager.h"
#include "transfers/TransferBid.h"

#include <string>
#include <vector>

namespace UsersAnswer {
// Offers that wait for the user, in the order in which they came. A bid is named by its club and player.
std::vector<TransferBid> GetOpenBids(int playerID);
const LoanBid* GetOpenLoanBid(int playerID, short club = -1); // -1: any club; null for none

struct Stance {
    bool willing = false; // else the user can only refuse
    std::string text;
};
Stance GetStance(const TransferBid& bid);     // what the player thinks of it
bool WouldTalkTo(short clubID, int playerID); // asked about the user's own club: whether to any at all

void Accept(short clubID, int playerID);
void Reject(short clubID, int playerID);
bool CounterOffer(short clubID, int playerID, int amount); // false unless it is more than the bid
void AcceptLoan(short clubID, int playerID);
void RejectLoan(short clubID, int playerID);

bool TerminateLoan(int playerID);  // of a borrowed player
bool RecallFromLoan(int playerID); // of an own one
} // namespace UsersAnswer
