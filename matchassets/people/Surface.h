// Makes a mesh of a field's surface.
#pragma once

#include "Field.h"

#include <optional>
#include <vector>

namespace matchview {

// A garment: where its cloth would end without openings, and the openings
struct Garment {
    Field body, openings;
};

struct Shape {
    Field field;
    Vec3 low, high; // a box around it
    float cell;     // metres of the grid
    std::optional<Garment> garment;
};

struct Surface {
    std::vector<Vec3> points, normals;
    std::vector<bool> hem; // at the edge of a garment
    std::vector<unsigned> triangles;
};

Surface surfaceOf(const Shape& shape);
Vec3 slopeOf(const Field& field, Vec3 p); // the field's gradient
void inParallel(size_t count, const std::function<void(size_t)>& work);

} // namespace matchview
