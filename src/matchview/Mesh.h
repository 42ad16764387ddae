// A mesh as the build makes it and the scene shows it.
#pragma once

#include "matchview/Vector.h"

#include <cstdint>
#include <filesystem>
#include <iosfwd>
#include <vector>

namespace matchview {

struct Vertex {
    Vec3 position;
    Vec3 normal; // its length is the share of the sky that the place sees
    float colour[4] = {1, 1, 1, 1};
    float u = 0, v = 0;
};

struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices; // three for each triangle

    bool empty() const { return indices.empty(); }
    void add(const Mesh& other);
    // Slices of a ring round the centre spot: the cameras leave out those behind them
    std::vector<Mesh> sectors(std::size_t count) const;

    void save(const std::filesystem::path& file) const;
    static Mesh load(const std::filesystem::path& file); // throws when it is missing or damaged
    void write(std::ostream& out) const;
    static Mesh read(std::istream& in); // empty when the stream fails
};

} // namespace matchview
