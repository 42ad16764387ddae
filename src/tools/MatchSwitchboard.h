// Looks into the match that is being shown, and turns the switches of its engine.
#pragma once

#include "tools/Finding.h"

#include <span>
#include <string>
#include <string_view>

namespace MatchSwitchboard {
bool IsMatchShown();
Finding Show();                                              // the switches, and what is going on
Finding Turn(const std::string& name, std::string_view how); // "on", "off" or a number
// Looks at it as before a set piece ("corner", "free", "penalty" ...), from any place ("-30 20 12": metres
// along and across the pitch from its middle, and above it), or as everybody does ("off").
Finding Film(std::span<const std::string> from);

// What is drawn over its picture; whoever shows the match looks here
struct Marks {
    bool SafeZones = false; // the edges of the picture where the ball makes the camera turn
    bool Pitch = false;     // goals, corners and boxes, as the match reckons with them
    bool Facing = false;    // where everybody looks, and where he is turning to
};
inline Marks marks;
} // namespace MatchSwitchboard
