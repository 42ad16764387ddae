// A net that gives where it stops the ball, and swings back.
#pragma once

#include "matchview/Vector.h"

namespace matchview {

class GoalNet {
  public:
    void update(Vec3 ball, float seconds);

    Vec3 place() const { return hit; } // where it is pushed
    Vec3 push() const { return way * swing; }

  private:
    Vec3 before, velocity; // of the ball, over the grass
    Vec3 hit, way;
    float swing = 0; // metres
    float speed = 0;
};

} // namespace matchview
