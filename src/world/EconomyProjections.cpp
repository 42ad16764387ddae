// What the coming months will bring and cost, as the finance graphs show it.
#include "club/SeasonJudge.h"
#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/squad/PlayerSquad.h"
#include "world/Accounts.h"
#include "world/Bookkeeping.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>

using namespace Constants;

namespace {

// Lives through the coming days and keeps the books as the club does, without luck or transfers.
class Forecast {
  public:
    // Runs once per object, as it uses up the state set up in the members below. The days start
    // today, so the first month holds only what is still to come, though its sheet is dated to the
    // 1st.
    std::vector<BalanceSheet> Months(int count) {
        const DateTime first = Helpers::GetStartOfMonth(today);
        for (int i = 0; i < count; ++i) months.push_back({.Date = first.addMonths(i)});
        for (DateTime day = today.date(); day < first.addMonths(count); day = day.addDays(1)) {
            while (month + 1 < months.size() && day >= months[month + 1].Date) ++month;
            // The order within a day matters. The books change over before the matches, so that a
            // match on the first day of a season counts for the new one.
            if (day == nextSeason) OpenBooks();
            PlayMatches(day);
            // A Saturday that is today isn't closed again; the first week to end here is a later
            // one.
            if (day.dayOfWeek() == DayOfWeek::Saturday && day > today) CloseWeek(day);
            TakeSponsorsMoney(day);
        }
        return months;
    }

  private:
    struct ExpectedMatch {
        DateTime day;
        short home;
        int competitionType;
    };

    const ManagedClub& club = Game::CurrentManagedClub();
    // Set up before the members that follow, since members are initialised in the order they are
    // declared. The forecast itself draws from this generator, for example through
    // CalcChairmanInjection in OpenBooks.
    const SeededDraw undisturbed{Game::instance->Random, Game::instance->Random.GetSeed()};
    const DateTime today = Game::instance->CurrentDate;
    const DateTime nextSeason = Bookkeeping::NextSeason();
    const int place = SeasonJudge::GetExpectedPlace(club.ClubID);
    // Must stay below club and today, which ComingMatches reads.
    const std::vector<ExpectedMatch> matches = ComingMatches();
    // A copy that moves on with the forecast, while the club's own date stays as it is.
    DateTime instalment = club.NextSponsorPayment;
    double unsoldTickets = club.UnsoldSeasonTickets();
    // Starts from what is already booked, because the taxes depend on the whole season and not
    // just on the coming part.
    BalanceSheet season = Accounts::SumOf(club.BalanceSheets); // booked and expected
    // The running week goes on from the club's latest sheet, so the club must have at least one.
    BalanceSheet week = club.BalanceSheets.back();
    std::vector<BalanceSheet> months;
    std::size_t month = 0;

    // Those that are known. The next season's league is played on the days of this one.
    std::vector<ExpectedMatch> ComingMatches() const {
        // 364 days and not 365, so that a match keeps its weekday: a Saturday match is again on a
        // Saturday.
        constexpr int year = 52 * 7;
        std::vector<ExpectedMatch> coming;
        for (const ClubScheduleInfo& row : Club::GetSchedule(club.ClubID)) {
            const short home = row.Fixture->homeClubId();
            if (!row.Played && row.Date >= today.date())
                coming.push_back({row.Date.date(), home, row.CompetitionType});
            // Played or not, each league match of this season also stands for one in the next.
            if (row.CompetitionType == CONST_COMPETITION_TYPE_LEAGUE)
                coming.push_back({row.Date.date().addDays(year), home, row.CompetitionType});
        }
        std::ranges::stable_sort(coming, {}, &ExpectedMatch::day);
        return coming;
    }

    // Every expected amount goes through here, which keeps the month, the season and the week in
    // step. The month goes to the graphs; the other two are the basis for taxes.
    void Book(const BalanceSheet& sheet) {
        Accounts::Add(months[month], sheet);
        Accounts::Add(season, sheet);
        Accounts::Add(week, sheet);
    }

    void PlayMatches(DateTime day) {
        for (const ExpectedMatch& match : matches) {
            if (match.day != day) continue;
            Book(Bookkeeping::Match(match.home, match.competitionType, Club::GetAttendance(match.home)));
            // Going on from here means the season's last league match has been played, which is
            // when the prize money falls due.
            if (match.competitionType != CONST_COMPETITION_TYPE_LEAGUE || HasLeagueMatchesAfter(day))
                continue;
            // Cup prizes are expected for the running season only, as no cup matches are carried
            // over to the next.
            const double fromCups = day < nextSeason ? Economy::GetExpectedCupPrizes() : 0;
            // The false asks for the amount without paying it out.
            Book({.PrizeMoney = Economy::AwardPrizeMoney4League(place, false) + fromCups});
        }
    }

    template <class Test>
    bool HasMatchesAfter(DateTime day, Test counts) const {
        // Looks no further than the end of the season that the day belongs to, so next year's
        // copies don't keep this season open.
        const DateTime end = day < nextSeason ? nextSeason : nextSeason.addYears(1);
        return std::ranges::any_of(matches, [=](const ExpectedMatch& match) {
            return match.day > day && match.day < end && counts(match);
        });
    }
    bool HasMatchesAfter(DateTime day) const {
        return HasMatchesAfter(day, [](const ExpectedMatch&) { return true; });
    }
    bool HasLeagueMatchesAfter(DateTime day) const {
        return HasMatchesAfter(day, [](const ExpectedMatch& match) {
            return match.competitionType == CONST_COMPETITION_TYPE_LEAGUE;
        });
    }

    void CloseWeek(DateTime day) {
        // Asks from the day before, because the test is strictly later: a match on this Saturday
        // still counts.
        const bool hasMatches = HasMatchesAfter(day.addDays(-1));
        const BalanceSheet last = week;
        // Cleared before Book is called, so that what is booked now belongs to the new week while
        // the tax is worked out from the finished one.
        week = {};
        BalanceSheet sheet = Bookkeeping::Week(hasMatches);
        if (hasMatches && Bookkeeping::TaxedIncome(season) > ManagedClub::INCOME_TAX_CAP) {
            // The rate is a divisor. If it were 5, a week with 100000 of taxed income, 20000 of it
            // from the sponsor, would cost 80000 / 5 = 16000.
            sheet.Administration +=
                (Bookkeeping::TaxedIncome(last) - last.Sponsor) / ManagedClub::INCOME_TAX_RATE;
        }
        if (!hasMatches) {
            // Dividing the rest by the Saturdays that remain gives equal parts: 300 over 3, 2 and
            // then 1 Saturdays is 100 each time.
            sheet.SeasonTicketReceipts = unsoldTickets / Bookkeeping::SaturdaysUntilNextSeason(day);
            unsoldTickets -= sheet.SeasonTicketReceipts;
        }
        Book(sheet);
    }

    void TakeSponsorsMoney(DateTime day) {
        const Sponsor& sponsor = club.CurrentSponsor;
        // Nothing is due without a sponsor, before the next instalment, or once that instalment
        // would fall on or after the contract's end.
        if (sponsor.ID == 0 || day < instalment || instalment >= club.GetSponsorEnd()) return;
        switch (sponsor.PaymentMethod) {
        case Sponsor::PaymentType::WEEKLY:
            Book({.Sponsor = 1.0 * club.GetWeeklySponsorMoney()});
            // Counted from the due date and not from the day, so the rhythm holds even if a
            // payment was overdue. An overdue sponsor catches up by one instalment a day.
            instalment = instalment.addDays(7);
            break;
        case Sponsor::PaymentType::MONTHLY:
            Book({.Sponsor = 1.0 * club.GetMonthlySponsorMoney()});
            instalment = instalment.addMonths(1);
            break;
        case Sponsor::PaymentType::ANNUAL:
            Book({.Sponsor = 1.0 * sponsor.GetPerSeasonAmount()});
            instalment = instalment.addYears(1);
            break;
        }
    }

    void OpenBooks() {
        const double profit = Bookkeeping::TaxedIncome(season) - Accounts::TotalExpenditure(season);
        // Booked before the reset, so the tax is an expense of the old season. A loss is raised to
        // 0 and costs no tax.
        Book({.Administration = std::max(0.0, profit) / ManagedClub::PROFIT_TAX_RATE});
        season = week = {};
        // Comes after the reset, so these receipts open the new season's totals.
        Book({.SeasonTicketReceipts = unsoldTickets,
              .CashInjection = Economy::CalcChairmanInjection(club.ClubID) / 4.0});
    }
};

template <class Total>
std::vector<double> TotalsOf(const std::vector<BalanceSheet>& months, Total total) {
    std::vector<double> totals;
    for (const BalanceSheet& month : months) totals.push_back(total(month));
    return totals;
}

} // namespace

std::vector<BalanceSheet> Economy::GetComingMonths(int months) {
    // Each call lives through all the days afresh, so asking for income and outgoings runs the
    // forecast twice.
    return Forecast().Months(months);
}

std::vector<double> Economy::GetIncomeProjection(int months) {
    return TotalsOf(GetComingMonths(months), Accounts::TotalIncome);
}
std::vector<double> Economy::GetOutgoingsProjection(int months) {
    return TotalsOf(GetComingMonths(months), Accounts::TotalExpenditure);
}

std::vector<double> Economy::GetWageProjection(short clubID, int months, DateTime startDate) {
    constexpr double withStaff = 4.0 / 3; // who are paid by the size of the squad
    // The first Saturday after the start date; if that date is itself a Saturday, payday is a week
    // later.
    DateTime payday = startDate.date().addDays(1);
    while (payday.dayOfWeek() != DayOfWeek::Saturday) payday = payday.addDays(1);
    double wages = Club::GetPlayerWages(clubID);
    // A copy, as players are struck off below when their contracts run out.
    std::vector<int> players = Club::GetPlayers(clubID)->players;
    std::vector<double> projection;
    for (int i = 0; i < months; ++i) {
        const DateTime date = startDate.addMonths(i);
        // A player leaves the list together with his wages, so they are taken off only once. A
        // contract that ends after this month's date still counts for the whole month.
        std::erase_if(players, [&](int id) {
            if (Player::GetContractExpiryDate(id) >= date) return false;
            wages -= Player::GetWages(id);
            return true;
        });
        const DateTime nextMonth = Helpers::GetStartOfMonth(startDate).addMonths(i + 1);
        int weeks = 0;
        // Payday carries on from month to month, so no Saturday is counted twice. From Wednesday
        // the 10th of a 30-day month, the 13th, 20th and 27th make 3 weeks; wages of 3000 with
        // staff then cost 12000.
        for (; payday < nextMonth; payday = payday.addDays(7)) ++weeks;
        projection.push_back(wages * withStaff * weeks);
    }
    return projection;
}

std::vector<BalanceSheet> Economy::GetFullSeasonBalanceSheets() {
    constexpr int year = 12;
    std::vector<BalanceSheet> months = Accounts::ByMonth(Game::CurrentManagedClub().BalanceSheets);
    for (const BalanceSheet& month : GetComingMonths(year)) {
        // The running month can be partly booked already; the forecast's share is added to it
        // instead of making a second entry.
        const bool isRunning = !months.empty() && months.back().Date.month() == month.Date.month();
        if (isRunning) {
            Accounts::Add(months.back(), month);
        } else if (months.size() < year) {
            // Stops at 12 months. With 5 booked, the running one among them, the first forecast
            // month is merged, 7 are appended and the last 4 are dropped.
            months.push_back(month);
        }
    }
    return months;
}
