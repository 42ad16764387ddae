// The season in money, month by month: what was booked, then what is expected.
#include "competitions/Season.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "persistence/CareerHistory.h"
#include "screens/finances/Finances.h"
#include "screens/season/EndOfSeason.h"
#include "ui/parts/Graphs.h"
#include "world/Accounts.h"
#include "world/Association.h"
#include "world/Bookkeeping.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"

using Helpers::GetValueTextPrecise;
using Translation::GetText;

namespace {

constexpr int months = 12;

struct Category {
    const char* title;
    std::vector<Accounts::Entry> income, expenditure;
};
const Category Categories[] = {
    {"ticket-revenue", {&BalanceSheet::SeasonTicketReceipts, &BalanceSheet::GateReceipts}, {}},
    {"commercial",
     {&BalanceSheet::TVRevenue, &BalanceSheet::Merchandise, &BalanceSheet::Hospitality,
      &BalanceSheet::Sponsor},
     {}},
    {"prize-money", {&BalanceSheet::PrizeMoney}, {}},
    {"investors", {&BalanceSheet::CashInjection}, {}},
    {"other-income", {&BalanceSheet::OtherIncome}, {}},
    {"player-wages", {}, {&BalanceSheet::PlayerWages}},
    {"facilities",
     {},
     {&BalanceSheet::GroundMaintenance, &BalanceSheet::TrainingGround, &BalanceSheet::YouthAcademy,
      &BalanceSheet::OtherOutgoings}},
    {"administration",
     {},
     {&BalanceSheet::Administration, &BalanceSheet::StaffWages, &BalanceSheet::Overheads}},
    {"transfers", {&BalanceSheet::TransfersIn}, {&BalanceSheet::TransfersOut}}};

// A balance and what it is the balance of
struct Milestone {
    std::string title;
    double balance;
};

struct SeasonAccounts {
    std::string title;
    std::vector<BalanceSheet> sheets; // one a month
    std::vector<double> balances;     // at the end of each month
    int recorded;                     // months; the others are expected
    DateTime start;                   // in the first month
    Milestone first, last;
};

// At the end of each month of the season: as recorded, then as the coming months will change it.
std::vector<double> balanceOfMonths() {
    const ManagedClub& club = Game::CurrentManagedClub();
    std::vector<double> balances;
    for (const auto& [month, balance] : club.BalanceLog) balances.push_back(balance);
    const bool isRecorded = club.BalanceLog.contains(Game::instance->CurrentDate.month());
    std::size_t month = balances.size() - (isRecorded ? 1 : 0); // the running one
    double balance = club.Balance;
    for (const BalanceSheet& coming : Economy::GetComingMonths(months)) {
        if (coming.Date >= Bookkeeping::NextSeason() || balances.size() == months) break;
        balance += Accounts::TotalIncome(coming) - Accounts::TotalExpenditure(coming);
        if (month++ == balances.size()) balances.push_back(balance);
    }
    return balances;
}

std::string endOf(int month) {
    return GetText("balance-end-of-month", {{"Month", Helpers::GetFullMonthName((month - 1) % months + 1)}});
}

// Whoever came in the middle of the season only knows what he found.
Milestone startIn(int firstMonth, double balance) {
    const bool sawItBegin = firstMonth == Bookkeeping::NextSeason().month();
    return {GetText(sawItBegin ? "start-balance" : "balance-at-arrival"), balance};
}

SeasonAccounts runningSeason() {
    const Dictionary<int, double>& log = Game::CurrentManagedClub().BalanceLog;
    const DateTime today = Game::instance->CurrentDate;
    const std::string name = Association::GetCurrentSeasonID(Game::GetCurrentUserClubAssociation());
    const bool isLastDay = log.contains(today.month()); // which has recorded its month
    const int firstMonth = log.empty() ? today.month() : log.begin()->first;
    const std::vector<double> balances = balanceOfMonths();
    const int count = static_cast<int>(balances.size()); // fewer for who came in the middle of it
    std::vector<BalanceSheet> sheets = Economy::GetFullSeasonBalanceSheets();
    sheets.resize(count);
    return {.title = log.empty() ? Translation::Titled("overall-projection", name) : name,
            .sheets = std::move(sheets),
            .balances = balances,
            .recorded = log.size(),
            .start = today.addMonths((isLastDay ? 1 : 0) - log.size()),
            .first = startIn(firstMonth, Game::CurrentManagedClub().StartBalance),
            .last = {endOf(firstMonth + count - 1), balances.back()}};
}

SeasonAccounts endedSeason() {
    const Accounts::EndedSeason& season = Game::instance->g_history->lastAccounts;
    std::vector<double> balances;
    for (const auto& [month, balance] : season.BalanceLog) balances.push_back(balance);
    std::vector<BalanceSheet> sheets = Accounts::ByMonth(season.BalanceSheets);
    const DateTime start = sheets.front().Date;
    return {.title = Season::GetPreviousSeasonID(Season::GetCurrentSeasonID()),
            .sheets = std::move(sheets),
            .balances = std::move(balances),
            .recorded = months,
            .start = start,
            .first = startIn(start.month(), season.StartBalance),
            .last = {GetText("end-balance"), season.EndBalance}};
}

// One column of the table, and its pie: the amounts have the colours of their slices.
void drawBreakdown(ui::Element& panel, const char* side, std::vector<Accounts::Entry> Category::*entries,
                   const BalanceSheet& season) {
    std::vector<ui::Series> slices;
    double total = 0;
    for (auto [row, category] : ui::rowsOf(panel["Categories"], Categories)) {
        ui::Element& amount = row[side].shown(!(category.*entries).empty());
        if (!amount.shown()) continue;
        const double sum = Accounts::Line{category.title, category.*entries}.Of(season);
        amount.text(GetValueTextPrecise(sum)).set("slice", 1.0 * slices.size());
        slices.push_back({GetText(category.title), {sum}});
        total += sum;
    }
    panel[side].text(GetValueTextPrecise(total)).set("series", std::move(slices));
}

void Draw(ui::Element& panel, const SeasonAccounts& season) {
    std::vector<double> income, spent;
    for (const BalanceSheet& month : season.sheets) {
        income.push_back(Accounts::TotalIncome(month));
        spent.push_back(Accounts::TotalExpenditure(month));
    }
    Graphs::DrawLineGraph(panel["Months"], {{GetText("income"), income}, {GetText("outgoings"), spent}},
                          season.start, season.recorded);
    Graphs::DrawLineGraph(panel["Balance"], {{GetText("balance-projection"), season.balances}}, season.start,
                          season.recorded);
    const bool isOver = season.recorded >= static_cast<int>(season.balances.size());
    panel["Months/Basis"].text(GetText("forecast-coming-months")).shown(!isOver);
    panel["Balance/Title"].text(GetText(isOver ? "current-balance" : "balance-projection"));

    panel["Season"].text(season.title);
    for (const auto& [path, milestone] :
         {std::pair{"StartBalance", season.first}, std::pair{"EndBalance", season.last}}) {
        panel[path].text(GetValueTextPrecise(milestone.balance));
        panel[path]["Title"].text(milestone.title);
    }
    const double result = season.last.balance - season.first.balance;
    panel["ProfitLoss"].text(GetValueTextPrecise(result)).selected(result > 0);
    panel["ProfitLoss/Title"].text(GetText("profit-loss"));

    for (auto [row, category] : ui::rowsOf(panel["Categories"], Categories))
        row["Title"].text(GetText(category.title));
    const BalanceSheet total = Accounts::SumOf(season.sheets);
    drawBreakdown(panel, "Income", &Category::income, total);
    drawBreakdown(panel, "Expenditure", &Category::expenditure, total);
}

} // namespace

void DrawSeasonFinances(ui::Element& panel) {
    Draw(panel, runningSeason());
}

void DrawEndedSeasonFinances(ui::Element& panel) {
    Draw(panel, ReviewedSeason() == Season::GetCurrentSeasonID() ? runningSeason() : endedSeason());
}

bool HasSeasonFinances(const std::string& season) {
    const std::string current = Season::GetCurrentSeasonID();
    return season == current
           || (season == Season::GetPreviousSeasonID(current)
               && !Game::instance->g_history->lastAccounts.BalanceSheets.empty());
}
