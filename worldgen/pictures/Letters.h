// Lettering for crests and logos: plain capitals drawn with one pen, so that no picture needs a font.
#pragma once

#include "Path.h"

#include <string>
#include <string_view>

namespace pictures {

std::string
plainCapitals(std::string_view name); // "Åre Öst" -> "ARE OST"; what has no capital here is left out
double lengthOf(std::string_view capitals, double height);

// To be drawn as strokes about a sixth of the height thick.
Path letters(std::string_view capitals, double height, Point middle);
// Along a circle, its middle at `degrees`; read from inside or, at the foot, from outside.
Path lettersOnCircle(std::string_view capitals, double height, Point centre, double radius, double degrees);

} // namespace pictures
