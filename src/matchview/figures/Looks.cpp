#include "matchview/figures/Looks.h"

#include <algorithm>
#include <cstdint>

namespace matchview {

namespace {

constexpr const char* Skin[] = {"F6A473", "F6A473", "87502C", "3A2312", "AB6A33", "6A4124", "F3B48D"};
constexpr const char* Hair[] = {"221506", "221506", "462F00", "C3952F", "C56216",
                                "311B09", "C35231", "B06200", "8B704E", "A9AEB4"}; // the last one with age
constexpr const char* Boots[] = {"101014", "F4F4F2", "E8581E", "C8E020",
                                 "2A8FE0", "D8264A", "18181C", "7A3FC8"};

// The maker's hair parts: 1 crop, 2 parting, 3 wavy, 4 curls, 5 knot, 6 locks, 7 tail, 8 afro, 9 mohican, 10
// long
constexpr HairLook Styles[] = {
    {1, 0.9f},  // unknown: cropped
    {2, 0.9f},  // short
    {10, 0.9f}, // long
    {8, 0.9f},  // afro
    {0, 0},     // bald
    {9, 0.55f}, // mohican
    {7, 0.9f},  // ponytail
    {3, 0.9f},  // normal
    {1, 0.9f},  // cropped
    {0, 0.85f}, // shaved: only painted
    {6, 0.9f},  // dreadlocks
};

template <size_t N>
Colour coded(const char* const (&colours)[N], int code) {
    return HexToColour(colours[code >= 0 && code < int(N) ? code : 0]);
}

} // namespace

Colour GetSkinColour(int skinType) {
    return coded(Skin, skinType);
}
Colour GetHairColour(int hairColour) {
    return coded(Hair, hairColour);
}

HairLook HairOf(int hairStyle) {
    return Styles[hairStyle >= 0 && hairStyle < int(std::size(Styles)) ? hairStyle : 0];
}

int BeardPart(int facialHair) {
    constexpr int parts[] = {0, 0, 0, 1, 2, 3, 4}; // stubble is painted
    return facialHair >= 0 && facialHair < int(std::size(parts)) ? parts[facialHair] : 0;
}

std::array<float, 12> FaceOf(int person) {
    std::array<float, 12> face;
    auto state = std::uint32_t(person) * 2654435761u + 12345;
    for (float& value : face) { // two draws each: most people are near the middle
        float sum = 0;
        for (int draw = 0; draw < 2; ++draw) {
            state = state * 1664525u + 1013904223u;
            sum += float(state >> 8) / float(1 << 24);
        }
        value = sum - 1;
    }
    return face;
}

Colour BootsOf(int person) {
    return HexToColour(Boots[unsigned(person) * 7 % std::size(Boots)]);
}

} // namespace matchview
