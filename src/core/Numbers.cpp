/*
 * Rounds a number as it is written: 1.005 * 100 is slightly below 100.5, but is written "100.5",
 * giving 101 / 100.
 */
#include "core/Numbers.h"

#include <fmt/format.h>

#include <charconv>

double roundOnPaper(double value, int decimals) {
    const double scale = std::pow(10, decimals);
    const std::string written = fmt::format("{:.15g}", value * scale); // all digits that a double holds
    double onPaper = 0;
    std::from_chars(written.data(), written.data() + written.size(), onPaper);
    return std::round(onPaper) / scale;
}
