// A cut-scene as a handful of facts: who goes where when, what he does there, and where the cameras stand.
#pragma once

#include "matchview/Vector.h"

#include <string_view>
#include <vector>

namespace matchview {

// A way of somebody, point by point. He looks where he goes, and at the end where he is told to.
struct Walk {
    std::vector<Vec3> points;
    float begins = 0; // seconds
    float speed = 1.5f;
    float facing = 0; // degrees, at the end
};

struct Role {
    int row = 0; // of the cast
    Walk walk;
    std::string_view does{}; // a motion, once he has arrived
    float waits = 0;         // seconds after his arrival
    bool holdsBall = false;
    bool liftsTrophy = false;
};

struct Shot {
    float begins = 0;
    Vec3 from, to;         // the camera glides
    Vec3 lookFrom, lookTo; // and turns
    float fieldOfView = 28;
};

struct SceneScript {
    float length = 8;
    std::vector<Role> roles;
    std::vector<Shot> shots; // by time
    float wipeBefore = 1; // seconds before the end when the curtain starts, which it covers then; 0 for none
    bool isEntrance = false; // of the sides, from the tunnel
};

} // namespace matchview
