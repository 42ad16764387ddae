#include "core/DateText.h"

#include "core/Translation.h"

#include <gtest/gtest.h>

using namespace Helpers;

TEST(DateText, WritesDatesAsTheLanguageDoes) {
    const DateTime date(2021, 3, 5, 9, 7);
    EXPECT_EQ(FormatShortDateForVersion(date), "05 Mar 2021");
    EXPECT_EQ(FormatShortDateForFixture(date), "05 Mar 9:07");
    EXPECT_EQ(FormatShorterDateForVersion(date), "05/03/21");
    EXPECT_EQ(FormatDayAndTimeForVersion(date), "Fri 09:07");
    EXPECT_EQ(GetCurrentDateString(date), "5 Mar 2021");
    EXPECT_EQ(GetFullMonthName(13), "");
    EXPECT_EQ(GetShortMonthName(0), "");
}

TEST(DateText, FollowsTheLanguage) {
    const DateTime date(2021, 3, 5, 9, 7);
    Translation::UseLanguage("de_DE");
    EXPECT_EQ(FormatShortDateForVersion(date), "05. März 2021");
    EXPECT_EQ(FormatShortDateForFixture(date), "05. März 9:07");
    EXPECT_EQ(FormatNumericDate(date), "05.03.2021");
    EXPECT_EQ(FormatDayAndTimeForVersion(date), "Fr 09:07");
    Translation::UseLanguage("ru_RU");
    EXPECT_EQ(GetCurrentDateString(DateTime(2021, 5, 9)), "9 мая 2021");
    EXPECT_EQ(GetFullMonthName(5), "май");
    Translation::UseLanguage("ja_JP");
    EXPECT_EQ(FormatShortDateForVersion(date), "2021/03/05");
    EXPECT_EQ(FormatShortDateForFixture(date), "03/05 9:07");
    Translation::UseLanguage("en_EN");
    EXPECT_EQ(FormatNumericDate(date), "05/03/2021");
}

TEST(DateText, TimeRemainingRoundsAHalfToTheEvenNumber) {
    const struct {
        double days;
        const char* text;
    } cases[] = {{730, "2 years"}, {547.5, "2 years"}, {400, "13 months"},
                 {45, "2 months"}, {15, "0 months"},   {-60, "-2 months"}};
    const DateTime today(2021, 3, 5);
    for (const auto& [days, text] : cases) EXPECT_EQ(GetTimeRemaining(today, today.addDays(days)), text);
}

TEST(DateText, OneDayIsNoPlural) {
    EXPECT_EQ(GetDaysOrWeeks(0.2), "1 day");
    EXPECT_EQ(GetDaysOrWeeks(10), "10 days");
    EXPECT_EQ(GetDaysOrWeeks(10.5), "2 weeks");
}

TEST(DateText, AMonthEndsWithItsLastSecond) {
    EXPECT_EQ(GetStartOfMonth(DateTime(2020, 2, 9, 5)), DateTime(2020, 2, 1));
    EXPECT_EQ(GetEndOfMonth(DateTime(2020, 2, 9, 5)), DateTime(2020, 2, 29, 23, 59, 59));
}
