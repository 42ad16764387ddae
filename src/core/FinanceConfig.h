// What the economy's formulas are scaled by, in pounds.
#pragma once

#include "core/Balance.h"

namespace FinanceConfig {
constexpr const char* BalanceTable = "FinanceConfig";

BALANCE(double, TicketPriceBaseValue, 1.4e12); // divides the ticket price
BALANCE_FROM(TicketPriceBaseValue, 1.4e11);
BALANCE(double, SponsorshipBaseValue, 60e6);
BALANCE(double, TVMoneyBaseValue, 50e6);
BALANCE(double, LeagueBaseValue, 160e6); // prize money
BALANCE(double, CupBaseValue, 38e6);
BALANCE(int, MerchSplit, 60); // percent of what spectators spend besides their tickets
BALANCE(int, HospitalitySplit, 40);
} // namespace FinanceConfig
