#include "world/Accounts.h"

#include "game/Game.h"

namespace {

double Total(const std::vector<Accounts::Line>& lines, const BalanceSheet& sheet) {
    double total = 0;
    for (const Accounts::Line& line : lines) total += line.Of(sheet);
    return total;
}

} // namespace

const std::vector<Accounts::Line> Accounts::Income = {
    {"season-tickets", {&BalanceSheet::SeasonTicketReceipts}},
    {"gate-receipts", {&BalanceSheet::GateReceipts}},
    {"tv-revenue", {&BalanceSheet::TVRevenue}},
    {"sponsor", {&BalanceSheet::Sponsor}},
    {"merchandise", {&BalanceSheet::Merchandise, &BalanceSheet::Hospitality}},
    {"transfer-money-in", {&BalanceSheet::TransfersIn}},
    {"investors", {&BalanceSheet::CashInjection}},
    {"prize-money", {&BalanceSheet::PrizeMoney}},
    {"other-income", {&BalanceSheet::OtherIncome}}};

const std::vector<Accounts::Line> Accounts::Expenditure = {
    {"player-wages", {&BalanceSheet::PlayerWages}},
    {"staff-wages", {&BalanceSheet::StaffWages}},
    {"ground-maintenance", {&BalanceSheet::GroundMaintenance}},
    {"training-ground", {&BalanceSheet::TrainingGround}},
    {"facilities-name-youth-academy", {&BalanceSheet::YouthAcademy}},
    {"transfer-money-out", {&BalanceSheet::TransfersOut}},
    {"administration", {&BalanceSheet::Administration}},
    {"overheads", {&BalanceSheet::Overheads}},
    {"other-outgoings", {&BalanceSheet::OtherOutgoings}}};

double Accounts::Line::Of(const BalanceSheet& sheet) const {
    double sum = 0;
    for (Entry entry : entries) sum += sheet.*entry;
    return sum;
}

double Accounts::TotalIncome(const BalanceSheet& sheet) {
    return Total(Income, sheet);
}
double Accounts::TotalExpenditure(const BalanceSheet& sheet) {
    return Total(Expenditure, sheet);
}

void Accounts::Add(BalanceSheet& sum, const BalanceSheet& sheet) {
    for (const std::vector<Line>* lines : {&Income, &Expenditure}) {
        for (const Line& line : *lines) {
            for (Entry entry : line.entries) sum.*entry += sheet.*entry;
        }
    }
}

BalanceSheet Accounts::SumOf(const std::vector<BalanceSheet>& sheets) {
    BalanceSheet sum;
    for (const BalanceSheet& sheet : sheets) Add(sum, sheet);
    return sum;
}

std::vector<BalanceSheet> Accounts::ByMonth(const std::vector<BalanceSheet>& weeks) {
    std::vector<BalanceSheet> months;
    for (BalanceSheet week : weeks) {
        // Books that were opened on the last day of a month say nothing of that month.
        const DateTime tomorrow = week.Date.date().addDays(1);
        const bool isOfNext =
            months.empty() && tomorrow.day() == 1 && Game::instance->CurrentDate >= tomorrow;
        if (isOfNext) week.Date = tomorrow;
        if (months.empty() || months.back().Date.month() != week.Date.month())
            months.push_back({.Date = week.Date});
        Add(months.back(), week);
    }
    return months;
}
