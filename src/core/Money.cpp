/*
 * Rounds sums of money and writes them as text. A sum in pounds is first converted if the caller
 * wants it, then rounded by its size, then given its unit, and last its symbol and sign. The
 * symbol and the rate come from one shared choice, `shown`, which SetCurrency changes and stores
 * on the device and RestoreCurrency brings back.
 */
#include "core/Money.h"

#include "core/Numbers.h"
#include "core/Phrases.h"
#include "core/PreferenceKeys.h"
#include "core/Translation.h"
#include "platform/Preferences.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <iterator>
#include <limits>

namespace {

// Closes the tables of steps: each finite amount lies below it, so a search always ends at a row.
// Amounts must be finite, since the row found is used without a check.
constexpr double Beyond = std::numeric_limits<double>::infinity();

struct CurrencyRow {
    Currency id;
    const char* symbol;
    double rate; // of a pound
};
constexpr CurrencyRow currencies[] = {
    {Currency::Pound, "£", 1.0}, {Currency::Euro, "€", 1.1}, {Currency::Dollar, "$", 1.5}};
// Never null: it starts at the pound and moves only to another row of the table.
const CurrencyRow* shown = &currencies[0];

// The first row whose bound lies above the amount decides, so the rows must stand in rising order.
struct Step {
    double below;
    double step;
};

// 1'234 lies below 5'000, so its step is 50: 24.68 steps become 25, which makes 1'250.
constexpr Step roundings[] = {
    {250, 10},          {1'000, 25},      {5'000, 50},         {10'000, 100},         {50'000, 500},
    {100'000, 1'000},   {500'000, 5'000}, {1'000'000, 10'000}, {10'000'000, 100'000}, {50'000'000, 500'000},
    {Beyond, 1'000'000}};

constexpr Step presses[] = {{50, 2},
                            {100, 5},
                            {500, 25},
                            {1'000, 50},
                            {5'000, 250},
                            {10'000, 500},
                            {50'000, 2'500},
                            {100'000, 5'000},
                            {500'000, 25'000},
                            {1'000'000, 50'000},
                            {5'000'000, 250'000},
                            {10'000'000, 500'000},
                            {Beyond, 1'000'000}};

// A negative step goes down. With `round` the result lands on a multiple of the step: 1'020 + 250
// is 5.08 steps, so 1'250; with -250 it is 770, so 750.
double Press(double value, double step, bool round) {
    return round ? step * roundHalfEven((value + step) / step) : value + step;
}

double Converted(double value, bool userConversion) {
    return userConversion ? Helpers::InUserCurrency(value) : value;
}

// On the side of the amount where the language has it
std::string WithSymbol(const std::string& amount) {
    return Translation::GetText("amount-of-money", {{"symbol", shown->symbol}, {"amount", amount}});
}

// The amount comes without its sign, which is taken from the value it was made of.
std::string Signed(double value, const std::string& amount) {
    return value < 0 ? Translation::WithSign("- ", WithSymbol(amount)) : WithSymbol(amount);
}

std::string Short(double number) {
    return Translation::LanguageCulture().ShortNumber(number);
}

// Pence count below a hundred pounds only.
std::string BelowThousand(double amount) {
    return Short(amount < 100 ? amount : std::round(amount));
}

// An amount in the largest unit that it reaches.
std::string InUnits(double amount) {
    // Whatever is below a million is counted in thousands, so callers keep amounts under 1'000
    // away from here.
    if (amount >= 1e9) return Short(amount / 1e9) + Translation::GetText("billion");
    if (amount >= 1e6) return Short(amount / 1e6) + Translation::GetText("million");
    return Short(amount / 1e3) + Translation::GetText("thousand");
}

} // namespace

// 125 to the nearest 50 is 2.5 steps and gives 100, while 175 is 3.5 steps and gives 200. The
// result is an int: larger sums end at 2'147'483'647.
int Helpers::toNearest(double num, double nearest) {
    return toInt(roundHalfEven(num / nearest) * nearest);
}
// Up means towards the larger number, also below zero: -120 to 50 gives -100.
int Helpers::toNearestUp(double num, double nearest) {
    return toInt(std::ceil(num / nearest) * nearest);
}

int Helpers::RoundMonetaryValue(double num) {
    return toNearest(num,
                     std::ranges::find_if(roundings, [&](const Step& s) { return num < s.below; })->step);
}

double Helpers::IncrementMonetaryValue(double value, bool round) {
    return Press(value, std::ranges::find_if(presses, [&](const Step& s) { return value < s.below; })->step,
                 round);
}
// The bound itself belongs to the lower row here, unlike in the increment. So 1'000 goes down by
// 50 to 950 and from there up by 50 to 1'000 again, though its own press upwards adds 250.
double Helpers::DecrementMonetaryValue(double value, bool round) {
    return Press(value, -std::ranges::find_if(presses, [&](const Step& s) { return value <= s.below; })->step,
                 round);
}

double Helpers::InUserCurrency(double pounds) {
    return pounds * shown->rate;
}

std::string Helpers::GetValueText(double value, bool userConversion) {
    struct Row {
        double from, nearest;
    };
    // From the largest down, as the first row that the amount reaches decides: 12'300'000 goes to
    // the nearest 500'000 and becomes 12.5 million.
    static constexpr Row rows[] = {{10e6, 500e3}, {1e6, 250e3}, {500e3, 50e3},
                                   {100e3, 10e3}, {10e3, 500},  {1e3, 100}};
    const double amount = Converted(std::abs(value), userConversion);
    // Must come before the rows, because toNearest cannot return more than an int holds.
    if (amount >= 1e9) return Signed(value, InUnits(amount));
    for (const auto& [from, nearest] : rows) {
        // Rounded before the unit is chosen: 999'000 becomes 1'000'000 and is written as 1
        // million, not as 1000 thousand.
        if (amount >= from) return Signed(value, InUnits(toNearest(amount, nearest)));
    }
    return Signed(value, BelowThousand(amount));
}

std::string Helpers::GetValueTextPrecise(double value, bool userConversion) {
    const double amount = Converted(std::abs(value), userConversion);
    const std::string thousand = Translation::GetText("thousand");
    if (amount >= 1e6) return Signed(value, InUnits(amount));
    // Cut, not rounded, so 999'999 stays at 999 thousand.
    if (amount >= 500e3) return Signed(value, Short(std::floor(amount / 1e3)) + thousand);
    // Two decimals first, then the cut: 123'456 gives 123, but 199'999 is 199.999, becomes 200 and
    // stays so.
    if (amount >= 100e3) return Signed(value, Short(std::floor(roundOnPaper(amount / 1e3, 2))) + thousand);
    // Halves of a thousand remain: 12'300 becomes 12'500, written as 12.5 thousand. Below 10'000
    // tenths do: 1'260 gives 1.3.
    if (amount >= 10e3) return Signed(value, Short(toNearest(amount, 500) / 1e3) + thousand);
    if (amount >= 1e3) return Signed(value, Short(toNearest(amount, 100) / 1e3) + thousand);
    return Signed(value, BelowThousand(amount));
}

std::string Helpers::GetLongValueText(double value, bool userConversion) {
    // Half a unit may be too much, since he who types a sum pays whole pounds: an even sum comes back.
    const double amount = roundHalfEven(roundOnPaper(Converted(value, userConversion), 1));
    return WithSymbol(Translation::LanguageCulture().Number(amount));
}

std::string Helpers::GetOrdinalString(int num) {
    if (Translation::Language() != "en_EN") return Translation::Counted("ordinal", num);
    static constexpr const char* suffixes[] = {"th", "st", "nd", "rd"};
    const int last = num % 10;
    // The teens take "th" in every hundred: 11 and 111 do, 21 does not. A negative number must
    // count as regular too, since its last digit would be an index below 0.
    const bool regular = num < 0 || num / 10 % 10 == 1 || last > 3;
    return std::to_string(num) + suffixes[regular ? 0 : last];
}

void Helpers::SetCurrency(std::string_view country) {
    static constexpr std::string_view euro[] = {"AT", "BE", "BG", "CY", "CZ", "DE", "EE", "ES", "FI",
                                                "FR", "GR", "HR", "HU", "IE", "IT", "LT", "LU", "LV",
                                                "MT", "NL", "PL", "PT", "RO", "SE", "SI", "SK"};
    // A stored choice wins over the country. The call below stores one, so later calls change
    // nothing until it is deleted.
    if (Preferences::Has(Constants::PREFS_CURRENCY)) return;
    SetCurrency(country == "GB"                                      ? Currency::Pound
                : std::ranges::find(euro, country) != std::end(euro) ? Currency::Euro
                                                                     : Currency::Dollar);
}

void Helpers::SetCurrency(Currency selected) {
    for (const CurrencyRow& row : currencies) {
        if (row.id == selected) shown = &row;
    }
    // Stores the id of the row in use, not the argument, so what is stored has a row.
    Preferences::Set(Constants::PREFS_CURRENCY, static_cast<int>(shown->id));
}

void Helpers::RestoreCurrency() {
    const int stored = Preferences::GetInt(Constants::PREFS_CURRENCY);
    // A number without a row is deleted, which lets SetCurrency choose by country again.
    if (std::ranges::any_of(currencies, [&](const CurrencyRow& row) { return int(row.id) == stored; }))
        SetCurrency(static_cast<Currency>(stored));
    else
        Preferences::Delete(Constants::PREFS_CURRENCY);
}

Currency Helpers::GetCurrency() {
    return shown->id;
}

// Each value of Currency needs a row, since the result of the search is not checked.
std::string_view Helpers::GetCurrencySymbol(Currency currency) {
    return std::ranges::find(currencies, currency, &CurrencyRow::id)->symbol;
}

std::string Util::NumberFormatter(double number) {
    return Translation::LanguageCulture().Number(number);
}
