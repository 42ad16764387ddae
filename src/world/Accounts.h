// The club's accounts as a person reads them: what came in, what went out, and on what.
#pragma once

#include "core/Dictionary.h"
#include "platform/Fields.h"
#include "world/BalanceSheet.h"

#include <vector>

namespace Accounts {
using Entry = double BalanceSheet::*;

struct Line {
    const char* title; // a key of the translation
    std::vector<Entry> entries;

    double Of(const BalanceSheet& sheet) const;
};
extern const std::vector<Line> Income, Expenditure; // every entry of a sheet stands in one of them

double TotalIncome(const BalanceSheet& sheet);
double TotalExpenditure(const BalanceSheet& sheet);

void Add(BalanceSheet& sum, const BalanceSheet& sheet);
BalanceSheet SumOf(const std::vector<BalanceSheet>& sheets);
std::vector<BalanceSheet> ByMonth(const std::vector<BalanceSheet>& weeks);

// A season of the user's club
struct EndedSeason {
    double StartBalance = 0, EndBalance = 0;
    Dictionary<int, double> BalanceLog;
    std::vector<BalanceSheet> BalanceSheets; // empty before the first one has ended
    FIELDS(StartBalance, EndBalance, BalanceLog, BalanceSheets)
};
} // namespace Accounts
