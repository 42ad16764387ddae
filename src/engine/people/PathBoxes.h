// Boxes on the ground, and the tests by which a way leads round them: the frames of the goals are such boxes.
#pragma once

#include "engine/ball/v3d.h"

#include <algorithm>

struct AABB {
    v2d max;
    v2d min;
};

// From any two opposite corners
constexpr AABB makeAABB(v2d a, v2d b) {
    return {{std::max(a.x, b.x), std::max(a.y, b.y)}, {std::min(a.x, b.x), std::min(a.y, b.y)}};
}

bool pointInsideAABB(const v3d& point, const AABB& box); // not on its edge
bool lineSegVAABB(const v3d& p1, const v3d& p2, const AABB& box);

// On which side of the way from p0 to p1 the box lies: -1 left, 1 right, 0 neither
float getAABBSide(const v3d& p0, const v3d& p1, const AABB& box);
float getAABBAngle(v2d from, v2d to); // signed

// The corner to head for when the box is passed on that side, a step outside of it
v2d getAABBEdge(const v3d& p0, const v3d& p1, const AABB& box, float sign);

// Just outside of the nearest face; a point that isn't inside stays. `sideX`, `sideY` may name the face: 0
// the maximum, 1 the minimum, -1 the nearer one.
v3d projectPointOutOfAABB(const v3d& p, const AABB& box, int sideX = -1, int sideY = -1);
