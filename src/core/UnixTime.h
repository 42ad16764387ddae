// Moments as servers count them: in milliseconds since 1970.
#pragma once

#include "core/DateTime.h"

inline std::int64_t ToUnixTime(DateTime moment) {
    return (moment - DateTime(1970, 1, 1)).ticks / 10'000;
}
inline DateTime FromUnixTime(std::int64_t milliseconds) {
    return DateTime(1970, 1, 1) + TimeSpan{milliseconds * 10'000};
}
