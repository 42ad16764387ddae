// Lines and marks that explain a match, over its picture. They are given in metres on the pitch and appear
// wherever the picture is seen from.
#pragma once

#include "core/Colour.h"
#include "ui/Element.h"

#include <functional>
#include <optional>
#include <span>
#include <string>
#include <vector>

struct v2d;

class PitchDrawing {
  public:
    struct Spot {
        float x = 0, y = 0, height = 0;
    };
    // Where a spot appears, 0 to 1 from the left and from above; nothing when it lies behind the viewer
    using Projection = std::function<std::optional<ui::Point>(const Spot&)>;

    explicit PitchDrawing(Projection projection) : project(std::move(projection)) {}

    void Line(std::span<const Spot> spots, const Colour& colour, double width = 3);
    void Line(const Spot& from, const Spot& to, const Colour& colour, double width = 3);
    void Arc(const Spot& from, const Spot& to, const Colour& colour, double width = 3); // through the air
    void Circle(const Spot& centre, float radius, const Colour& colour, double width = 3);
    void Arrow(const Spot& from, const Spot& to, const Colour& colour, double width = 3);
    // A strip of triangles, metres from the centre; `direction` is the sign of the attacked end
    void Zone(const Spot& centre, std::span<const v2d> corners, int direction, const Colour& colour);
    void Mark(const Spot& at, const std::string& text, const Colour& colour);

    void Show(ui::Element& drawing) const; // its "Lines" and "Marks"

  private:
    struct Stroke {
        std::vector<double> points; // x and y in turn
        Colour colour;
        double width;
    };
    struct Label {
        ui::Point at;
        std::string text;
        Colour colour;
    };
    Projection project;
    std::vector<Stroke> strokes;
    std::vector<Label> labels;
};
