// Amounts of money: in the career they are pounds, on the screen they stand in the person's currency.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

enum class Currency { Pound = 1, Euro, Dollar };
constexpr Currency CURRENCIES[] = {Currency::Pound, Currency::Euro, Currency::Dollar};

namespace Helpers {
// Rounding; a half goes to the even neighbour.
int toNearest(double num, double nearest);
int toNearestUp(double num, double nearest);
int RoundMonetaryValue(double num); // the larger the amount, the rounder
// One press of a plus or minus button.
double IncrementMonetaryValue(double value, bool round);
double DecrementMonetaryValue(double value, bool round);

// "£1.25M", "£37,500", with `userConversion` in the person's currency.
std::string GetValueText(double value, bool userConversion = true);
std::string GetValueTextPrecise(double value, bool userConversion = true);
std::string GetLongValueText(double value, bool userConversion = true);
double InUserCurrency(double pounds);

std::string GetOrdinalString(int num); // "1st"

// The currency of the screen is remembered on the device.
void SetCurrency(std::string_view country); // of a new person; nothing once there is a choice
void SetCurrency(Currency selected);
void RestoreCurrency(); // at the start of the game
Currency GetCurrency();
std::string_view GetCurrencySymbol(Currency currency);
} // namespace Helpers

namespace Util {
std::string NumberFormatter(double number); // "12,345"
}
