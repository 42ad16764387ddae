#include "engine/people/PathBoxes.h"

#include <array>
#include <cmath>

namespace {

constexpr float TOUCH = 1e-4f;      // what only touches doesn't overlap
constexpr float CORNER_ROOM = 0.3f; // so far outside of a corner people turn
constexpr float OUTSIDE = 0.05f;    // so far from a face who is put out of a box

v2d centreOf(const AABB& box) {
    return {(box.max.x + box.min.x) / 2, (box.max.y + box.min.y) / 2};
}

v2d halfSizeOf(const AABB& box) {
    return {(box.max.x - box.min.x) / 2, (box.max.y - box.min.y) / 2};
}

// The chosen face of one axis, or the nearer one
float faceOf(float p, float max, float min, int side) {
    bool nearMax = side == -1 ? std::abs(p - max) < std::abs(p - min) : side == 0;
    return nearMax ? max : min;
}

} // namespace

bool pointInsideAABB(const v3d& point, const AABB& box) {
    return point.x > box.min.x && point.x < box.max.x && point.y > box.min.y && point.y < box.max.y;
}

bool lineSegVAABB(const v3d& p1, const v3d& p2, const AABB& box) {
    const v3d half = (p2 - p1) * 0.5f;
    const v2d size = halfSizeOf(box);
    const v2d centre = centreOf(box);
    const v2d apart{p1.x + half.x - centre.x, p1.y + half.y - centre.y};
    const v2d reach{std::abs(half.x), std::abs(half.y)};
    if (std::abs(apart.x) > size.x + reach.x - TOUCH || std::abs(apart.y) > size.y + reach.y - TOUCH)
        return false;
    return std::abs(half.x * apart.y - half.y * apart.x) <= size.x * reach.y + size.y * reach.x + TOUCH;
}

float getAABBSide(const v3d& p0, const v3d& p1, const AABB& box) {
    const v2d centre = centreOf(box);
    float cross = (centre.x - p0.x) * (p1.y - p0.y) - (centre.y - p0.y) * (p1.x - p0.x);
    return static_cast<float>((cross > 0) - (cross < 0));
}

float getAABBAngle(v2d from, v2d to) {
    if (from.length() <= 1e-6f || to.length() <= 1e-6f) return 0;
    return std::atan2(from.x * to.y - from.y * to.x, from.x * to.x + from.y * to.y);
}

v2d getAABBEdge(const v3d& p0, const v3d& p1, const AABB& box, float sign) {
    struct Corner {
        v2d place;
        v2d out;
    };
    const std::array<Corner, 4> corners{{{{box.max.x, box.max.y}, {CORNER_ROOM, CORNER_ROOM}},
                                         {{box.max.x, box.min.y}, {CORNER_ROOM, -CORNER_ROOM}},
                                         {{box.min.x, box.min.y}, {-CORNER_ROOM, -CORNER_ROOM}},
                                         {{box.min.x, box.max.y}, {-CORNER_ROOM, CORNER_ROOM}}}};
    const v2d way{p1.x - p0.x, p1.y - p0.y};
    const Corner* widest = nullptr;
    float widestAngle = 0;
    for (const Corner& corner : corners) {
        float angle = getAABBAngle(way, {corner.place.x - p0.x, corner.place.y - p0.y}) * sign;
        if (widest && angle <= widestAngle) continue;
        widest = &corner;
        widestAngle = angle;
    }
    return widest->place + widest->out;
}

v3d projectPointOutOfAABB(const v3d& p, const AABB& box, int sideX, int sideY) {
    if (!pointInsideAABB(p, box)) return p;
    const float faceX = faceOf(p.x, box.max.x, box.min.x, sideX);
    const float faceY = faceOf(p.y, box.max.y, box.min.y, sideY);
    if (std::abs(p.x - faceX) < std::abs(p.y - faceY)) {
        return {faceX + (faceX == box.max.x ? OUTSIDE : -OUTSIDE), p.y, 0};
    }
    return {p.x, faceY + (faceY == box.max.y ? OUTSIDE : -OUTSIDE), 0};
}
