// What the user's club books besides transfers, prizes and its sponsor: a week's running of the club, and a
// match. The accounts and the forecast both ask here, so that one can't promise what the other doesn't pay.
#pragma once

#include "core/DateTime.h"
#include "world/BalanceSheet.h"

namespace Bookkeeping {

// How a week differs from others; the defaults are those of an average one.
struct Luck {
    double upkeep = 0.01; // a share of the players' wages
    double sales = 0;     // a share of what a full house pays
};

BalanceSheet Week(bool hasMatches, Luck luck = {});
BalanceSheet Match(short homeClub, int competitionType, int crowd);

DateTime NextSeason();                           // the day on which its books are opened
int SaturdaysUntilNextSeason(DateTime saturday); // with this one

// What the weekly surcharge and the tax on profits count as income
double TaxedIncome(const BalanceSheet& sheet);
} // namespace Bookkeeping
