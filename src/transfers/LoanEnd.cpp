#include "transfers/LoanEnd.h"

#include "world/Club.h"
#include "world/LeagueData.h"

// The last Saturday morning before this month, when also play-offs are over
static DateTime ReturnDate(int year, int month) {
    DateTime day = DateTime(year, month, 1, 9).addDays(-1);
    while (day.dayOfWeek() != DayOfWeek::Saturday) day = day.addDays(-1);
    return day;
}

DateTime GetLoanEnd(short borrower, DateTime start) {
    constexpr int shortest = 3; // months: outside Europe clubs deal for a season before it begins
    const int month = LeagueData::GetLeagueData(Club::GetLeagueDataId(borrower)).SeasonOneStart;
    int year = start.year();
    while (ReturnDate(year, month) < start.addMonths(shortest)) ++year;
    return ReturnDate(year, month);
}
