// The lines of the pitch and the frame of a goal, in metres from the centre spot and from the middle of the
// goal
#pragma once

inline constexpr float GOAL_LINE = 52;
inline constexpr float TOUCHLINE = 39;
inline constexpr float POST = 3.66f;
inline constexpr float BAR = 2.44f;
