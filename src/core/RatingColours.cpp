#include "core/RatingColours.h"

#include <cmath>

namespace {

// How bright the eye finds it: the relative luminance of WCAG 2, 0 to 1.
float Luminance(Colour colour) {
    const auto light = [](float part) {
        return part <= 0.04045f ? part / 12.92f : std::pow((part + 0.055f) / 1.055f, 2.4f);
    };
    return 0.2126f * light(colour.red) + 0.7152f * light(colour.green) + 0.0722f * light(colour.blue);
}

} // namespace

Colour Helpers::GetColourForPlayerRating(float rating) {
    const char* fill = rating <= 40    ? "921000"
                       : rating < 55   ? "7D2000"
                       : rating < 65   ? "D7702C"
                       : rating < 75   ? "8DD226"
                       : rating < 85   ? "26D241"
                       : rating <= 90  ? "048704"
                       : rating <= 100 ? "FFFFFF"
                                       : "3C3C3C";
    return HexToColour(fill);
}

Colour Helpers::GetColourForTextPlayerRating(float rating) {
    return GetTeamTextColour(GetColourForPlayerRating(rating));
}
Colour Helpers::GetColourForOutterPlayerRating(float rating) {
    return HexToColour(rating > 90 ? "B28104" : "000000");
}

Colour Helpers::getColourForText(float rating) {
    return rating <= 4   ? Colour{1, 0, 0}
           : rating <= 6 ? Colour{1, 0.44f, 0}
           : rating <= 8 ? Colour{0.63f, 0.81f, 0}
                         : Colour{0, 1, 0.13f};
}

Colour Helpers::GetProgressBarFillColour(float share) {
    return HexToColour(share < 0.4 ? "9C0003" : share < 0.7 ? "9C6100" : "009C01");
}

Colour Helpers::GetTeamTextColour(Colour team) {
    constexpr float middle = 0.179f; // where black and white stand out alike, 4.6 to 1
    return HexToColour(Luminance(team) > middle ? "000000" : "FFFFFF");
}
