// The small sums of which a side's shape is made.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/pitch/Lines.h"

#include <algorithm>
#include <span>

namespace shape {

inline constexpr float HALF_LENGTH = GOAL_LINE; // a depth counts from the own goal line

constexpr float clamp01(float t) {
    return t < 0 ? 0 : t > 1 ? 1 : t;
}
constexpr float lerp(float from, float to, float t) { // held between the two
    return from + (to - from) * clamp01(t);
}
constexpr float clampLow(float value, float low, float high) { // the lower bound holds when they cross
    return value < low ? low : value > high ? high : value;
}
constexpr float signOf(float value) {
    return value < 0 ? -1.0f : 1.0f;
}

inline bool contains(std::span<const int> numbers, int number) {
    return std::find(numbers.begin(), numbers.end(), number) != numbers.end();
}

} // namespace shape
