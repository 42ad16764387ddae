#include "core/Money.h"

#include <gtest/gtest.h>

namespace {

TEST(Money, RoundsTheMoreTheLargerTheAmount) {
    struct Case {
        double amount;
        int rounded;
    };
    for (const auto& [amount, rounded] : {Case{244, 240},
                                          {262.5, 250},
                                          {1'026, 1'050},
                                          {49'750, 50'000},
                                          {1'234'567, 1'200'000},
                                          {60'499'999, 60'000'000}}) {
        EXPECT_EQ(Helpers::RoundMonetaryValue(amount), rounded) << amount;
    }
}

TEST(Money, OnePressUpAndOneDownMeetAgain) {
    for (double value : {48.0, 50.0, 100.0, 5'000.0, 1e6, 1e7}) {
        const double up = Helpers::IncrementMonetaryValue(value, false);
        EXPECT_GT(up, value);
        EXPECT_EQ(Helpers::DecrementMonetaryValue(up, false), value);
    }
}

TEST(Money, OrdinalsKnowTheTeens) {
    struct Case {
        int number;
        const char* text;
    };
    for (const auto& [number, text] :
         {Case{1, "1st"}, {2, "2nd"}, {3, "3rd"}, {4, "4th"}, {11, "11th"}, {22, "22nd"}, {112, "112th"}}) {
        EXPECT_EQ(Helpers::GetOrdinalString(number, true), text);
    }
}

} // namespace
