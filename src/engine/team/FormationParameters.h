// Distances by which a side's shape is tuned.
#pragma once

namespace FormationParameters {

// The line of defenders: for each instruction where it starts, and how it moves with the ball
constexpr float def_back_start_deep = 13;
constexpr float def_back_scale_deep = -15;
constexpr float def_back_start = 10;
constexpr float def_back_scale = -10;
constexpr float def_back_start_high = 4;
constexpr float def_back_scale_high = 0;
constexpr float def_back_pow = 1.2f;
constexpr float def_back_smooth_base = 2;
constexpr float def_back_smooth_relative = 3;
constexpr float def_back_smooth_base_push = 2;
constexpr float def_back_smooth_relative_push = 4;
constexpr float def_back_behind_dist = 2;
constexpr float def_back_behind_smooth = 0.1f;

// Who marks whom: the weights of the distances from where he starts, to his place, and of his run
constexpr float marking_dist_start = 0.3f;
constexpr float marking_dist_formation = 0.1f;
constexpr float marking_dist_run = 0.5f;
} // namespace FormationParameters
