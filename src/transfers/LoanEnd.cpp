#include "transfers/LoanEnd.h"

#include "world/Club.h"
#include "world/LeagueData.h"

// The first Saturday morning of the month
static DateTime ReturnDate(int year, int month) {
    const DateTime first(year, month, 1, 9);
    return first.addDays((static_cast<int>(DayOfWeek::Saturday) - static_cast<int>(first.dayOfWeek())) % 7);
}

DateTime GetLoanEnd(short borrower, DateTime start) {
    const int month = LeagueData::GetLeagueData(Club::GetLeagueDataId(borrower)).SeasonOneEnd;
    const DateTime end = ReturnDate(start.year(), month);
    return end.date() < start ? ReturnDate(start.year() + 1, month) : end;
}
