#include "core/Money.h"

#include "core/Translation.h"
#include "support/OwnDevice.h"

namespace {

struct TextCase {
    double amount;
    const char* text;
};

class Money : public OwnDevice {
  protected:
    Money() { Helpers::SetCurrency(Currency::Pound); }
};

TEST_F(Money, ShortTextsAreRoundedInSteps) {
    const TextCase cases[] = {{0, "£0"},
                              {0.5, "£0.5"},
                              {7.25, "£7.25"},
                              {1.005, "£1.01"},
                              {482.8, "£483"},
                              {999.999, "£1000"},
                              {1'000, "£1K"},
                              {1'250, "£1.2K"}, // a half goes to the even step
                              {1'350, "£1.4K"},
                              {12'345, "£12.5K"},
                              {99'999, "£100K"},
                              {123'456, "£120K"},
                              {760'000, "£750K"},
                              {975'000, "£1M"},
                              {1'125'000, "£1M"},
                              {2'750'000, "£2.75M"},
                              {9'900'000, "£10M"},
                              {12'250'000, "£12M"},
                              {12'300'000, "£12.5M"},
                              {999'800'000, "£1bn"},
                              {1'234'567'890, "£1.23bn"},
                              {-2'500'000, "- £2.5M"}};
    for (const auto& [amount, text] : cases) EXPECT_EQ(Helpers::GetValueText(amount, true), text) << amount;
}

TEST_F(Money, PreciseTextsCutThousandsAndKeepMillions) {
    const TextCase cases[] = {{12'345'678, "£12.35M"}, {250'000, "£250K"}, {150'500, "£150K"},
                              {150'995, "£151K"},      {999'999, "£999K"}, {12'345, "£12.5K"},
                              {1'234, "£1.2K"},        {849.64, "£850"},   {3e9, "£3bn"}};
    for (const auto& [amount, text] : cases)
        EXPECT_EQ(Helpers::GetValueTextPrecise(amount, true), text) << amount;
}

TEST_F(Money, LongTextsShowEveryPound) {
    EXPECT_EQ(Helpers::GetLongValueText(1'234'567.4, false), "£1,234,567");
    EXPECT_EQ(Helpers::GetLongValueText(-1'000, false), "£-1,000");
    EXPECT_EQ(Util::NumberFormatter(2.5), "3");
    EXPECT_EQ(Util::NumberFormatter(-0.4), "0");
}

TEST_F(Money, NumbersFollowTheLanguageAtOnce) {
    Translation::UseLanguage("de_DE");
    EXPECT_EQ(Helpers::GetValueText(2'250'000), "2,25 Mio. £");
    EXPECT_EQ(Helpers::GetLongValueText(1'234'567), "1.234.567 £");
    EXPECT_EQ(Util::NumberFormatter(42'930), "42.930");
    EXPECT_EQ(Translation::LanguageCulture().Exact(23.685), "23,685");
    EXPECT_EQ(Translation::LanguageCulture().Exact(-3'000.5), "-3.000,5");
    Translation::UseLanguage("en_EN");
    EXPECT_EQ(Helpers::GetValueText(2'250'000), "£2.25M");
    EXPECT_EQ(Util::NumberFormatter(42'930), "42,930");
}

TEST_F(Money, OnlyTheTextsFollowTheCurrency) {
    Helpers::SetCurrency(Currency::Euro);
    EXPECT_EQ(Helpers::GetValueText(1e6, true), "€1M"); // 1.1 million in steps of a quarter
    EXPECT_EQ(Helpers::GetValueText(1e6, false), "€1M");
    Helpers::SetCurrency(Currency::Dollar);
    EXPECT_EQ(Helpers::GetValueText(100, true), "$150");
    EXPECT_EQ(Helpers::GetValueText(100, false), "$100");
}

TEST_F(Money, TheCountryChoosesTheFirstCurrencyOnly) {
    const struct {
        const char* country;
        Currency currency;
    } cases[] = {{"GB", Currency::Pound},
                 {"SK", Currency::Euro},
                 {"DK", Currency::Dollar},
                 {"gb", Currency::Dollar},
                 {"", Currency::Dollar}};
    for (const auto& [country, currency] : cases) {
        Preferences::Delete("prefcurrency");
        Helpers::SetCurrency(country);
        EXPECT_EQ(Helpers::GetCurrency(), currency) << country;
    }
    Helpers::SetCurrency("GB");
    EXPECT_EQ(Helpers::GetCurrency(), Currency::Dollar);
}

TEST_F(Money, ACurrencyThatNobodyKnowsIsForgotten) {
    Preferences::Set("prefcurrency", 9);
    Helpers::RestoreCurrency();
    EXPECT_EQ(Helpers::GetCurrency(), Currency::Pound);
    EXPECT_FALSE(Preferences::Has("prefcurrency"));
}

TEST_F(Money, RoundsTheMoreTheLargerTheAmount) {
    const struct {
        double amount;
        int rounded;
    } cases[] = {{235, 240},
                 {245, 240},
                 {255, 250},
                 {4'990, 5'000},
                 {123'456, 125'000},
                 {700'000, 700'000},
                 {1'234'567, 1'200'000},
                 {12'345'678, 12'500'000},
                 {60'499'999, 60'000'000}};
    for (const auto& [amount, rounded] : cases)
        EXPECT_EQ(Helpers::RoundMonetaryValue(amount), rounded) << amount;
}

TEST_F(Money, OnePressUpAndOneDownMeetAgain) {
    for (double value : {48.0, 50.0, 100.0, 5'000.0, 1e6, 1e7}) {
        const double up = Helpers::IncrementMonetaryValue(value, false);
        EXPECT_GT(up, value);
        EXPECT_EQ(Helpers::DecrementMonetaryValue(up, false), value);
    }
    EXPECT_EQ(Helpers::IncrementMonetaryValue(50, false), 55);
    EXPECT_EQ(Helpers::DecrementMonetaryValue(50, false), 48);
    EXPECT_EQ(Helpers::IncrementMonetaryValue(1'003, true), 1'250);
    EXPECT_EQ(Helpers::DecrementMonetaryValue(1'003, true), 750);
}

TEST_F(Money, OrdinalsKnowTheTeens) {
    const struct {
        int number;
        const char* text;
    } cases[] = {{0, "0th"},   {1, "1st"},   {2, "2nd"},   {3, "3rd"},   {4, "4th"},     {11, "11th"},
                 {12, "12th"}, {13, "13th"}, {21, "21st"}, {22, "22nd"}, {101, "101st"}, {111, "111th"}};
    for (const auto& [number, text] : cases) EXPECT_EQ(Helpers::GetOrdinalString(number), text);

    Translation::UseLanguage("de_DE");
    EXPECT_EQ(Helpers::GetOrdinalString(21), "21.");
    Translation::UseLanguage("en_EN");
}

} // namespace
