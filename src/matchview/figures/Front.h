// Where a body's front is while it moves. The match turns everybody to the ball who isn't fast, and to his
// target who passes, at once; a body needs its time, and runs where it goes: sideways only at a slow pace,
// and backwards no faster than short steps allow.
#pragma once

#include "matchview/figures/FigureState.h"

#include <optional>

namespace matchview {

class Front {
  public:
    enum Freedom {
        Free,  // nothing but his way counts
        Busy,  // he needs to face just there
        Lying, // he can't turn at all
    };

    void forget() { front.reset(); } // after a jump in time
    FigureState turn(const FigureState& asked, Freedom freedom, float seconds);

  private:
    std::optional<float> front; // degrees; none after a jump in time
    float spin = 0;             // degrees a second
    Vec3 going;                 // what his legs run, m/s in the scene: a moment behind the match
    bool backsOff = false;      // he moves backwards
    float aside = 0;            // where his front is, seen from his way, degrees

    FigureState bear(FigureState state);
    float sizeOfAside(const FigureState& state, float pace, float wanted);
};

} // namespace matchview
