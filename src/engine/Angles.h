// Radians
#pragma once

inline constexpr float PI = 3.1415927f;
inline constexpr float FULL_TURN = 2 * PI;
