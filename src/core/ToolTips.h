// The short explanations of the screens, each opened by a button of its own.
#pragma once

namespace Constants {
constexpr int TOOLTIP_CHEMISTRY = 1;
constexpr int TOOLTIP_CREDITS = 2;
constexpr int TOOLTIP_CASH = 3;
constexpr int TOOLTIP_VIP = 4;
constexpr int TOOLTIP_TRAIT = 5;
constexpr int TOOLTIP_BOOSTS = 6;
constexpr int TOOLTIP_TRAINING_PLAYER = 7;
constexpr int TOOLTIP_TRAINING_FACILITY = 8;
constexpr int TOOLTIP_SCOUTING_FACILITY = 9;
constexpr int TOOLTIP_CLUBZONE_FACILITY = 10;
constexpr int TOOLTIP_STADIUM = 11;
constexpr int TOOLTIP_YOUTH_FACILITY = 12;
constexpr int TOOLTIP_YOUTH_DEVELOPMENT = 13;
constexpr int TOOLTIP_TRAINING_FITNESS = 14;
constexpr int TOOLTIP_INFORM = 15;
constexpr int TOOLTIP_CHALLENGEMODE = 16;
} // namespace Constants
