#include "engine/pitch/cPitch.h"

#include "engine/meConst.h"
#include "engine/pitch/Lines.h"

#include <cmath>

namespace {

// How much of a way from `start` to `end` lies within the bound, which its end is beyond
float shareWithin(float start, float end, float bound) {
    if (std::abs(end) <= bound || end == start) return 1;
    return (std::copysign(bound, end) - start) / (end - start);
}

} // namespace

v3d clampToPitch(v3d pos, float delta) {
    pos.x = std::clamp(pos.x, delta - GOAL_LINE, GOAL_LINE - delta);
    pos.y = std::clamp(pos.y, delta - TOUCHLINE, TOUCHLINE - delta);
    return pos;
}

v3d clampInsideWalls(v3d pos, float delta) {
    constexpr float ENDS = GOAL_LINE + meConst::SIDE_WALL_X;
    pos.x = std::clamp(pos.x, delta - ENDS, ENDS - delta);
    pos.y = std::clamp(pos.y, delta - TOUCHLINE - meConst::SIDE_WALL_LARGE_Y,
                       TOUCHLINE + meConst::SIDE_WALL_Y - delta);
    return pos;
}

v3d clampVecToPitch(const v3d& start, const v3d& end, float delta) {
    float share = std::min(shareWithin(start.x, end.x, GOAL_LINE - delta),
                           shareWithin(start.y, end.y, TOUCHLINE - delta));
    return share == 1 ? end : v3d::Lerp(start, end, share);
}

v3d clampToPenaltyArea(v3d point, float delta, float goalDirection) {
    const float front = GOAL_LINE - cPitch::PENALTY_AREA_LENGTH + delta;
    const float side = cPitch::PENALTY_AREA_HALF_WIDTH - delta;
    point.x = goalDirection > 0 ? std::max(point.x, front) : std::min(point.x, -front);
    point.y = std::clamp(point.y, -side, side);
    return point;
}
