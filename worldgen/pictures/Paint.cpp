/*
 * Turns six hex digits into a colour and back, mixes two colours, and measures how bright one is
 * and how far two lie apart.
 */
#include "Paint.h"

#include <charconv>
#include <cmath>
#include <fmt/format.h>

namespace pictures {

Paint::Paint(std::string_view sixHexDigits) {
    int value = 0;
    // Text without a hex digit at its start leaves the value at 0, which is black.
    std::from_chars(sixHexDigits.data(), sixHexDigits.data() + sixHexDigits.size(), value, 16);
    red = value >> 16 & 255;
    green = value >> 8 & 255;
    blue = value & 255;
}

std::string Paint::text() const {
    return fmt::format("#{:02x}{:02x}{:02x}", red, green, blue);
}

double Paint::light() const {
    return (0.299 * red + 0.587 * green + 0.114 * blue) / 255;
}

Paint Paint::towards(Paint other, double part) const {
    // The added 0.5 rounds to the nearest: halfway from 0 to 255 is 128.
    const auto mix = [part](int from, int to) { return static_cast<int>(from + (to - from) * part + 0.5); };
    return {mix(red, other.red), mix(green, other.green), mix(blue, other.blue)};
}

double difference(Paint one, Paint other) {
    const double hue =
        std::hypot(one.red - other.red, one.green - other.green, one.blue - other.blue) / 441.7;
    return 0.3 * hue + 0.7 * std::abs(one.light() - other.light());
}

} // namespace pictures
