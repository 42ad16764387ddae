// Every line of the club's accounts, this week and this season: as a list, or as pies.
#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "screens/finances/Finances.h"
#include "world/Accounts.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>

using Translation::GetText;

namespace {

// Cents say nothing in a club's accounts.
std::string amountText(double pounds) {
    return Helpers::GetValueTextPrecise(std::round(Helpers::InUserCurrency(pounds)), false);
}

void drawPie(ui::Element& pie, const std::vector<Accounts::Line>& lines, const BalanceSheet& sheet) {
    std::vector<ui::Series> slices;
    double total = 0;
    for (const Accounts::Line& line : lines) {
        slices.push_back({GetText(line.title), {line.Of(sheet)}});
        total += line.Of(sheet);
    }
    pie.text(amountText(total)).set("series", std::move(slices));
}

void drawSide(ui::Element& side, const std::vector<Accounts::Line>& lines, const BalanceSheet& week,
              const BalanceSheet& season) {
    double largest = 1;
    for (const Accounts::Line& line : lines) largest = std::max(largest, line.Of(season));
    for (auto [row, line] : ui::rowsOf(side["Rows"], lines)) {
        row["Title"].text(GetText(line.title));
        row["Weekly"].text(amountText(line.Of(week)));
        row["Season"].text(amountText(line.Of(season))).value(line.Of(season) / largest);
    }
    drawPie(side["WeeklyPie"], lines, week);
    drawPie(side["SeasonPie"], lines, season);
}

} // namespace

void DrawFinanceAccounts(ui::Element& panel) {
    ManagedClub& club = Game::CurrentManagedClub();
    const BalanceSheet week = club.currentBalanceSheet(), season = Accounts::SumOf(club.BalanceSheets);
    drawSide(panel["Income"], Accounts::Income, week, season);
    drawSide(panel["Expenditure"], Accounts::Expenditure, week, season);
    panel["AsGraphs"].onClick([&panel] { panel["AsGraphs"].selected(!panel["AsGraphs"].selected()); });
}
