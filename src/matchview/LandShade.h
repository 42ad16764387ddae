// The land round a stadium as a picture from above: shadows by day, pools of light under the lamps by night.
// What lies on the ground is multiplied with it, twice as bright.
#pragma once

#include "matchview/Light.h"
#include "matchview/Mesh.h"
#include "matchview/Pixels.h"

namespace matchview {

struct LandShade {
    static constexpr float Size = 1024; // metres, about the centre spot
    static constexpr int Points = 2048;

    // `standing` throws the shadows; `lamps` are halos.
    static Pixels paint(const std::vector<const Mesh*>& standing, const std::vector<const Mesh*>& lamps,
                        const Light& light, const Pixels& noise);

    // Takes the triangles that lie on the ground out of a mesh; their u and v are then places of the picture.
    static Mesh takeGround(Mesh& mesh);
};

} // namespace matchview
