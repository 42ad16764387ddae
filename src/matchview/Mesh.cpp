#include "matchview/Mesh.h"

#include <fstream>
#include <stdexcept>

namespace matchview {

namespace {
struct Head {
    std::uint32_t vertices = 0;
    std::uint32_t indices = 0;
};
} // namespace

void Mesh::add(const Mesh& other) {
    const auto first = static_cast<std::uint32_t>(vertices.size());
    vertices.insert(vertices.end(), other.vertices.begin(), other.vertices.end());
    indices.reserve(indices.size() + other.indices.size());
    for (const std::uint32_t index : other.indices) indices.push_back(first + index);
}

void Mesh::save(const std::filesystem::path& file) const {
    std::ofstream out(file, std::ios::binary);
    const Head head{static_cast<std::uint32_t>(vertices.size()), static_cast<std::uint32_t>(indices.size())};
    out.write(reinterpret_cast<const char*>(&head), sizeof head);
    out.write(reinterpret_cast<const char*>(vertices.data()),
              static_cast<std::streamsize>(vertices.size() * sizeof(Vertex)));
    out.write(reinterpret_cast<const char*>(indices.data()),
              static_cast<std::streamsize>(indices.size() * sizeof(std::uint32_t)));
    if (!out.flush()) throw std::runtime_error("cannot write " + file.string());
}

Mesh Mesh::load(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary);
    Head head;
    in.read(reinterpret_cast<char*>(&head), sizeof head);
    std::error_code error;
    const std::uintmax_t size = std::filesystem::file_size(file, error);
    if (!in || error
        || size != sizeof head + head.vertices * sizeof(Vertex) + head.indices * std::uintmax_t{4})
        throw std::runtime_error("no mesh in " + file.string());
    Mesh mesh;
    mesh.vertices.resize(head.vertices);
    mesh.indices.resize(head.indices);
    in.read(reinterpret_cast<char*>(mesh.vertices.data()),
            static_cast<std::streamsize>(head.vertices * sizeof(Vertex)));
    in.read(reinterpret_cast<char*>(mesh.indices.data()),
            static_cast<std::streamsize>(head.indices * sizeof(std::uint32_t)));
    if (!in) throw std::runtime_error("no mesh in " + file.string());
    return mesh;
}

} // namespace matchview
