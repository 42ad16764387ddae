// Curves and small geometry by which players and sides judge what they see.
#pragma once

#include "engine/ball/v3d.h"

#include <algorithm>
#include <cmath>
#include <span>

namespace cGameutil {

inline float safeSqrt(float num) { // 0 for a negative one
    return std::sqrt(num > 0 ? num : 0);
}

// 0 at the range's start, 1 at its end, held within; the start may be the larger one
constexpr float limitRange(float val, float rangeFrom, float rangeTo) {
    float held = std::clamp(val, std::min(rangeFrom, rangeTo), std::max(rangeFrom, rangeTo));
    return (held - rangeFrom) / (rangeTo - rangeFrom);
}
constexpr float limitRange(float val, float rangeFrom, float rangeTo, float outputFrom, float outputTo) {
    return (outputTo - outputFrom) * limitRange(val, rangeFrom, rangeTo) + outputFrom;
}

// A curve of straight pieces x0, y0, x1, y1, ...; the first and the last piece go on outside of it
float scoreFromArray(float t, std::span<const float> curve);
inline float scoreFromArray(float t, std::initializer_list<float> curve) {
    return scoreFromArray(t, std::span(curve.begin(), curve.size()));
}
// The same for a squared distance
float scoreFromArraySqrd(float t, std::span<const float> curve);
inline float scoreFromArraySqrd(float t, std::initializer_list<float> curve) {
    return scoreFromArraySqrd(t, std::span(curve.begin(), curve.size()));
}

// -1 at `behind`, 0 at the median, 1 at `ahead`, held at the ends
float GetScoreBetweenLimits(float value, float median, float behind, float ahead);

// Of the ground between three points, in square metres
float AreaOfTriangle(v2d a, v2d b, v2d c);

// From p to the segment; t tells where on it the nearest point of the ground lies, and keeps its value when
// the segment has no length
float pointLinesegDistance(const v3d& p, const v3d& p0, const v3d& p1, float& t);

} // namespace cGameutil
