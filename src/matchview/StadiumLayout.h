// What a stadium looks like, without the career behind it.
#pragma once

#include "core/Colour.h"

#include <array>

namespace matchview {

// How far the year has come outside of the pitch, 0 to 1
struct Season {
    float winter = 0; // half is autumn
    float snow = 0;
    bool operator==(const Season&) const = default;
};

struct StadiumLayout {
    struct Piece {
        int level = 0; // 0 to 8
        bool roof = false;
        bool isBuilding = false; // scaffolding instead of seats
        bool operator==(const Piece&) const = default;
    };
    std::array<Piece, 8> pieces; // clockwise from the main stand; odd ones are corners
    Colour seats;
    Colour club;      // on walls, flags and benches
    int benches = 1;  // their style, 0 to 2
    int grassCut = 0; // the pattern of the mower
    float filled = 0; // share of the seats that are taken
    bool town = true; // houses around it, also where its stands hide them

    bool operator==(const StadiumLayout&) const = default;
};

} // namespace matchview
