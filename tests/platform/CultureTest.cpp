#include "platform/Culture.h"

#include <gtest/gtest.h>

TEST(Culture, WritesAsTheRegionDoes) {
    const struct {
        const char* locale;
        const char* number;
        const char* shortNumber;
        const char* date;
    } cases[] = {{"en-GB", "1,234,568", "2.5", "/"},
                 {"de-DE", "1.234.568", "2,5", "."},
                 {"nl-NL", "1.234.568", "2,5", "-"},
                 {"ar-EG", "1,234,568", "2.5", "/"}};
    for (const auto& [locale, number, shortNumber, date] : cases) {
        const Culture region = Culture::Of(locale);
        EXPECT_EQ(region.Number(1'234'567.5), number) << locale;
        EXPECT_EQ(region.ShortNumber(2.5), shortNumber) << locale;
        EXPECT_EQ(region.TwoDecimals(2.5), shortNumber + std::string("0")) << locale;
        EXPECT_EQ(region.DateSeparator, date) << locale;
    }
}

TEST(Culture, ShortNumbersDropZerosOfTheFractionOnly) {
    const Culture region;
    EXPECT_EQ(region.ShortNumber(100), "100");
    EXPECT_EQ(region.ShortNumber(0), "0");
    EXPECT_EQ(region.ShortNumber(1.005), "1.01");
    EXPECT_EQ(region.ShortNumber(10.10), "10.1");
}
