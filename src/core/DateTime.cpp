#include "core/DateTime.h"

#include <chrono>
#include <ctime>
#include <stdexcept>
#include <utility>

namespace {

using std::chrono::year_month_day;

constexpr std::int64_t daysTo1970 = 719'162;

std::int64_t daysFromCivil(int year, int month, int day) {
    const std::chrono::sys_days days = std::chrono::year(year) / month / day;
    return days.time_since_epoch().count() + daysTo1970;
}

year_month_day civil(std::int64_t ticks) {
    const auto days = static_cast<int>(ticks / TimeSpan::TicksPerDay - daysTo1970);
    return std::chrono::sys_days(std::chrono::days(days));
}

} // namespace

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second) {
    if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > daysInMonth(year, month)
        || hour < 0 || hour > 23 || minute < 0 || minute > 59 || second < 0 || second > 59) {
        throw std::out_of_range("no such date");
    }
    count = daysFromCivil(year, month, day) * TimeSpan::TicksPerDay
            + (hour * 3600LL + minute * 60 + second) * TimeSpan::TicksPerSecond;
}

DateTime DateTime::utcNow() {
    const auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
    const auto microseconds = std::chrono::duration_cast<std::chrono::microseconds>(sinceEpoch).count();
    return fromTicks(daysTo1970 * TimeSpan::TicksPerDay + microseconds * 10);
}

DateTime DateTime::now() {
    const std::time_t seconds = std::time(nullptr);
    std::tm local{};
    localtime_r(&seconds, &local);
    return utcNow() + TimeSpan{local.tm_gmtoff * TimeSpan::TicksPerSecond};
}

bool DateTime::isLeapYear(int year) {
    return std::chrono::year(year).is_leap();
}

int DateTime::daysInMonth(int year, int month) {
    static constexpr int days[] = {31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};
    return month == 2 && isLeapYear(year) ? 29 : days[month - 1];
}

int DateTime::year() const {
    return static_cast<int>(civil(count).year());
}
int DateTime::month() const {
    return static_cast<int>(static_cast<unsigned>(civil(count).month()));
}
int DateTime::day() const {
    return static_cast<int>(static_cast<unsigned>(civil(count).day()));
}

int DateTime::dayOfYear() const {
    return static_cast<int>(count / TimeSpan::TicksPerDay - daysFromCivil(year(), 1, 1)) + 1;
}

int DateTime::wholeYearsSince(DateTime birth) const {
    const year_month_day today = civil(count), born = civil(birth.count);
    const bool beforeBirthday = std::pair(today.month(), today.day()) < std::pair(born.month(), born.day());
    return static_cast<int>(today.year()) - static_cast<int>(born.year()) - beforeBirthday;
}

DateTime DateTime::addMonths(int months) const {
    const year_month_day start = civil(count);
    const int month = static_cast<int>(static_cast<unsigned>(start.month())) - 1 + months;
    const int year = static_cast<int>(start.year()) + (month >= 0 ? month / 12 : (month - 11) / 12);
    const int monthOfYear = (month % 12 + 12) % 12 + 1;
    if (year < 1 || year > 9999) throw std::out_of_range("no such date");
    const int day = std::min(this->day(), daysInMonth(year, monthOfYear));
    return DateTime(year, monthOfYear, day) + timeOfDay();
}

DateTime DateTime::addYears(int years) const {
    return addMonths(12 * years);
}

DateTime DateTime::operator+(TimeSpan span) const {
    const std::int64_t sum = count + span.ticks;
    if (sum < 0 || sum > max().count) throw std::out_of_range("no such date");
    return fromTicks(sum);
}
