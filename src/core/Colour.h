// Red, green, blue and alpha, each 0 to 1.
#pragma once

struct Colour {
    float red = 1;
    float green = 1;
    float blue = 1;
    float alpha = 1;

    constexpr bool operator==(const Colour&) const = default;
};
