// Outlines: written as text, moved about, cut along straight lines, and written out for an SVG file.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace pictures {

struct Point {
    double x = 0;
    double y = 0;
};

// Where a shape goes: grown, turned clockwise about its origin, then shifted.
struct Placement {
    double x = 0;
    double y = 0;
    double scale = 1;
    double degrees = 0;
    bool mirrored = false; // left becomes right, before anything else
};

// An outline in the letters of SVG: M, L, Q, C and Z with absolute points. "O x y r" is a circle.
class Path {
  public:
    Path() = default;
    Path(std::string_view text);
    Path(const std::vector<Point>& corners); // closed

    Path placed(const Placement& place) const;
    Path& operator+=(const Path& other);
    std::vector<Point> corners() const; // the first closed outline, its curves as short lines
    std::string text() const;
    bool empty() const { return steps.empty(); }

  private:
    struct Step {
        char letter;
        std::vector<Point> points;
    };
    std::vector<Step> steps;
    void addCircle(Point centre, double radius);
};

// The part of an outline to the left of the line from `from` to `to`, as seen by someone walking along it.
std::vector<Point> cut(const std::vector<Point>& outline, Point from, Point to);

Point onCircle(Point centre, double radius, double degrees); // 0 is to the right, 90 below
Path regular(Point centre, double radius, int corners);      // with a corner on top

} // namespace pictures
