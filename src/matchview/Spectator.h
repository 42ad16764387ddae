// The measures of the figures in the stands, as the build draws them and the scene dyes them.
#pragma once

#include <cstdint>

namespace matchview {

enum class Cloth : std::uint8_t { None, Shirt, Scarf, Skin, Hair, Trousers };

struct Spectator {
    static constexpr int People = 16;
    static constexpr int Poses = 4;
    static constexpr float PointsPerMetre = 128;
    static constexpr int Width = 116;  // points: 0.9 m
    static constexpr int Height = 288; // 2.25 m
};

} // namespace matchview
