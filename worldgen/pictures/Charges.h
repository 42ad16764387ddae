// What a crest shows: balls, beasts, towers and trees, each in a square of 100 by 100.
#pragma once

#include "Drawing.h"

#include <string_view>
#include <vector>

namespace pictures {

struct Charge {
    std::string_view name;
    std::string_view shape;
    std::string_view holes; // in the colour of the ground
    std::string_view marks; // on the holes, in the shape's colour
};

const std::vector<Charge>& charges();
const Charge& charge(std::string_view name);

void draw(Drawing& drawing, const Charge& charge, Point middle, double size, Paint paint, Paint ground);

} // namespace pictures
