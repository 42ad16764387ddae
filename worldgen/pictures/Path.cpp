/*
 * Keeps an outline as a list of steps, each a letter with its points, and does the geometry on
 * them. Text or a list of corners becomes steps, placed() moves them, and text() writes them out
 * again. For cutting, corners() first turns the curves into short lines, because cut() works on
 * plain points; its result can become a Path again. Circles are turned into four curves as they
 * are read, so the other methods don't have to know them. The y axis points down, as in SVG, which
 * decides what counts as clockwise and as left.
 */
#include "Path.h"

#include <cctype>
#include <charconv>
#include <cmath>
#include <cstddef>
#include <fmt/format.h>
#include <numbers>
#include <stdexcept>

namespace pictures {
namespace {

constexpr double CIRCLE = 0.5523; // how far the handles of a quarter circle reach, in radii
constexpr int CURVE_LINES = 14;

int pointsOf(char letter) {
    return letter == 'Z' ? 0 : letter == 'C' ? 3 : letter == 'Q' ? 2 : 1;
}

// Blanks and commas are skipped here because from_chars doesn't do it. `at` is moved past the
// number, so that calls can follow one another.
double readNumber(std::string_view text, std::size_t& at) {
    while (at < text.size() && (text[at] == ' ' || text[at] == ',')) ++at;
    double number = 0;
    const auto end = std::from_chars(text.data() + at, text.data() + text.size(), number).ptr;
    at = end - text.data();
    return number;
}

Point readPoint(std::string_view text, std::size_t& at) {
    const double x = readNumber(text, at);
    const double y = readNumber(text, at);
    return {x, y};
}

// One decimal is finer than any screen shows.
void append(std::string& text, double number) {
    // Rounding to whole tenths first lets the carry through, so 2.96 becomes 30 tenths and "3".
    // The sign is written apart, since -0.5 has a whole part of 0 and would lose it; -0.04 rounds
    // to plain "0".
    const long tenths = std::lround(number * 10);
    if (tenths < 0) text += '-';
    text += fmt::format("{}", std::labs(tenths) / 10);
    if (tenths % 10) text += fmt::format(".{}", std::labs(tenths) % 10);
}

Point between(Point from, Point to, double part) {
    return {from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part};
}

} // namespace

// A letter holds until the next one, so "L1 2 3 4" makes two steps. After Z, numbers have nothing
// to belong to, and that throws.
Path::Path(std::string_view text) {
    char letter = 'M';
    for (std::size_t at = 0; at < text.size();) {
        if (text[at] == ' ') {
            ++at;
            continue;
        }
        if (std::isupper(static_cast<unsigned char>(text[at]))) {
            letter = text[at++];
        } else if (letter == 'Z') {
            throw std::invalid_argument(fmt::format("A path goes on after its end: {}", text));
        }
        if (letter == 'O') {
            // The centre is read in a statement of its own: both calls move `at`, and the order in
            // which arguments are worked out isn't fixed.
            const Point centre = readPoint(text, at);
            addCircle(centre, readNumber(text, at));
            continue;
        }
        Step step{letter, {}};
        for (int i = 0; i < pointsOf(letter); ++i) step.points.push_back(readPoint(text, at));
        steps.push_back(std::move(step));
    }
}

Path::Path(const std::vector<Point>& corners) {
    for (const Point& corner : corners) steps.push_back({steps.empty() ? 'M' : 'L', {corner}});
    // An empty list stays an empty path, without a lone Z.
    if (!steps.empty()) steps.push_back({'Z', {}});
}

// Starts at the right and goes clockwise by way of the bottom, a quarter at a time. A radius of 10
// puts the handles 5.523 from the ends of each quarter.
void Path::addCircle(Point centre, double radius) {
    const double handle = radius * CIRCLE;
    const auto at = [&](double x, double y) { return Point{centre.x + x, centre.y + y}; };
    steps.push_back({'M', {at(radius, 0)}});
    steps.push_back({'C', {at(radius, handle), at(handle, radius), at(0, radius)}});
    steps.push_back({'C', {at(-handle, radius), at(-radius, handle), at(-radius, 0)}});
    steps.push_back({'C', {at(-radius, -handle), at(-handle, -radius), at(0, -radius)}});
    steps.push_back({'C', {at(handle, -radius), at(radius, -handle), at(radius, 0)}});
    steps.push_back({'Z', {}});
}

Path Path::placed(const Placement& place) const {
    const double turn = place.degrees * std::numbers::pi / 180;
    const double cosine = std::cos(turn) * place.scale;
    const double sine = std::sin(turn) * place.scale;
    Path moved = *this;
    for (Step& step : moved.steps) {
        for (Point& point : step.points) {
            const double x = place.mirrored ? -point.x : point.x;
            // With y pointing down, 90 degrees takes (1, 0) to (0, 1), a clockwise turn. The shift
            // is added last, so it is neither scaled nor turned.
            point = {place.x + x * cosine - point.y * sine, place.y + x * sine + point.y * cosine};
        }
    }
    return moved;
}

Path& Path::operator+=(const Path& other) {
    steps.insert(steps.end(), other.steps.begin(), other.steps.end());
    return *this;
}

std::vector<Point> Path::corners() const {
    std::vector<Point> outline;
    for (const Step& step : steps) {
        // Whatever follows the first Z, such as a hole or a second circle, is left out.
        if (step.letter == 'Z') break;
        const std::vector<Point>& p = step.points;
        if (step.letter == 'M' || step.letter == 'L') {
            outline.push_back(p[0]);
            continue;
        }
        // A curve starts where the step before it ended, so a path has to open with M. That point
        // is already in the outline and isn't added again.
        const Point start = outline.back();
        for (int i = 1; i <= CURVE_LINES; ++i) {
            const double part = static_cast<double>(i) / CURVE_LINES;
            // Blending the blends gives a point on a Q curve. From (0, 0) by (10, 0) to (10, 10),
            // the middle is between (5, 0) and (10, 5): (7.5, 2.5). A C curve blends two such
            // points once more.
            const Point first = between(between(start, p[0], part), between(p[0], p[1], part), part);
            if (step.letter == 'Q') {
                outline.push_back(first);
            } else {
                const Point second = between(between(p[0], p[1], part), between(p[1], p[2], part), part);
                outline.push_back(between(first, second, part));
            }
        }
    }
    return outline;
}

std::string Path::text() const {
    std::string text;
    for (const Step& step : steps) {
        text += step.letter;
        for (std::size_t i = 0; i < step.points.size(); ++i) {
            if (i > 0) text += ' ';
            append(text, step.points[i].x);
            text += ' ';
            append(text, step.points[i].y);
        }
    }
    return text;
}

std::vector<Point> cut(const std::vector<Point>& outline, Point from, Point to) {
    // Positive on the left of the walker, negative on the right, 0 on the line. On the page, a
    // line going down keeps what is right of it, and one going up keeps what is left.
    const auto side = [&](Point p) {
        return (to.x - from.x) * (from.y - p.y) - (to.y - from.y) * (from.x - p.x);
    };
    std::vector<Point> kept;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const Point here = outline[i];
        const Point next = outline[(i + 1) % outline.size()];
        const double sideHere = side(here);
        const double sideNext = side(next);
        if (sideHere >= 0) kept.push_back(here);
        // Both tests are strict, so a corner right on the line is kept once and doesn't bring a
        // crossing with it.
        if ((sideHere > 0 && sideNext < 0) || (sideHere < 0 && sideNext > 0)) {
            // The two values are in proportion to the distances from the line: with 30 here and
            // -10 next, the crossing lies 30 / 40 = 0.75 of the way.
            kept.push_back(between(here, next, sideHere / (sideHere - sideNext)));
        }
    }
    return kept;
}

Point onCircle(Point centre, double radius, double degrees) {
    const double turn = degrees * std::numbers::pi / 180;
    return {centre.x + radius * std::cos(turn), centre.y + radius * std::sin(turn)};
}

Path regular(Point centre, double radius, int corners) {
    std::vector<Point> outline;
    // 360.0 keeps the division from dropping fractions, which matters for seven corners.
    for (int i = 0; i < corners; ++i) outline.push_back(onCircle(centre, radius, 360.0 * i / corners - 90));
    return outline;
}

} // namespace pictures
