// The figures by which people judge a club: stars for squad and wealth, income, outgoings and profit.
#pragma once

#include "world/BalanceSheet.h"

#include <vector>

namespace Helpers {
// Stars, 1 to 10 in halves
double calculateClubStarRatingNumber(int clubRating);
double GetSquadStars(short clubID);
double GetWealthStars(short clubID);

int GetClubValue(short clubID);         // mean of the best eleven
int getClubPlayersRating(short clubID); // 1 to 5

double GetManagedClubProfits();
double GetManagedClubPercentProfit(); // of what a year costs
} // namespace Helpers
