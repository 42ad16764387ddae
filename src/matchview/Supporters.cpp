#include "matchview/Supporters.h"

#include <array>
#include <random>

namespace matchview {

namespace {

float draw(std::mt19937& dice) {
    return static_cast<float>(dice() % 10000) / 10000;
}

void addQuad(Mesh& mesh, const std::array<Vertex, 4>& corners) {
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    mesh.vertices.insert(mesh.vertices.end(), corners.begin(), corners.end());
    for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) mesh.indices.push_back(first + corner);
}

// Whether a patch of a flag has the second colour: stripes, halves, a cross, a border
bool isSecond(unsigned design, int column, int row, int columns, int rows) {
    switch (design % 4) {
    case 0:
        return row % 2;
    case 1:
        return column >= columns / 2;
    case 2:
        return column == 2 || row == rows / 2;
    default:
        return column == 0 || row == 0 || column == columns - 1 || row == rows - 1;
    }
}

void addFlag(Mesh& mesh, Vec3 hands, Vec3 first, Vec3 second, std::mt19937& dice) {
    constexpr int Columns = 7, Rows = 3;
    constexpr float Pole = 2.7f;
    const float wide = 1.5f + 0.9f * draw(dice), high = wide * 0.62f, phase = draw(dice);
    const unsigned design = dice();
    const auto quad = [&](float left, float right, float low, float top, Vec3 colour) {
        std::array<Vertex, 4> corners;
        const std::pair<float, float> places[] = {{left, low}, {right, low}, {right, top}, {left, top}};
        for (std::size_t i = 0; i < 4; ++i)
            corners[i] = {
                hands, {places[i].first, places[i].second, phase}, {colour.x, colour.y, colour.z, 1}};
        addQuad(mesh, corners);
    };
    quad(-0.025f, 0.025f, -0.3f, Pole, Vec3{0.62f, 0.60f, 0.56f} * (second.x + second.y + second.z) * 0.4f);
    for (int column = 0; column < Columns; ++column)
        for (int row = 0; row < Rows; ++row) {
            const float left = wide * static_cast<float>(column) / Columns,
                        low = Pole - high + high * static_cast<float>(row) / Rows;
            quad(left, left + wide / Columns, low, low + high / Rows,
                 isSecond(design, column, row, Columns, Rows) ? second : first);
        }
}

} // namespace

float Supporters::keenness(Vec3 place) {
    const float behindGoal = smoothStep(HalfLength - 6, HalfLength + 8, std::abs(place.x));
    return mix(0.55f, 0.88f, behindGoal) - 0.10f * smoothStep(8, 22, place.y);
}

Mesh Supporters::flags(Colour first, Colour second, const Light& light) const {
    constexpr std::size_t Seats = 420, Most = 44; // one flag for so many
    constexpr float Apart = 5;                    // metres
    Mesh mesh;
    std::vector<Vec3> waved;
    std::mt19937 dice(23);
    const std::size_t wanted = std::min(cards() / Seats, Most);
    const auto shown = [&](Colour colour, Vec3 place) {
        const Vec3 linear{colour.red * colour.red, colour.green * colour.green, colour.blue * colour.blue};
        return tone(times(linear, light.on(direction({0, 0.5f, 0.8f}), light.shadows ? 0.6f : 1.0f))
                    * light.reaches(place));
    };
    for (std::size_t tries = 0; tries < wanted * 40 && waved.size() < wanted; ++tries) {
        const Vec3 place = feet(dice() % cards());
        const float taste = draw(dice);
        if (taste > keenness(place) * 1.6f - 0.75f || place.y > 17) continue;
        if (std::ranges::any_of(waved, [&](Vec3 other) { return length(other - place) < Apart; })) continue;
        waved.push_back(place);
        addFlag(mesh, place + Vec3{0, 1.15f, 0}, shown(first, place), shown(second, place), dice);
    }
    return mesh;
}

Mesh Supporters::telephones() const {
    constexpr std::size_t Seats = 46, Most = 420;
    Mesh mesh;
    std::mt19937 dice(29);
    for (std::size_t i = 0, count = std::min(cards() / Seats, Most); i < count; ++i) {
        const Vec3 at = feet(dice() % cards()) + Vec3{0, 1.25f, 0};
        const float size = 0.7f + 0.6f * draw(dice), kind = draw(dice), phase = draw(dice), pace = draw(dice);
        std::array<Vertex, 4> corners;
        const std::pair<float, float> places[] = {{-1.0f, -1.0f}, {1.0f, -1.0f}, {1.0f, 1.0f}, {-1.0f, 1.0f}};
        for (std::size_t k = 0; k < 4; ++k)
            corners[k] = {at, {0, 1, 0}, {size, kind, phase, pace}, places[k].first, places[k].second};
        addQuad(mesh, corners);
    }
    return mesh;
}

} // namespace matchview
