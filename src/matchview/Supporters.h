// What the people in the stands bring along: flags on poles, and telephones that glow by night.
#pragma once

#include "core/Colour.h"
#include "matchview/Light.h"
#include "matchview/Mesh.h"

namespace matchview {

struct Supporters {
    const Mesh& crowd; // cards of four vertices, as StadiumModel seats them

    // Their shader waves them as high as the mood is: a vertex's normal is (metres from the pole, metres up
    // the pole, phase).
    Mesh flags(Colour first, Colour second, const Light& light) const;
    // As halos, whose colour is (size, flash or lamp, phase, length of the phase)
    Mesh telephones() const;

    // How many of those who sit there wear the club's colours: most behind the goals, fewer beside the pitch
    static float keenness(Vec3 place);

  private:
    std::size_t cards() const { return crowd.vertices.size() / 4; }
    Vec3 feet(std::size_t card) const { return crowd.vertices[card * 4].position; }
};

} // namespace matchview
