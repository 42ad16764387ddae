// A net that gives where the ball hits it, and swings back.
#pragma once

#include "matchview/Vector.h"

namespace matchview {

class GoalNet {
  public:
    enum Part { Nothing, SideOrRoof, Back };

    void update(Vec3 ball, float seconds);

    Vec3 place() const { return hit; } // where it is pushed
    Vec3 push() const { return way * swing; }

  private:
    Vec3 before, hit, way;
    float swing = 0; // metres
    float speed = 0;
    Part felt = Nothing; // by the ball since it has come: beside a post it grazes a side before the back
};

} // namespace matchview
