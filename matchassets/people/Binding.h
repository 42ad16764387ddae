// Which bones a point of the body follows, and how much.
#pragma once

#include "matchview/figures/Skeleton.h"

#include <array>

namespace matchview {

enum class Stuff { Head, Arm, Leg, Shirt, Shorts, Trousers, Boot, Hair };

struct Binding {
    std::array<int, 3> bone;
    std::array<float, 3> weight; // sum 1
};

Binding bind(Stuff stuff, Vec3 p);

} // namespace matchview
