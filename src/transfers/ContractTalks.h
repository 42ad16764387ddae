// The user offers a player a contract: his own, a free agent, or one whose club has agreed to sell. The
// player answers on one of the next days.
#pragma once

#include "core/DateTime.h"
#include "transfers/TransferBid.h"

#include <string>
#include <vector>

namespace ContractTalks {
// What the player asks for, for a contract of some years.
struct Demands {
    int wage = 0;     // a week, as he names it; what he would take is up to a tenth less
    int mostWage = 0; // nobody needs to offer more
    int years = 0;
    int fewestYears = 0, mostYears = 0;
    DateTime start, expiry; // of a contract of that many years
    ePlayerSquadStatus squadStatus{};
    std::vector<ePlayerSquadStatus> squadStatuses; // that he can be offered; none for an own player
    int price = 0;                                 // that his club gets
    int signingOnFee = 0;                          // to him
    int agentFee = 0;                              // compensation for a young free agent, 0 for none
    bool willing = true;                           // to talk about another contract
    bool affordable = true;                        // the price and the fees
};

std::string WhyNot(int playerID); // what stands against talks about a contract; empty: he would talk
inline bool CanOfferNewContract(int playerID) {
    return WhyNot(playerID).empty();
}
Demands GetDemands(int playerID); // for the years that he expects
Demands GetDemands(int playerID, int years);
std::string DescribeDemands(int playerID); // in a sentence
int GetLeastWage(int playerID, int years); // that he would take, a week
bool IsInsult(int offered, int asked);     // he breaks off the talks

// How he would take an offer, for the slider that sets it.
enum class Reaction { Insulted, Unhappy, Close, Happy };
Reaction GetReaction(int playerID, int wage, int years, ePlayerSquadStatus squadStatus);

bool Confirm(int playerID, int wage, int years, ePlayerSquadStatus squadStatus); // false: it wasn't sent
void Withdraw(int playerID);
} // namespace ContractTalks
