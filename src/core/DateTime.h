// The career's calendar: a date-time counts ticks of 100 ns from 1 January of year 1, without a time zone.
#pragma once

#include <compare>
#include <cstdint>

enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

class TimeSpan {
  public:
    static constexpr std::int64_t TicksPerSecond = 10'000'000;
    static constexpr std::int64_t TicksPerHour = 3600 * TicksPerSecond;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

    std::int64_t ticks = 0;

    static constexpr TimeSpan fromDays(double days) { return fromMilliseconds(days * 86'400'000); }
    static constexpr TimeSpan fromHours(double hours) { return fromMilliseconds(hours * 3'600'000); }
    static constexpr TimeSpan fromSeconds(double seconds) { return fromMilliseconds(seconds * 1'000); }
    // Rounded to whole milliseconds, a half away from zero.
    static constexpr TimeSpan fromMilliseconds(double milliseconds) {
        return {static_cast<std::int64_t>(milliseconds + (milliseconds >= 0 ? 0.5 : -0.5)) * 10'000};
    }

    // Whole days, and what is left over as hours 0 to 23, minutes and seconds.
    constexpr int days() const { return static_cast<int>(ticks / TicksPerDay); }
    constexpr int hours() const { return static_cast<int>(ticks / TicksPerHour % 24); }
    constexpr int minutes() const { return static_cast<int>(ticks / (60 * TicksPerSecond) % 60); }
    constexpr int seconds() const { return static_cast<int>(ticks / TicksPerSecond % 60); }

    constexpr double totalDays() const { return static_cast<double>(ticks) / TicksPerDay; }
    constexpr double totalHours() const { return static_cast<double>(ticks) / TicksPerHour; }
    constexpr double totalSeconds() const { return static_cast<double>(ticks) / TicksPerSecond; }

    constexpr auto operator<=>(const TimeSpan&) const = default;
    constexpr TimeSpan operator+(TimeSpan other) const { return {ticks + other.ticks}; }
    constexpr TimeSpan operator-(TimeSpan other) const { return {ticks - other.ticks}; }
    constexpr TimeSpan operator-() const { return {-ticks}; }
};

class DateTime {
  public:
    // The minimum date stands for "none".
    constexpr DateTime() = default;
    // Throws std::out_of_range for a date that no calendar holds.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    static constexpr DateTime fromTicks(std::int64_t ticks) {
        DateTime date;
        date.count = ticks;
        return date;
    }
    static constexpr DateTime min() { return {}; }
    static constexpr DateTime max() { return fromTicks(3'155'378'975'999'999'999); }
    static DateTime utcNow();
    static DateTime now(); // in the device's time zone

    static bool isLeapYear(int year);
    static int daysInMonth(int year, int month);

    constexpr std::int64_t ticks() const { return count; }
    int year() const;
    int month() const;
    int day() const;
    int dayOfYear() const; // from 1
    int wholeYearsSince(DateTime birth) const;
    constexpr int hour() const { return static_cast<int>(count / TimeSpan::TicksPerHour % 24); }
    constexpr int minute() const { return static_cast<int>(count / (60 * TimeSpan::TicksPerSecond) % 60); }
    constexpr int second() const { return static_cast<int>(count / TimeSpan::TicksPerSecond % 60); }
    constexpr DayOfWeek dayOfWeek() const {
        return static_cast<DayOfWeek>((count / TimeSpan::TicksPerDay + 1) % 7);
    }
    constexpr DateTime date() const {
        return fromTicks(count - count % TimeSpan::TicksPerDay);
    } // at midnight
    constexpr TimeSpan timeOfDay() const { return {count % TimeSpan::TicksPerDay}; }

    // Months and years keep the day, or take the month's last one. Results outside the calendar throw.
    DateTime addYears(int years) const;
    DateTime addMonths(int months) const;
    DateTime addDays(double days) const { return *this + TimeSpan::fromDays(days); }
    DateTime addHours(double hours) const { return *this + TimeSpan::fromHours(hours); }
    DateTime addSeconds(double seconds) const { return *this + TimeSpan::fromSeconds(seconds); }

    constexpr auto operator<=>(const DateTime&) const = default;
    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    constexpr TimeSpan operator-(DateTime other) const { return {count - other.count}; }
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }

  private:
    std::int64_t count = 0;
};
