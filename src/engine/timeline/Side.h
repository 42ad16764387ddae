// The two sides of a match. What is kept for each stands in a pair, the home side first.
#pragma once

#include <array>

enum Side : int { NO_SIDE = -1, HOME, AWAY };

inline constexpr std::array bothSides = {HOME, AWAY};
constexpr Side otherTeam(Side side) {
    return side == HOME ? AWAY : HOME;
}
