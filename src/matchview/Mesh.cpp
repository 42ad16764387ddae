#include "matchview/Mesh.h"

#include <cmath>
#include <fstream>
#include <numbers>
#include <stdexcept>

namespace matchview {

namespace {
constexpr std::uint32_t MostVertices = 10'000'000; // no damaged file takes the memory away

template <class T>
void writeAll(std::ostream& out, const std::vector<T>& list) {
    const auto size = static_cast<std::uint32_t>(list.size());
    out.write(reinterpret_cast<const char*>(&size), sizeof size);
    out.write(reinterpret_cast<const char*>(list.data()), static_cast<std::streamsize>(size * sizeof(T)));
}

template <class T>
std::vector<T> readAll(std::istream& in) {
    std::uint32_t size = 0;
    in.read(reinterpret_cast<char*>(&size), sizeof size);
    if (size > MostVertices) in.setstate(std::ios::failbit);
    if (!in) return {};
    std::vector<T> list(size);
    in.read(reinterpret_cast<char*>(list.data()), static_cast<std::streamsize>(size * sizeof(T)));
    return list;
}
} // namespace

void Mesh::add(const Mesh& other) {
    const auto first = static_cast<std::uint32_t>(vertices.size());
    vertices.insert(vertices.end(), other.vertices.begin(), other.vertices.end());
    indices.reserve(indices.size() + other.indices.size());
    for (const std::uint32_t index : other.indices) indices.push_back(first + index);
}

std::vector<Mesh> Mesh::sectors(std::size_t count) const {
    constexpr std::uint32_t unknown = 0xffffffff;
    std::vector<Mesh> slices(count);
    std::vector<std::vector<std::uint32_t>> moved(count,
                                                  std::vector<std::uint32_t>(vertices.size(), unknown));
    for (std::size_t first = 0; first + 2 < indices.size(); first += 3) {
        Vec3 middle;
        for (std::size_t corner = 0; corner < 3; ++corner)
            middle += vertices[indices[first + corner]].position;
        const float turn = std::atan2(middle.z, middle.x) / (2 * std::numbers::pi_v<float>)+0.5f;
        const std::size_t slice =
            std::min(static_cast<std::size_t>(turn * static_cast<float>(count)), count - 1);
        for (std::size_t corner = 0; corner < 3; ++corner) {
            std::uint32_t& index = moved[slice][indices[first + corner]];
            if (index == unknown) {
                index = static_cast<std::uint32_t>(slices[slice].vertices.size());
                slices[slice].vertices.push_back(vertices[indices[first + corner]]);
            }
            slices[slice].indices.push_back(index);
        }
    }
    return slices;
}

void Mesh::save(const std::filesystem::path& file) const {
    std::ofstream out(file, std::ios::binary);
    write(out);
    if (!out.flush()) throw std::runtime_error("cannot write " + file.string());
}

Mesh Mesh::load(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary);
    Mesh mesh = read(in);
    if (!in) throw std::runtime_error("no mesh in " + file.string());
    return mesh;
}

void Mesh::write(std::ostream& out) const {
    writeAll(out, vertices);
    writeAll(out, indices);
}

Mesh Mesh::read(std::istream& in) {
    Mesh mesh;
    mesh.vertices = readAll<Vertex>(in);
    mesh.indices = readAll<std::uint32_t>(in);
    return mesh;
}

} // namespace matchview
