#include "engine/ball/v3d.h"

#include "engine/Angles.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

struct Rotation {
    float cosine;
    float sine;
    explicit Rotation(float angle)
        : cosine(static_cast<float>(std::cos(static_cast<double>(angle)))),
          sine(static_cast<float>(std::sin(static_cast<double>(angle)))) {}
};

float wholeTurn(float angle) {
    return angle < 0 ? angle + FULL_TURN : angle;
}

} // namespace

std::string v3d::ToString() const {
    return fmt::format("{:.1f}, {:.1f}, {:.1f}", x, y, z);
}

v3d v3d::normalize(const v3d& v) {
    float length = v.length();
    return length > 0 ? v3d{v.x / length, v.y / length, v.z / length} : v3d{};
}

v3d v3d::rotateXY(const v3d& v, float angle) {
    Rotation turn(angle);
    return {v.x * turn.cosine - v.y * turn.sine, v.y * turn.cosine + v.x * turn.sine, v.z};
}

v3d v3d::rotateXZ(const v3d& v, float angle) {
    Rotation turn(angle);
    return {v.x * turn.cosine - v.z * turn.sine, v.y, v.z * turn.cosine + v.x * turn.sine};
}

v3d v3d::rotateZ(const v3d& v, float elevation) {
    Rotation turn(elevation);
    float length = v.length();
    return rotateXY({length * turn.cosine, 0, length * turn.sine}, directionXY(v));
}

float v3d::directionXY(const v3d& v) {
    return wholeTurn(std::atan2(v.y, v.x));
}

float v3d::angleTo(const v3d& a, const v3d& b) {
    return std::acos(std::clamp(dot(a, b) / (a.length() * b.length()), -1.0f, 1.0f));
}

float v3d::CompareDirection(const v3d& common, const v3d& p, const v3d& q) {
    return 1 - angleTo(p - common, q - common) / PI;
}

v3d v3d::bounce(const v3d& v, const v3d& normal) {
    v3d unit = normalize(normal);
    return v - unit * (2 * dot(v, unit));
}

v3d v3d::projectionOf(const v3d& direction, const v3d& v) {
    v3d unit = normalize(direction);
    return unit * dot(unit, v);
}

v3d v3d::distanceFrom(const v3d& centre, float radius, const v3d& start) {
    return centre + normalize(start - centre) * radius;
}

v3d v3d::nearestPoint(const v3d& a, const v3d& b, const v3d& p) {
    v3d line = b - a;
    float squared = line.lengthSquared();
    if (squared <= 0.00001f) return a;
    float t = (line.x * (p.x - a.x) + line.y * (p.y - a.y)) / squared;
    return a + line * std::clamp(t, 0.0f, 1.0f);
}

float v3d::sqDistPointLineSeg(const v3d& a, const v3d& b, const v3d& p) {
    v3d line = b - a;
    v3d toStart = a - p;
    if (dot(line, toStart) > 0) return toStart.lengthSquared();
    if (dot(line, p - b) > 0) return distSquared(p, b);
    return (toStart - projectionOf(line, toStart)).lengthSquared();
}

cMinPath v3d::minPathToLine(const v3d& point, const v3d& start, const v3d& end, bool noEndCheck) {
    v3d line = end - start;
    v3d along = projectionOf(line, point - start);
    bool beforeStart = along.x * line.x < 0 || along.y * line.y < 0 || along.z * line.z < 0;
    bool beyondEnd = !beforeStart && along.length() > line.length();

    cMinPath path{!beforeStart && !beyondEnd, start + along, {}, along};
    if (!path.success && !noEndCheck) {
        path.success = true;
        path.intType = beforeStart ? cMinPath::START : cMinPath::END;
        path.vIntercept = beforeStart ? start : end;
        path.vStartToIntercept = beforeStart ? v3d{} : line;
    }
    path.vPointToIntercept = path.vIntercept - point;
    path.dPointToIntercept = path.vPointToIntercept.length();
    path.dStartToIntercept = path.vStartToIntercept.length();
    return path;
}
