// What keeps the sun from the grass and the seats: the roofs and walls of a stadium.
#pragma once

#include "matchview/Mesh.h"

namespace matchview {

class Shade {
  public:
    Shade() = default;
    explicit Shade(const Mesh& walls); // their triangles

    bool blocks(Vec3 place, Vec3 sunDirection) const;
    // 0 in full shade, 1 in the sun; the sun is wide, so edges are soft.
    float sunAt(Vec3 place, Vec3 sunDirection) const;

  private:
    struct Triangle {
        Vec3 corner, one, other; // the two sides from the corner
    };
    std::vector<Triangle> triangles;
};

} // namespace matchview
