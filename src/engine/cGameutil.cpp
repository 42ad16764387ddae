#include "engine/cGameutil.h"

namespace {

template <class Place>
float onCurve(float t, std::span<const float> curve, Place placeOf) {
    std::size_t i = 0;
    while (i + 4 < curve.size() && placeOf(curve[i + 2]) < t) i += 2;
    float from = placeOf(curve[i]);
    float to = placeOf(curve[i + 2]);
    return curve[i + 1] + (curve[i + 3] - curve[i + 1]) * (t - from) / (to - from);
}

} // namespace

namespace cGameutil {

float scoreFromArray(float t, std::span<const float> curve) {
    return onCurve(t, curve, [](float x) { return x; });
}

float scoreFromArraySqrd(float t, std::span<const float> curve) {
    return onCurve(t, curve, [](float x) { return x * x; });
}

float GetScoreBetweenLimits(float value, float median, float behind, float ahead) {
    if (value > ahead) return 1;
    if (value <= behind && median == behind) return 0;
    if (value < behind) return -1;
    if (value > median) return 1 - (ahead - value) / (ahead - median);
    if (value < median) return -(median - value) / (median - behind);
    return 0;
}

float AreaOfTriangle(v2d a, v2d b, v2d c) {
    return std::abs(((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) * 0.5f);
}

float pointLinesegDistance(const v3d& p, const v3d& p0, const v3d& p1, float& t) {
    float squared = v3d::distSquaredXY(p0, p1);
    if (squared == 0) return v3d::dist(p, p0);
    t = std::clamp(v3d::dot(p - p0, p1 - p0) / squared, 0.0f, 1.0f);
    return v3d::dist(p, v3d::Lerp(p0, p1, t));
}

} // namespace cGameutil
