#include "core/DateText.h"

#include "core/Numbers.h"
#include "core/Phrases.h"
#include "core/Translation.h"

#include <fmt/format.h>

namespace {

// May is as long as its short form, which other languages do shorten.
constexpr const char* months[] = {"January", "February", "March",     "April",   "May-full", "June",
                                  "July",    "August",   "September", "October", "November", "December"};
constexpr const char* days[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};

template <std::size_t Count>
std::string NameOf(const char* const (&names)[Count], int index, std::size_t length) {
    if (index < 0 || index >= static_cast<int>(Count)) return "";
    return Translation::GetText("date-" + std::string(names[index]).substr(0, length));
}

// Some languages change the name of a month in a date, which shows in a short one only in May.
std::string MonthOf(DateTime date) {
    constexpr int May = 5;
    return date.month() == May ? Translation::GetText("date-of-May")
                               : Helpers::GetShortMonthName(date.month());
}

bool YearFirst() {
    const std::string& language = Translation::Language();
    return language.starts_with("ja") || language.starts_with("ko");
}

// German counts the days of a month: "5. März" is the fifth.
const char* CountingSign() {
    return Translation::Language().starts_with("de") ? "." : "";
}

std::string DayOf(DateTime date, int digits = 2) {
    return fmt::format("{:0{}}{}", date.day(), digits, CountingSign());
}

// Two digits each, joined as the language does it.
std::string Joined(const std::string& separator, int first, int second) {
    return fmt::format("{:02}{}{:02}", first, separator, second);
}

} // namespace

std::string Helpers::GetShortMonthName(int month) {
    return NameOf(months, month - 1, 3);
}
std::string Helpers::GetFullMonthName(int month) {
    return NameOf(months, month - 1, std::string::npos);
}
std::string Helpers::GetLongDayName(DayOfWeek day) {
    return NameOf(days, static_cast<int>(day), std::string::npos);
}
std::string Helpers::GetShortDayName(DayOfWeek day) {
    return NameOf(days, static_cast<int>(day), 3);
}

std::string Helpers::FormatShortDateForVersion(DateTime date) {
    if (YearFirst() || Translation::usingRTL()) return FormatNumericDate(date);
    return fmt::format("{} {} {}", DayOf(date), MonthOf(date), date.year());
}

std::string Helpers::FormatShortDateForFixture(DateTime date) {
    const std::string day = YearFirst() ? FormatDayAndMonth(date) : DayOf(date) + " " + MonthOf(date);
    return fmt::format("{} {}{}{:02}", day, date.hour(), Translation::LanguageCulture().TimeSeparator,
                       date.minute());
}

std::string Helpers::FormatNumericDate(DateTime date) {
    const std::string& separator = Translation::LanguageCulture().DateSeparator;
    const std::string year = std::to_string(date.year());
    return YearFirst() ? year + separator + Joined(separator, date.month(), date.day())
                       : Joined(separator, date.day(), date.month()) + separator + year;
}

std::string Helpers::FormatDayAndMonth(DateTime date) {
    if (YearFirst()) return Joined(Translation::LanguageCulture().DateSeparator, date.month(), date.day());
    return Joined(Translation::LanguageCulture().DateSeparator, date.day(), date.month()) + CountingSign();
}

std::string Helpers::FormatDayAndTimeForVersion(DateTime date) {
    return GetShortDayName(date.dayOfWeek()) + " " + FormatTimeOnly(date);
}
std::string Helpers::FormatShorterDateForVersion(DateTime date) {
    if (YearFirst()) return FormatShortDateForVersion(date);
    const std::string& separator = Translation::LanguageCulture().DateSeparator;
    return Joined(separator, date.day(), date.month()) + fmt::format("{}{:02}", separator, date.year() % 100);
}
std::string Helpers::FormatTimeOnly(DateTime date) {
    return Joined(Translation::LanguageCulture().TimeSeparator, date.hour(), date.minute());
}
std::string Helpers::GetCurrentDateString(DateTime date) {
    if (YearFirst()) return FormatShortDateForVersion(date);
    return fmt::format("{} {} {}", DayOf(date, 1), MonthOf(date), date.year());
}

std::string Helpers::GetDateInWords(DateTime date) {
    const std::string day =
        date.day() == 1 ? Translation::GetText("date-first-day") : std::to_string(date.day());
    return Translation::GetText(fmt::format("date-in-words-{}", date.month()),
                                {{"Day", day}, {"Year", std::to_string(date.year())}});
}

std::string Helpers::GetTimeRemaining(DateTime currentDate, DateTime endDate) {
    const float left = static_cast<float>((endDate - currentDate).totalDays());
    const int years = toInt(roundHalfEven(left / 365));
    if (years > 1) return Translation::Counted("num-years", years);
    return Translation::Counted("num-months", toInt(roundHalfEven(left / 30)));
}

std::string Helpers::GetDaysOrWeeks(double days) {
    constexpr int MostDays = 10;
    return days > MostDays ? Translation::Counted("number-of-weeks", toInt(std::ceil(days / 7)))
                           : Translation::Counted("number-of-days", toInt(std::ceil(days)));
}

DateTime Helpers::GetStartOfMonth(DateTime date) {
    return DateTime(date.year(), date.month(), 1);
}
DateTime Helpers::GetEndOfMonth(DateTime date) {
    return DateTime(date.year(), date.month(), DateTime::daysInMonth(date.year(), date.month()), 23, 59, 59);
}
