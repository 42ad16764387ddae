// A mesh as the build makes it and the scene shows it.
#pragma once

#include "matchview/Vector.h"

#include <cstdint>
#include <filesystem>
#include <vector>

namespace matchview {

struct Vertex {
    Vec3 position;
    Vec3 normal;
    float colour[4] = {1, 1, 1, 1}; // what the alpha means depends on the material
    float u = 0, v = 0;
};

struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices; // three for each triangle

    bool empty() const { return indices.empty(); }
    void add(const Mesh& other);

    void save(const std::filesystem::path& file) const;
    static Mesh load(const std::filesystem::path& file); // throws when it is missing or damaged
};

} // namespace matchview
