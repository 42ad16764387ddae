// The user wants another club's player, for a fee or on loan. What comes of a step is told in a toast; the
// answers come with the market's next days.
#pragma once

#include "transfers/TransferBid.h"

#include <string>
#include <vector>

namespace TransferOffer {
struct Limits {
    double least = 0;   // half of what he is worth: less isn't worth sending
    double most = 0;    // four times that: the board allows no more
    double payable = 0; // of it, with what the club has
};
Limits GetLimits(int playerID);
// What the manager should know, a sentence each. Who only borrows a player takes over his contract as it is.
std::vector<std::string> GetKeyPoints(int playerID, bool onLoan = false);
// Of these, each for itself; `name` is what he is called there.
std::vector<std::string> DescribeCharacter(int playerID, const std::string& name);
std::string DescribeInterest(int playerID, const std::string& name);   // in the user's club
std::string DescribeLoanAnswer(int playerID, const std::string& name); // if it asked to borrow him
std::vector<std::string> DescribeContract(int playerID);               // and what he would ask of the user

struct Fee {
    double least = 0, most = 0;
};
Fee GetExpectedFee(int playerID); // between which sums his club will ask
std::string GetExpectedFeeText(int playerID);
int GetNamedPrice(int playerID); // by his club, when it last turned the user down; 0 for none

bool SubmitTransferBid(int playerID, int amount); // false: it wasn't sent
void WithdrawTransferBid(int playerID);

constexpr int DefaultMonthlyFee = 100'000;
constexpr int MostMonthlyFee = 10'000'000;
constexpr int LoanMonths = 3;            // in the bid; he returns with the season all the same
ContractInfo GetLoanTerms(int playerID); // with the squad status that he expects
bool SubmitLoanBid(int playerID, int monthlyFee, int months, const ContractInfo& terms);
void WithdrawLoanBid(int playerID);
} // namespace TransferOffer
