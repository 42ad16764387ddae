// Dates as the person reads them: names of months and days in the language of the game.
#pragma once

#include "core/DateTime.h"

#include <string>

namespace Helpers {
std::string GetShortMonthName(int month); // these: empty for a month or day that doesn't exist
std::string GetFullMonthName(int month);
std::string GetLongDayName(DayOfWeek day);
std::string GetShortDayName(DayOfWeek day);

std::string FormatShortDateForVersion(DateTime date);                 // "05 Mar 2021"
std::string FormatShortDateForFixture(DateTime date);                 // "05 Mar 14:07"
std::string FormatDayAndTimeForVersion(DateTime date);                // "Fri 14:07"
std::string FormatShorterDateForVersion(DateTime date);               // "05/03/21"
std::string FormatNumericDate(DateTime date);                         // "05/03/2021"
std::string FormatDayAndMonth(DateTime date);                         // "05/03"
std::string FormatTimeOnly(DateTime date);                            // "14:07"
std::string GetCurrentDateString(DateTime date);                      // "5 Mar 2021"
std::string GetDateInWords(DateTime date);                            // "5 March 2021", for a sentence
std::string GetTimeRemaining(DateTime currentDate, DateTime endDate); // in years, or months
std::string GetDaysOrWeeks(double days);                              // "9 days", "3 weeks"

// Months
DateTime GetStartOfMonth(DateTime date);
DateTime GetEndOfMonth(DateTime date); // its last second
} // namespace Helpers
