// Moments as servers count them: in milliseconds since 1970.
#pragma once

#include "core/DateTime.h"
#include "core/Limits.h"

#include <algorithm>
#include <ctime>

inline std::int64_t ToUnixTime(DateTime moment) {
    return (moment - DateTime(1970, 1, 1)).ticks / 10'000;
}
// A moment that no calendar holds becomes the nearest one that can be reckoned with.
inline DateTime FromUnixTime(std::int64_t milliseconds) {
    const std::int64_t sound = std::clamp<std::int64_t>(milliseconds, 0, Limits::LatestMoment);
    return DateTime(1970, 1, 1) + TimeSpan{sound * 10'000};
}
// By the clock of the device
inline DateTime LocalTime(std::int64_t milliseconds) {
    const DateTime moment = FromUnixTime(milliseconds);
    const auto seconds = static_cast<std::time_t>(ToUnixTime(moment) / 1000);
    std::tm local{};
    localtime_r(&seconds, &local);
    return moment + TimeSpan{local.tm_gmtoff * TimeSpan::TicksPerSecond};
}
