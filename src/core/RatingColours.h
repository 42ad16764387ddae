// The colours that grade something: the hexagon of a rating, the fill of a bar, text on a club's colour.
#pragma once

#include "core/Colour.h"

namespace Helpers {
Colour GetColourForPlayerRating(float rating);
Colour GetColourForTextPlayerRating(float rating);   // of the number in the hexagon
Colour GetColourForOutterPlayerRating(float rating); // of its rim
Colour getColourForText(float rating);               // of a match, 0 to 10
Colour GetProgressBarFillColour(float share);        // 0 to 1; rings use it too
Colour GetTeamTextColour(Colour team);               // black or white
} // namespace Helpers
