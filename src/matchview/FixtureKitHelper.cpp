#include "matchview/FixtureKitHelper.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <span>

namespace {

constexpr std::array HomeKeepers = {Colour{0.725f, 1, 0}, Colour{0, 0.725f, 1}, Colour{1, 0, 0.725f}};

struct Lab {
    double l, a, b;
};

Lab ToLab(Colour colour) {
    const auto linear = [](float channel) { // of sRGB, whose channels are bytes
        const double c = std::floor(channel * 255.0) / 255;
        return 100 * (c > 0.04045 ? std::pow((c + 0.055) / 1.055, 2.4) : c / 12.92);
    };
    const auto curve = [](double t) { return t > 0.008856 ? std::cbrt(t) : 7.787 * t + 16.0 / 116; };
    const double r = linear(colour.red), g = linear(colour.green), b = linear(colour.blue);
    const double x = curve((0.4124 * r + 0.3576 * g + 0.1805 * b) / 95.047); // daylight, D65
    const double y = curve((0.2126 * r + 0.7152 * g + 0.0722 * b) / 100.000);
    const double z = curve((0.0193 * r + 0.1192 * g + 0.9505 * b) / 108.883);
    return {std::max(0.0, 116 * y - 16), 500 * (x - y), 200 * (y - z)};
}

Colour FindHighestContrastColor(Colour home, Colour away, std::span<const Colour> colours) {
    return *std::ranges::max_element(colours, {}, [&](Colour colour) {
        return std::min(FixtureKitHelper::ColorDelta(home, colour),
                        FixtureKitHelper::ColorDelta(away, colour));
    });
}

} // namespace

float FixtureKitHelper::ColorDelta(Colour first, Colour second) {
    const Lab one = ToLab(first), other = ToLab(second);
    return static_cast<float>(std::hypot(one.l - other.l, one.a - other.a, one.b - other.b));
}

Colour FixtureKitHelper::GetHomeKeeperColor(Colour home, Colour away) {
    return FindHighestContrastColor(home, away, HomeKeepers);
}
