// Faces, boxes and tubes of coloured vertices.
#pragma once

#include "matchview/Model.h"

#include <random>

namespace place {

using namespace matchview;

struct Paint {
    Vec3 colour;
    Tint tint = Tint::Own;
};

struct Area { // of a texture
    float u0 = 0, v0 = 0, u1 = 1, v1 = 1;
};

class Builder {
  public:
    explicit Builder(Mesh& mesh) : mesh(mesh) {}

    float open = 1; // the share of the sky that the next faces see

    // Corners counter-clockwise as seen from the front; `area` runs from the first corner to the third.
    void quad(Vec3 a, Vec3 b, Vec3 c, Vec3 d, const Paint& paint, Area area = {});
    void triangle(Vec3 a, Vec3 b, Vec3 c, const Paint& paint);
    void box(Vec3 low, Vec3 high, const Paint& paint, bool withFloor = false);
    // Stands on the ground, turned about its middle; textures repeat each metre.
    void block(Vec3 middle, float width, float depth, float height, float turn, const Paint& walls,
               const Paint& top);
    // Gable roof over a block
    void gable(Vec3 middle, float width, float depth, float eaves, float ridge, float turn, const Paint& roof,
               const Paint& walls);
    void tube(Vec3 from, Vec3 to, float radius, const Paint& paint, int sides = 6);
    void cone(Vec3 foot, float radius, float height, const Paint& paint, int sides = 7);
    // An uneven ball: the crown of a tree, a bush
    void crown(Vec3 middle, Vec3 radii, const Paint& paint, std::mt19937& dice);

  private:
    std::uint32_t vertex(Vec3 at, Vec3 normal, const Paint& paint, float u = 0, float v = 0);

    Mesh& mesh;
};

// A lamp that glows: 1 is a floodlight; street lamps are warm.
void halo(Model& model, Vec3 at, float size, bool warm = false);

} // namespace place
