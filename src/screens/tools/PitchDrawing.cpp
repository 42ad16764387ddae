#include "screens/tools/PitchDrawing.h"

#include "engine/ball/v3d.h"

#include <array>
#include <cmath>
#include <numbers>

namespace {

using Spot = PitchDrawing::Spot;

constexpr double Beyond = 1; // pictures beside the picture: what lies further out is cut

float distance(const Spot& from, const Spot& to) {
    return std::hypot(to.x - from.x, to.y - from.y);
}

} // namespace

void PitchDrawing::Line(std::span<const Spot> spots, const Colour& colour, double width) {
    Stroke stroke{{}, colour, width};
    const auto end = [&] {
        if (stroke.points.size() > 2) strokes.push_back(stroke);
        stroke.points.clear();
    };
    for (const Spot& spot : spots) {
        const std::optional<ui::Point> at = project(spot);
        const bool isNear =
            at && at->x > -Beyond && at->x < 1 + Beyond && at->y > -Beyond && at->y < 1 + Beyond;
        if (!isNear) {
            end();
            continue;
        }
        stroke.points.insert(stroke.points.end(), {at->x, at->y});
    }
    end();
}

void PitchDrawing::Line(const Spot& from, const Spot& to, const Colour& colour, double width) {
    Line(std::array{from, to}, colour, width);
}

void PitchDrawing::Arc(const Spot& from, const Spot& to, const Colour& colour, double width) {
    constexpr int Points = 11;
    constexpr float Lift = 0.11f; // of the way
    std::array<Spot, Points> spots;
    for (int i = 0; i < Points; ++i) {
        const float share = static_cast<float>(i) / (Points - 1);
        spots[i] = {std::lerp(from.x, to.x, share), std::lerp(from.y, to.y, share),
                    std::lerp(from.height, to.height, share)
                        + Lift * distance(from, to) * std::sin(std::numbers::pi_v<float> * share)};
    }
    Line(spots, colour, width);
}

void PitchDrawing::Circle(const Spot& centre, float radius, const Colour& colour, double width) {
    constexpr int Points = 32;
    if (radius <= 0) return;
    std::array<Spot, Points + 1> spots;
    for (int i = 0; i <= Points; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / Points;
        spots[i] = {centre.x + radius * std::cos(angle), centre.y + radius * std::sin(angle), centre.height};
    }
    Line(spots, colour, width);
}

void PitchDrawing::Arrow(const Spot& from, const Spot& to, const Colour& colour, double width) {
    constexpr float Head = 1.4f, Half = 0.6f; // metres
    const float length = distance(from, to);
    if (length < Head) return;
    const float x = (to.x - from.x) / length, y = (to.y - from.y) / length;
    const Spot neck{to.x - x * Head, to.y - y * Head, to.height};
    Line(from, to, colour, width);
    Line(std::array{Spot{neck.x - y * Half, neck.y + x * Half, to.height}, to,
                    Spot{neck.x + y * Half, neck.y - x * Half, to.height}},
         colour, width);
}

// Its outline: down one side of the strip and up the other
void PitchDrawing::Zone(const Spot& centre, std::span<const v2d> corners, int direction,
                        const Colour& colour) {
    if (corners.size() < 3) return;
    std::vector<Spot> outline;
    const auto add = [&](std::size_t corner) {
        const auto ahead = static_cast<float>(direction);
        outline.push_back({centre.x + corners[corner].x * ahead, centre.y + corners[corner].y * ahead, 0});
    };
    for (std::size_t i = 0; i < corners.size(); i += 2) add(i);
    const std::size_t lastOdd = corners.size() % 2 ? corners.size() - 2 : corners.size() - 1;
    for (std::size_t i = lastOdd; i < corners.size(); i -= 2) add(i); // wraps round below 1
    add(0);
    Line(outline, colour, 2);
}

void PitchDrawing::Mark(const Spot& at, const std::string& text, const Colour& colour) {
    if (const std::optional<ui::Point> place = project(at)) labels.push_back({*place, text, colour});
}

void PitchDrawing::Show(ui::Element& drawing) const {
    for (auto [row, stroke] : ui::rowsOf(drawing["Lines"], strokes))
        row.colour(stroke.colour).set("points", stroke.points).set("width", stroke.width);
    for (auto [row, label] : ui::rowsOf(drawing["Marks"], labels))
        row.text(label.text).colour(label.colour).set("x", label.at.x).set("y", label.at.y);
}
