// A stand is a section, drawn once across its rows and led along its front: straight beside the pitch, or
// round a corner flag. Depth runs outward from the front, height up from the grass.
#pragma once

#include "Builder.h"

namespace place {

struct Point {
    float depth = 0;
    float height = 0;
};

// The line that the first row follows. `along` runs from 0 to 1, clockwise as seen from above.
class Front {
  public:
    static Front straight(float length) { return Front(length, 0); }
    static Front round(float radius) { return Front(0, radius); }

    Vec3 at(float along, Point point) const;
    float length(float depth) const { return radius > 0 ? (radius + depth) * 1.5707963f : straightLength; }
    bool isRound() const { return radius > 0; }
    int blocks() const {
        return isRound() ? 3 : static_cast<int>(std::round(straightLength / 13));
    } // of seats

  private:
    Front(float length, float radius) : straightLength(length), radius(radius) {}
    float straightLength;
    float radius;
};

class Section {
  public:
    explicit Section(const Front& front) : front(front) {}

    // A surface between two points; it faces up or towards the pitch when the way leads outward or up.
    void face(Model::Part part, Point from, Point to, const Paint& paint, float fromAlong = 0,
              float toAlong = 1, Area area = {});
    // Only keeps light away
    void shade(Point from, Point to) { lines.push_back({from, to}); }
    // Models all faces, each lit by the sky that the others leave to it.
    void build(Model& model) const;
    // Walls at both ends, under the highest points: down to the grass, or only so deep
    void caps(Model& model, const std::vector<Point>& outline, const Paint& paint, float deep = 0) const;

  private:
    struct Line {
        Point from, to;
    };
    struct Face {
        Model::Part part;
        Line line;
        Paint paint;
        float fromAlong, toAlong;
        Area area;
    };
    float openness(Point at, Point normal) const;

    const Front& front;
    std::vector<Line> lines;
    std::vector<Face> faces;
};

} // namespace place
