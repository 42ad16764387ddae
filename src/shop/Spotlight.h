// Four players of other clubs who can be signed at once, for a quarter less than usual. They change every
// hour, with the career, and when one of them can't be had any more.
#pragma once

#include <string>
#include <vector>

namespace Spotlight {
enum class Kind { Senior, Youth };

std::vector<int> GetPlayers(Kind kind); // the dearest first; fewer in a small world
void RefreshPurchase(Kind kind);        // others at once, for credits
void ForgetPlayers();                   // somebody has signed: others come, of both kinds
std::string TimeLeft();                 // until the hour brings others: "05:09"
int FullPrice(int playerID);            // credits
int Price(int playerID);                // what he costs here
int Wage(int playerID);                 // what the club pays him a week when he signs at once
std::string DescribeWage(int playerID); // "Wages: £12K per week"
} // namespace Spotlight
