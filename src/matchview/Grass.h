// The grass of a pitch with its lines and mown pattern, in the light and shade of its stadium, as the screen
// shows it.
#pragma once

#include "matchview/Light.h"
#include "matchview/Pixels.h"
#include "matchview/Shade.h"

namespace matchview {

struct Grass {
    static constexpr float Length = 130; // metres that the picture covers, about the centre spot
    static constexpr float Width = 104;
    static constexpr int Patterns = 12;

    int pattern = 0;
    float snow = 0; // 0 to 1
    float wet = 0;

    bool operator==(const Grass&) const = default;

    // `noise` comes from the build. `points` is the width of the picture: rows of a power of two, or a few
    // of them, would push each other out of a processor's cache while it draws them.
    Pixels paint(const Pixels& noise, const Light& light, const Shade& shade, int points) const;

    // -1 to 1: which way the mower went
    static float mown(int pattern, float x, float z);
};

} // namespace matchview
