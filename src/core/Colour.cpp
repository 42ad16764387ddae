#include "core/Colour.h"

#include <charconv>

// The share of full light that two digits tell. Digits that are missing or unreadable count as AA.
static float Light(std::string_view hex, std::size_t place) {
    int value = 0xAA;
    if (hex.size() >= place + 2) std::from_chars(hex.data() + place, hex.data() + place + 2, value, 16);
    return static_cast<float>(value) * 0.003921569f;
}

Colour HexToColour(std::string_view hex) {
    return {Light(hex, 0), Light(hex, 2), Light(hex, 4), hex.size() == 8 ? Light(hex, 6) : 1};
}
