// What the coming months will bring and cost, as the finance graphs show it.
#include "game/Game.h"
#include "players/Player.h"
#include "players/squad/PlayerSquad.h"
#include "world/Accounts.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>

namespace {

struct SeasonMonths {
    int first = 1, last = 1;

    explicit SeasonMonths(short club) {
        const std::vector<ClubScheduleInfo> schedule = Club::GetSchedule(club);
        if (schedule.empty()) return;
        first = schedule.front().Date.month();
        last = schedule.back().Date.month();
    }
    bool Contains(int month) const { return month > first || month < last; }
};

int MonthAfter(int months) {
    return Game::instance->CurrentDate.addMonths(months).month();
}

double SponsorInMonth(const ManagedClub& club, int month) {
    const int season = club.CurrentSponsor.ID == 0 ? 0 : club.CurrentSponsor.GetPerSeasonAmount();
    switch (club.CurrentSponsor.PaymentMethod) {
    case Sponsor::PaymentType::WEEKLY:
        return 4 * (season / 52);
    case Sponsor::PaymentType::MONTHLY:
        return season / 12;
    default:
        return month == club.NextSponsorPayment.month() && club.NextSponsorPayment < club.GetSponsorEnd()
                   ? season
                   : 0;
    }
}

} // namespace

std::vector<double> Economy::GetIncomeProjection(short clubID, int months) {
    const int price = CalcClubTicketPrice(clubID, true), attendance = Club::GetAttendance(clubID);
    const double base =
        (attendance * 0.23 * 2 + GetMerchEstimate(clubID, true) + CalcWeeklyTvMoney(clubID, true)) * 4;
    const double inSeason = price * (attendance / 100) * 20 * 1.6 + base;
    const double firstMonth = base + CalcSeasonTicketSales(clubID);
    const SeasonMonths season(clubID);
    std::vector<double> income;
    for (int i = 0; i < months; ++i) {
        const int month = MonthAfter(i);
        income.push_back(season.Contains(month) ? inSeason : month == season.first ? firstMonth : base);
    }
    return income;
}

std::vector<double> Economy::GetWageProjection(short clubID, int months, DateTime startDate) {
    double wages = Club::GetPlayerWages(clubID);
    std::vector<int> players = Club::GetPlayers(clubID)->players;
    std::vector<double> projection;
    for (int i = 0; i < months; ++i) {
        const DateTime date = startDate.addMonths(i);
        std::erase_if(players, [&](int id) {
            if (Player::GetContractExpiryDate(id) >= date) return false;
            wages -= Player::GetWages(id);
            return true;
        });
        projection.push_back(wages);
    }
    return projection;
}

std::vector<double> Economy::GetOutgoingsProjection(short clubID, int months) {
    std::vector<double> outgoings = GetWageProjection(clubID, months, Game::instance->CurrentDate);
    if (outgoings.empty()) return outgoings;
    const double wages = outgoings.front();
    const double base = 4 * (wages * (0.02 + 0.01 + 0.02 + 0.05 + 0.03) + wages / 3);
    const double matches = CalcClubTicketPrice(clubID, true) * Club::GetAttendance(clubID) * 0.23 * 2 * 4;
    const SeasonMonths season(clubID);
    for (int i = 0; i < months; ++i) outgoings[i] += season.Contains(MonthAfter(i)) ? matches + base : base;
    return outgoings;
}

// What was booked, then what is expected.
std::vector<BalanceSheet> Economy::GetFullSeasonBalanceSheets() {
    const ManagedClub& club = Game::CurrentManagedClub();
    std::vector<BalanceSheet> months = Accounts::ByMonth(club.BalanceSheets);
    int month = months.empty() ? Game::instance->CurrentDate.month() : months.back().Date.month();

    const double wages = Club::GetPlayerWages(club.ClubID) * 52 / 12;
    const float price = CalcClubTicketPricePrecise(club.ClubID, true);
    const int seasonTickets = Club::GetAttendance(club.ClubID) / 100 * 20;
    const int tv = CalcWeeklyTvMoney(club.ClubID, true), merchandise = GetMerchEstimate(club.ClubID, true);
    const int hospitality = GetHospitalityEstimate(club.ClubID, true);
    const SeasonMonths season(club.ClubID);
    while (months.size() < 12) {
        month = month % 12 + 1;
        BalanceSheet sheet{.PlayerWages = wages,
                           .Sponsor = SponsorInMonth(club, month),
                           .StaffWages = wages / 3,
                           .TrainingGround = 0.01 * wages,
                           .YouthAcademy = 0.02 * wages,
                           .Administration = 0.005 * wages,
                           .Overheads = 0.003 * wages};
        if (season.Contains(month)) {
            sheet.Hospitality = 4 * hospitality;
            sheet.GateReceipts = price * static_cast<float>(seasonTickets) * 1.6;
            sheet.TVRevenue = 4 * tv;
            sheet.Merchandise = 4 * merchandise;
        }
        if (month == season.last)
            sheet.PrizeMoney = AwardPrizeMoney4League(LeagueList::GetLeaguePosition(club.ClubID), false);
        months.push_back(sheet);
    }
    return months;
}
