// Whole-number and rounding rules that every formula of the career relies on.
#pragma once

#include <cmath>
#include <cstdint>
#include <limits>

using byte = std::uint8_t;

// The remainder keeps the sign of the dividend; a divisor of 0 leaves the dividend as it is.
constexpr int rem32(int dividend, int divisor) {
    if (divisor == 0) return dividend;
    if (divisor == -1) return 0;
    return dividend % divisor;
}

// To the nearest whole number, a half to the even neighbour.
inline double roundHalfEven(double value) {
    return std::nearbyint(value);
}

// To that many decimals as on paper: a half goes away from zero, and the decimal form tells what is a half,
// so that 1.005 becomes 1.01.
double roundOnPaper(double value, int decimals = 0);

// Drops the fraction; a value outside the range becomes its nearest end, NaN becomes 0.
constexpr int toInt(double value) {
    if (value != value) return 0;
    if (value >= 2147483647.0) return std::numeric_limits<int>::max();
    if (value <= -2147483648.0) return std::numeric_limits<int>::min();
    return static_cast<int>(value);
}
