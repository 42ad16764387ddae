// What the window films through, and what lies where in its picture.
#pragma once

#include "matchview/Vector.h"

namespace matchview {

// The place on the screen that a scene fills, in reference pixels. The window tells it before every frame.
struct ViewSize {
    float width = 1920, height = 1080;
    float shape() const { return width / height; }
    bool operator==(const ViewSize&) const = default;
};

struct ShownCamera {
    Vec3 position;
    Angles angles;
    float fieldOfView = 22; // vertical, degrees
    ViewSize view;
    bool operator==(const ShownCamera&) const = default;

    // In a view that is narrower than the one it was set up for, it shows as much from side to side, and more
    // above and below.
    ShownCamera in(ViewSize now, ViewSize setUpFor = {}) const;

    // Where a place appears: 0 to 1 from the left and from below
    struct Point {
        float x, y;
    };
    Point pointOf(Vec3 place) const;
    Vec3 wayTo(Point point) const;               // from the camera, a metre ahead
    bool sees(Vec3 place, float room = 0) const; // with so many metres round it
    float pixel(Vec3 place) const;               // metres that one is high there

  private:
    struct Frame {
        Vec3 ahead, right, up;
        float wide, high; // half of the picture, a metre ahead
    };
    Frame frame() const;
};

} // namespace matchview
