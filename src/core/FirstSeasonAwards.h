// The fifty best players of the year before the first season, the best first, by their ids in the world's
// data.
#pragma once

#include <array>

namespace Constants {
inline constexpr std::array CONST_FIRST_SEASON_ZAVA50 = {
    2772,  53468, 85260, 1131,  32924, 55579, 56394, 52690, 3513,  68359, 59194, 47215, 41018,
    70860, 88385, 65977, 35895, 1110,  61438, 87683, 82275, 19587, 43493, 45279, 68182, 38457,
    46218, 35346, 34893, 34634, 90936, 41780, 4165,  49590, 81586, 68341, 58838, 59016, 6378,
    29182, 44009, 2370,  52519, 16087, 39419, 56786, 35330, 73924, 13340, 41105};
}
