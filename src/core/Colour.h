// Red, green, blue and alpha, each 0 to 1.
#pragma once

#include <string_view>

struct Colour {
    float red = 1;
    float green = 1;
    float blue = 1;
    float alpha = 1;

    constexpr bool operator==(const Colour&) const = default;
};

// From six hexadecimal digits, or eight with alpha; what is missing or unreadable becomes a light grey.
Colour HexToColour(std::string_view hex);
