// The supporters of one side, dressed: pairs of neighbours in four poses, for the cards of the stands.
#pragma once

#include "core/Colour.h"
#include "matchview/Light.h"
#include "matchview/Pixels.h"

namespace matchview {

struct CrowdSheet {
    static constexpr int Pairs = 24;
    static constexpr int Fans = 15;        // of them, the first: they wear the club's colours
    static constexpr int CellWidth = 80;   // points: 1.25 m
    static constexpr int CellHeight = 144; // 2.25 m
    static constexpr float Width = 1.25f, Height = 2.25f;

    // `people` comes from the build.
    static Pixels dye(const Pixels& people, Colour first, Colour second, const Light& light, unsigned seed);
};

} // namespace matchview
