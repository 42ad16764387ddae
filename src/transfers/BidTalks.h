// How a bid goes on from day to day: what computer clubs answer, then the player, until he moves or the talks
// are over. A bid keeps its address in the manager's list while others come and go.
#pragma once

#include "transfers/TransferBid.h"

#include <string>

namespace BidTalks {
// What the player's club asks of this bidder. With a fixed seed it asks the same as long as nothing changes.
float getRequiredTransferBidAmount(int playerId, short clubFromId, float value, bool fixSeed);
float GetAskingFee(int playerId);                    // what everybody expects them to ask, whoever bids
DateTime GetArrival(int playerId, short clubId);     // when he would join, if all agree today
std::string GetWaitText(int playerId, short clubId); // tells the user, if that isn't at once; else empty
bool StopsBefore(int playerId, short clubId);        // his career ends before he could play on there
eBidStatus FindRefusal(int playerId);                // whatever the user pays; ACCEPTED: none
ContractInfo DrawTerms(int playerId, short clubId);  // what a computer club offers a player
bool IsIndispensable(int playerId);                  // not for sale, and nobody could take his place
bool managedClubBalanceSufficient(const TransferBid& bid);
void TellOfMove(const TransferBid& bid); // between others: who watches the player, and of a star the world

// How far above its bid a computer club still talks: most raise it for the first, all go beyond the second.
constexpr double GenerousRise = 1.1, HighestRise = 1.2;
constexpr float IrresistibleBid = 2; // times his value: for that the chairman sells almost anybody
constexpr int MostCounterOffers = 1; // after which the next one ends the talks

// The day's decision; true when the player has moved between two computer clubs, or their deal is off.
bool Process(TransferBid& bid, bool isLastDay);

// The holding club's answer. A required bid of 0 names no price.
void accept(TransferBid& bid, bool chairmanAccepts);
void rejectTransferBid(TransferBid& bid, eBidStatus reason, double requiredBid = 0);

// The player's answer. Demanded wages of 0 end the talks.
void acceptContractOffer(TransferBid& bid);
void rejectContractOffer(TransferBid& bid, eContractRejectReason reason, int demandedWages,
                         short preferredClub);
void TryWithdrawContract(TransferBid& bid); // a renewal that waits for too long
} // namespace BidTalks
