#include "matchview/Model.h"

#include <fstream>
#include <stdexcept>

namespace matchview {

void Model::add(const Model& other) {
    for (int part = 0; part < NumParts; ++part) parts[part].add(other.parts[part]);
}

void Model::add(const Model& other, float turn, Vec3 place) {
    for (int part = 0; part < NumParts; ++part) {
        const std::size_t first = parts[part].vertices.size();
        parts[part].add(other.parts[part]);
        for (std::size_t i = first; i < parts[part].vertices.size(); ++i) {
            Vertex& vertex = parts[part].vertices[i];
            vertex.position = turned(vertex.position, turn) + place;
            if (part != Crowd) vertex.normal = turned(vertex.normal, turn);
        }
    }
}

void Model::save(const std::filesystem::path& file) const {
    std::ofstream out(file, std::ios::binary);
    for (const Mesh& mesh : parts) mesh.write(out);
    if (!out.flush()) throw std::runtime_error("cannot write " + file.string());
}

Model Model::load(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary);
    Model model;
    for (Mesh& mesh : model.parts) mesh = Mesh::read(in);
    if (!in) throw std::runtime_error("no model in " + file.string());
    return model;
}

} // namespace matchview
