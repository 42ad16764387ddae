#include "core/DateTime.h"

#include <gtest/gtest.h>

#include <stdexcept>

TEST(DateTime, CountsTicksFromYearOne) {
    EXPECT_EQ(DateTime().year(), 1);
    EXPECT_EQ(DateTime(1970, 1, 1).ticks(), 621'355'968'000'000'000);
    EXPECT_EQ(DateTime::max().year(), 9999);
    const DateTime date(2020, 2, 29, 13, 5, 7);
    EXPECT_EQ(date.dayOfWeek(), DayOfWeek::Saturday);
    EXPECT_EQ(date.dayOfYear(), 60);
    EXPECT_EQ(date.date() + date.timeOfDay(), date);
    EXPECT_EQ(date.minute(), 5);
}

TEST(DateTime, MonthsAndYearsTakeTheLastDayWhenTheDayIsMissing) {
    EXPECT_EQ(DateTime(2021, 3, 31).addMonths(-1), DateTime(2021, 2, 28));
    EXPECT_EQ(DateTime(2020, 2, 29, 8).addYears(-1), DateTime(2019, 2, 28, 8));
    EXPECT_EQ(DateTime(2020, 12, 31).addMonths(2), DateTime(2021, 2, 28));
    EXPECT_EQ(DateTime(2020, 1, 15).addMonths(-13), DateTime(2018, 12, 15));
}

TEST(DateTime, CountsBirthdays) {
    const DateTime leapDay(2000, 2, 29);
    EXPECT_EQ(DateTime(2021, 2, 28, 23).wholeYearsSince(leapDay), 20);
    EXPECT_EQ(DateTime(2021, 3, 1).wholeYearsSince(leapDay), 21);
    EXPECT_EQ(DateTime(2021, 12, 31).wholeYearsSince(DateTime(1990, 11, 1)), 31);
}

TEST(DateTime, RefusesDatesThatNoCalendarHolds) {
    EXPECT_THROW(DateTime(2021, 2, 29), std::out_of_range);
    EXPECT_THROW(DateTime::min().addDays(-1), std::out_of_range);
    EXPECT_THROW(DateTime::max().addDays(1), std::out_of_range);
}
