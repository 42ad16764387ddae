// What a stretch of the ball's flight runs into: the nets of a goal, the walls round the pitch.
#pragma once

#include "engine/ball/p3d.h"

struct FlightContact {
    float share = 1; // of the stretch; 1: it meets nothing
    v3d point;
    v3d normal;
    float loss = 0; // of the speed along the normal; above 1 the ball comes back

    bool happens() const { return share < 1; }
    v3d velocityAfter(const v3d& vel) const { return vel - normal * (loss * v3d::dot(normal, vel)); }
};

// The stretch starts like the section, lasts so long and ends at `end`
FlightContact meetNetFromInside(const cCurveSection& start, float duration, const v3d& end);
FlightContact meetNetFromOutside(const cCurveSection& start, float duration, const v3d& end);
FlightContact meetWall(const cCurveSection& start, const v3d& end);
