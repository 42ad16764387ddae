// The season in money, month by month: what was booked, then what is expected.
#include "career/Game.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "screens/Finances.h"
#include "ui/Graphs.h"
#include "world/Accounts.h"
#include "world/Economy.h"

using Helpers::GetValueText;
using Translation::GetText;

namespace {

constexpr int months = 12;

struct Category {
    const char* title;
    std::vector<Accounts::Entry> income, expenditure;
};
// Other income counts in the months' totals only.
const Category Categories[] = {
    {"ticket-revenue", {&BalanceSheet::SeasonTicketReceipts, &BalanceSheet::GateReceipts}, {}},
    {"commercial",
     {&BalanceSheet::TVRevenue, &BalanceSheet::Merchandise, &BalanceSheet::Hospitality,
      &BalanceSheet::Sponsor},
     {}},
    {"prize-money", {&BalanceSheet::PrizeMoney}, {}},
    {"cash-injection", {&BalanceSheet::CashInjection}, {}},
    {"player-wages", {}, {&BalanceSheet::PlayerWages}},
    {"facilities",
     {},
     {&BalanceSheet::GroundMaintenance, &BalanceSheet::TrainingGround, &BalanceSheet::YouthAcademy,
      &BalanceSheet::OtherOutgoings}},
    {"administration",
     {},
     {&BalanceSheet::Administration, &BalanceSheet::StaffWages, &BalanceSheet::Overheads}},
    {"transfers", {&BalanceSheet::TransfersIn}, {&BalanceSheet::TransfersOut}}};

// At the end of each month: as recorded, then as the coming months will change it.
std::vector<double> BalanceOfMonths(const std::vector<double>& income, const std::vector<double>& spent) {
    const ManagedClub& club = Game::CurrentManagedClub();
    std::vector<double> balances;
    for (const auto& [month, balance] : club.BalanceLog) balances.push_back(balance);
    if (balances.empty()) // the season has just begun
        balances.push_back(club.StartBalance + club.BalanceSheets.front().SeasonTicketReceipts);
    double balance = club.Balance;
    for (std::size_t month = balances.size(); month < months; ++month) {
        balance += income[month] - spent[month];
        balances.push_back(balance);
    }
    return balances;
}

// One column of the table, and its pie: the amounts have the colours of their slices.
void DrawBreakdown(ui::Element& panel, const char* side, std::vector<Accounts::Entry> Category::*entries,
                   const BalanceSheet& season) {
    std::vector<ui::Series> slices;
    double total = 0;
    for (auto [row, category] : ui::rowsOf(panel["Categories"], Categories)) {
        ui::Element& amount = row[side].shown(!(category.*entries).empty());
        if (!amount.shown()) continue;
        const double sum = Accounts::Line{category.title, category.*entries}.Of(season);
        amount.text(GetValueText(sum)).set("slice", 1.0 * slices.size());
        slices.push_back({GetText(category.title), {sum}});
        total += sum;
    }
    panel[side].text(GetValueText(total)).set("series", std::move(slices));
}

} // namespace

void DrawSeasonFinances(ui::Element& panel) {
    const std::vector<BalanceSheet> sheets = Economy::GetFullSeasonBalanceSheets();
    std::vector<double> income, spent;
    BalanceSheet season;
    for (int month = 0; month < months; ++month) {
        income.push_back(Accounts::TotalIncome(sheets[month]));
        spent.push_back(Accounts::TotalExpenditure(sheets[month]));
        Accounts::Add(season, sheets[month]);
    }
    const std::vector<double> balances = BalanceOfMonths(income, spent);

    const int recorded = Game::CurrentManagedClub().BalanceLog.size();
    const DateTime start = Game::instance->CurrentDate.addMonths(-recorded);
    Graphs::DrawLineGraph(panel["Months"], {{GetText("income"), income}, {GetText("outgoings"), spent}},
                          start, recorded);
    Graphs::DrawLineGraph(panel["Balance"], {{GetText("balance-projection"), balances}}, start, recorded);

    panel["Months/Basis"].text(GetText("forecast-coming-months")).shown(recorded < months);
    const double result = balances[months - 1] - balances[0];
    const std::string name = Association::GetCurrentSeasonID(Game::GetCurrentUserClubAssociation());
    panel["Season"].text(recorded == 0 ? GetText("overall-projection") + " " + name : name);
    panel["StartBalance"].text(GetValueText(balances[0]));
    panel["ProfitLoss"].text(GetValueText(result)).selected(result > 0);
    panel["EndBalance"].text(GetValueText(balances[months - 1]));

    for (auto [row, category] : ui::rowsOf(panel["Categories"], Categories))
        row["Title"].text(GetText(category.title));
    DrawBreakdown(panel, "Income", &Category::income, season);
    DrawBreakdown(panel, "Expenditure", &Category::expenditure, season);
}
