// What the clubs of a league earn, renewed league by league through the year.
#pragma once

#include "core/Dictionary.h"
#include "platform/Fields.h"

struct LeagueFinances {
    Dictionary<short, double> keyValues; // club id -> season profit, the highest first
    FIELDS(keyValues)
};

struct LeagueEconomy {
    int AveTicketPrice = 0;
    int AveAttendance = 0;
    int WeeklyTVMoney = 0;
    int PrizeMoneyPot = 0;
    FIELDS(AveTicketPrice, AveAttendance, WeeklyTVMoney, PrizeMoneyPot)

    LeagueEconomy() = default;
    explicit LeagueEconomy(short clubID);
};

namespace LeagueFinancesController {
void UpdateLeagueFinances();
} // namespace LeagueFinancesController
