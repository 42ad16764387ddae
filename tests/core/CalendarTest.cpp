#include "core/Calendar.h"

#include <gtest/gtest.h>

#include <limits>

using namespace Helpers;

TEST(Calendar, FindsTheNthWeekdayOfAMonth) {
    const struct {
        int index;
        DayOfWeek day;
        int month, year;
        DateTime date;
    } cases[] = {{3, DayOfWeek::Saturday, 8, 2019, DateTime(2019, 8, 17)},
                 {1, DayOfWeek::Sunday, 8, 2021, DateTime(2021, 8, 1)},
                 {5, DayOfWeek::Friday, 1, 2021, DateTime(2021, 1, 29)},
                 {5, DayOfWeek::Friday, 2, 2021, DateTime::min()},
                 {1, DayOfWeek::Monday, 13, 2020, DateTime(2021, 1, 4)}};
    for (const auto& [index, day, month, year, date] : cases)
        EXPECT_EQ(GetNthDayOfMonth(index, day, month, year), date) << year << "-" << month;
}

TEST(Calendar, WeeksOfASeasonBeginThreeWeeksAfterItsStart) {
    const DateTime start(2021, 7, 17);
    const DateTime weekend(2021, 8, 7, 15);
    EXPECT_EQ(GetDateFromWeekNum(start, 1, false, DayOfWeek::Saturday), weekend);
    EXPECT_EQ(GetDateFromWeekNum(start, 2, false, DayOfWeek::Saturday), weekend.addDays(7));
    EXPECT_EQ(GetDateFromWeekNum(start, 0, false, DayOfWeek::Saturday), weekend.addDays(-7));
    EXPECT_EQ(GetDateFromWeekNum(start, 1, true, DayOfWeek::Wednesday), DateTime(2021, 8, 11, 20));
    EXPECT_EQ(GetDateFromWeekNum(start, 1, true, DayOfWeek::Saturday), DateTime(2021, 8, 14, 20));
}

TEST(Calendar, CountsWeeksFromSunday) {
    EXPECT_EQ(GetWeekOfYear(DateTime(2021, 1, 2)), 1); // a Saturday
    EXPECT_EQ(GetWeekOfYear(DateTime(2021, 1, 3)), 2);
    EXPECT_EQ(GetWeekOfYear(DateTime(2020, 12, 31)), 53);
}

TEST(Calendar, SecondsGoOnAfter2038) {
    EXPECT_EQ(GetEpochSecondsLong(DateTime(1970, 1, 2)), 86400);
    EXPECT_EQ(FromEpochSeconds(4'102'444'800), DateTime(2100, 1, 1));
    EXPECT_EQ(GetEpochSecondsLong(DateTime(2100, 1, 1)), 4'102'444'800);
}
