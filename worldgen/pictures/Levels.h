// What grows with the career: the manager's rank badge, and the buildings of the club.
#pragma once

#include "Drawing.h"

#include <array>
#include <string>
#include <string_view>

namespace pictures {

inline constexpr int MANAGER_LEVELS = 50;  // from 1
inline constexpr int FACILITY_LEVELS = 10; // from 0
inline constexpr std::array<std::string_view, 4> FACILITIES = {"Clubzone", "Youth", "Training", "Scout"};

Drawing drawManagerLevel(int level);
Drawing drawFacility(std::string_view facility, int level);
std::string facilityFile(std::string_view facility, int level); // the folders hold two levels each

} // namespace pictures
