// What the build models and the scene shows: a stand, a house, a goal. Each part has a material of its own.
#pragma once

#include "matchview/Mesh.h"

#include <array>

namespace matchview {

// What a vertex takes its colour from. It stands in the alpha of the vertex's colour as a whole number; the
// rest of the colour is then a factor.
enum class Tint {
    Own,
    Seat,   // the club's seats
    Club,   // the club's first colour
    Window, // dark by day; by night those are lit whose red is above 0.45, as brightly as their green
    Lamp,   // shines whenever the floodlights are on
    Glass,
    Leaf, // green in summer
};

struct Model {
    enum Part {
        Body,
        Seats,
        Walls,
        Roof,
        Ribbons, // boards on the front of a tier: u in metres along them; banners: u by design, v from 2 to 3
        Crowd,   // a vertex's normal is (corner x, corner y, rank)
        Halos,   // lamps that glow: a vertex's u and v are its corner
        Works,   // shown instead of seats, roof and crowd while the piece is being built
        Shades,  // what keeps the sun away: never drawn
        NumParts
    };
    std::array<Mesh, NumParts> parts;

    bool isEmpty() const { return parts[Seats].empty(); } // nothing to dress
    void add(const Model& other);
    void add(const Model& other, float turn, Vec3 place); // turned about its origin, by degrees

    void save(const std::filesystem::path& file) const;
    static Model load(const std::filesystem::path& file); // throws when it is missing or damaged
};

} // namespace matchview
