#include "core/RatingColours.h"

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
    return HexToColour(rating > 90 ? "000000" : "FFFFFF");
}
Colour Helpers::GetColourForOutterPlayerRating(float rating) {
    return HexToColour(rating > 90 ? "B28104" : "000000");
}

Colour Helpers::getColourForText(int rating) {
    return rating <= 4   ? Colour{1, 0, 0}
           : rating <= 6 ? Colour{1, 0.44f, 0}
           : rating <= 8 ? Colour{0.63f, 0.81f, 0}
                         : Colour{0, 1, 0.13f};
}

Colour Helpers::GetProgressBarFillColour(float share) {
    return HexToColour(share < 0.4 ? "9C0003" : share < 0.7 ? "9C6100" : "009C01");
}

Colour Helpers::GetTeamTextColour(Colour team) {
    const float grey = 0.299f * team.red + 0.587f * team.green + 0.114f * team.blue;
    return HexToColour(grey >= 0.7 ? "000000" : "FFFFFF");
}
