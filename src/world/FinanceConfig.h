// What the economy's formulas are scaled by, in pounds.
#pragma once

namespace FinanceConfig {
constexpr double TicketPriceBaseValue = 1.4e12; // divides the ticket price
constexpr double SponsorshipBaseValue = 60e6;
constexpr double TVMoneyBaseValue = 50e6;
constexpr double LeagueBaseValue = 160e6; // prize money
constexpr double CupBaseValue = 38e6;
constexpr int MerchSplit = 60; // percent of what spectators spend besides their tickets
constexpr int HospitalitySplit = 40;
} // namespace FinanceConfig
