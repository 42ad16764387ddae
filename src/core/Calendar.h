// The calendar by which schedules are made.
#pragma once

#include "core/DateTime.h"

namespace Helpers {
// The first to fifth such weekday of a month; month 13 is January of the next year. The minimum date when the
// month has no fifth one.
DateTime GetNthDayOfMonth(int index, DayOfWeek day, int month, int year);
// A kick-off in a week of a season that starts on this Saturday: week 1 is three weeks later. Weekends are
// played on Saturday at 15:00, midweek rounds on the next such weekday at 20:00.
DateTime GetDateFromWeekNum(DateTime seasonStart, int weekendNum, bool UseMidweek, DayOfWeek dayOfWeek);
int GetWeekOfYear(DateTime date);                // week 1 holds 1 January, weeks begin on Sunday
std::int64_t GetEpochSecondsLong(DateTime date); // since 1970; a career goes on after 2038
DateTime FromEpochSeconds(std::int64_t seconds);
} // namespace Helpers
