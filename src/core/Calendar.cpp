#include "core/Calendar.h"

DateTime Helpers::GetNthDayOfMonth(int index, DayOfWeek day, int month, int year) {
    if (month == 13) {
        month = 1;
        ++year;
    }
    DateTime date(year, month, 1);
    while (date.dayOfWeek() != day) date = date.addDays(1);
    if (index < 2 || index > 5) return date;
    date = date.addDays(7 * (index - 1));
    return date.month() == month ? date : DateTime::min();
}

DateTime Helpers::GetDateFromWeekNum(DateTime seasonStart, int weekendNum, bool UseMidweek,
                                     DayOfWeek dayOfWeek) {
    DateTime date = seasonStart.addDays(21).addHours(15);
    if (UseMidweek) {
        do date = date.addDays(1);
        while (date.dayOfWeek() != dayOfWeek);
        date = date.date().addHours(20);
    }
    return date.addDays(7 * (weekendNum - 1));
}

int Helpers::GetWeekOfYear(DateTime date) {
    const DateTime newYear(date.year(), 1, 1);
    return (date.dayOfYear() - 1 + static_cast<int>(newYear.dayOfWeek())) / 7 + 1;
}

std::int64_t Helpers::GetEpochSecondsLong(DateTime date) {
    return (date - DateTime(1970, 1, 1)).ticks / TimeSpan::TicksPerSecond;
}
DateTime Helpers::FromEpochSeconds(std::int64_t seconds) {
    return DateTime(1970, 1, 1) + TimeSpan{seconds * TimeSpan::TicksPerSecond};
}
