// What the next twelve months will make of the account, and why.
#include "core/Translation.h"
#include "game/Game.h"
#include "screens/finances/Finances.h"
#include "ui/parts/Graphs.h"
#include "world/Accounts.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"

using Translation::GetText;

namespace {
// What the running month has brought and cost so far
BalanceSheet BookedThisMonth() {
    const std::vector<BalanceSheet> months = Accounts::ByMonth(Game::CurrentManagedClub().BalanceSheets);
    const bool isThere = !months.empty() && months.back().Date.month() == Game::instance->CurrentDate.month();
    return isThere ? months.back() : BalanceSheet();
}
} // namespace

void DrawFinanceForecast(ui::Element& panel) {
    constexpr int months = 12;
    const ManagedClub& club = Game::CurrentManagedClub();
    const DateTime today = Game::instance->CurrentDate;
    std::vector<double> balances, income, outgoings;
    double balance = club.Balance;
    for (const BalanceSheet& month : Economy::GetComingMonths(months)) {
        income.push_back(Accounts::TotalIncome(month));
        outgoings.push_back(Accounts::TotalExpenditure(month));
        balance += income.back() - outgoings.back();
        balances.push_back(balance);
    }
    std::vector<double> wages = Economy::GetWageProjection(club.ClubID, months, today);
    const BalanceSheet booked = BookedThisMonth();
    income.front() += Accounts::TotalIncome(booked);
    outgoings.front() += Accounts::TotalExpenditure(booked);
    wages.front() += booked.PlayerWages + booked.StaffWages;
    panel["Basis"].text(GetText("forecast-coming-months"));
    Graphs::DrawLineGraph(panel["Balance"], {{GetText("balance-projection"), balances}}, today, 0);
    Graphs::DrawLineGraph(
        panel["Months"],
        {{GetText("income"), income}, {GetText("outgoings"), outgoings}, {GetText("finance-wages"), wages}},
        today, 0);
}
