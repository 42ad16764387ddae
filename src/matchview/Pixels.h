// A picture as the build makes it for the scene: four bytes a point, the top row first.
#pragma once

#include <cstdint>
#include <filesystem>
#include <vector>

namespace matchview {

struct Pixels {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> bytes;

    Pixels() = default;
    Pixels(int width, int height) : width(width), height(height), bytes(std::size_t{4} * width * height) {}
    std::uint8_t* at(int x, int y) { return &bytes[(std::size_t{4} * y * width) + std::size_t{4} * x]; }
    const std::uint8_t* at(int x, int y) const {
        return &bytes[(std::size_t{4} * y * width) + std::size_t{4} * x];
    }

    void save(const std::filesystem::path& file) const;
    static Pixels load(const std::filesystem::path& file); // throws when it is missing or damaged
};

} // namespace matchview
