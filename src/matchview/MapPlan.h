// Where everything lies on the club's grounds. Metres, the stadium's centre spot in the middle, +z towards
// the overview's camera. The build models the land by this plan, and the cars drive by it.
#pragma once

#include "matchview/Vector.h"

#include <array>
#include <span>

namespace matchview {

struct MapArea {
    Vec3 middle;
    float width, depth; // along x and z
    bool holds(float x, float z, float margin = 0) const {
        return std::abs(x - middle.x) < width / 2 + margin && std::abs(z - middle.z) < depth / 2 + margin;
    }
};

// In the order of Facilities3D::Type: the overview itself has none.
constexpr std::array<MapArea, 6> MapAreas = {{
    {{0, 0, 0}, 0, 0},
    {{0, 0, 0}, 244, 216},      // stadium
    {{-236, 0, -50}, 196, 166}, // training
    {{-213, 0, 104}, 150, 124}, // youth academy
    {{214, 0, -68}, 150, 130},  // scouting
    {{222, 0, 76}, 166, 136},   // club zone
}};

struct MapRoad {
    Vec3 from, to;
    float width;
};
constexpr std::array<MapRoad, 19> MapRoads = {{
    {{-720, 0, 182}, {720, 0, 182}, 13}, // the avenue in front
    {{-720, 0, -146}, {720, 0, -146}, 13}, {{-130, 0, -146}, {-130, 0, 182}, 10},
    {{130, 0, -146}, {130, 0, 182}, 10},   {{-130, 0, 37.5f}, {-345, 0, 37.5f}, 6},
    {{130, 0, 2.5f}, {316, 0, 2.5f}, 6},   {{-345, 0, -430}, {-345, 0, 470}, 10},
    {{316, 0, -430}, {316, 0, 470}, 10},   {{-720, 0, -236}, {720, 0, -236}, 8},
    {{-720, 0, -330}, {720, 0, -330}, 9},  {{-720, 0, 272}, {720, 0, 272}, 8},
    {{-720, 0, 366}, {720, 0, 366}, 9},    {{-450, 0, -430}, {-450, 0, 470}, 8},
    {{-560, 0, -430}, {-560, 0, 470}, 8},  {{420, 0, -430}, {420, 0, 470}, 8},
    {{530, 0, -430}, {530, 0, 470}, 8},    {{-20, 0, -146}, {-20, 0, -430}, 8},
    {{-110, 0, 182}, {-110, 0, 470}, 8},   {{105, 0, 182}, {105, 0, 470}, 8},
}};

// Four lanes of traffic, each past three corners
constexpr std::array<std::array<Vec3, 4>, 4> MapLanes = {{
    {{{-700, 0, 185}, {-130, 0, 185}, {130, 0, 185}, {700, 0, 185}}},
    {{{700, 0, 179}, {316, 0, 179}, {-345, 0, 179}, {-700, 0, 179}}},
    {{{-700, 0, -143}, {-345, 0, -143}, {132, 0, -143}, {132, 0, 179}}},
    {{{700, 0, -149}, {316, 0, -149}, {-132, 0, -149}, {-132, 0, 179}}},
}};

} // namespace matchview
