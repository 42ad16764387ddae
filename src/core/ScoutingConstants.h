// What scouts are sent for, and what they think of a player.
#pragma once

namespace Constants {
// For whom they look
constexpr int CONST_SCOUT_FOR_STARTING_LINEUP = 0;
constexpr int CONST_SCOUT_FOR_SQUAD = 1;
constexpr int CONST_SCOUT_FOR_YOUTH_TEAM = 2;

// What they think of him; below 0 he does not suit the club
constexpr int CONST_SCOUT_TOO_GOOD_FOR_CLUB = -2;
constexpr int CONST_SCOUT_NOT_GOOD_ENOUGH = -1;
constexpr int CONST_SCOUT_REPORT_WORLD_CLASS = 1;
constexpr int CONST_SCOUT_REPORT_EXCELLENT = 2;
constexpr int CONST_SCOUT_REPORT_VERY_GOOD = 3;
constexpr int CONST_SCOUT_REPORT_GOOD = 4;
constexpr int CONST_SCOUT_REPORT_DECENT = 5;
constexpr int CONST_SCOUT_REPORT_NOT_GOOD_ENOUGH = 6;
} // namespace Constants
