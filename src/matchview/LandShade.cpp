#include "matchview/LandShade.h"

namespace matchview {

namespace {

constexpr float Ground = 0.4f; // what is lower lies on it
constexpr float PerMetre = LandShade::Points / LandShade::Size;

struct Spot {
    float x, y; // points of the picture
};
Spot spotOf(float x, float z) {
    return {(x + LandShade::Size / 2) * PerMetre, (z + LandShade::Size / 2) * PerMetre};
}

class Shadows {
  public:
    Shadows() : dark(std::size_t{LandShade::Points} * LandShade::Points) {}

    void fill(Spot a, Spot b, Spot c) {
        const int top = std::max(0, static_cast<int>(std::ceil(std::min({a.y, b.y, c.y}) - 0.5f)));
        const int bottom =
            std::min(LandShade::Points - 1, static_cast<int>(std::floor(std::max({a.y, b.y, c.y}) - 0.5f)));
        for (int y = top; y <= bottom; ++y) {
            float left = 1e9f, right = -1e9f;
            const float line = static_cast<float>(y) + 0.5f;
            for (const auto& [from, to] : {std::pair(a, b), {b, c}, {c, a}}) {
                if ((from.y <= line) == (to.y <= line)) continue;
                const float x = from.x + (to.x - from.x) * (line - from.y) / (to.y - from.y);
                left = std::min(left, x);
                right = std::max(right, x);
            }
            const int first = std::max(0, static_cast<int>(std::ceil(left - 0.5f))),
                      last = std::min(LandShade::Points - 1, static_cast<int>(std::floor(right - 0.5f)));
            for (int x = first; x <= last; ++x) dark[static_cast<std::size_t>(y) * LandShade::Points + x] = 1;
        }
    }
    float soft(int x, int y) const { // 0 to 1, over nine points
        int sum = 0;
        for (int j = std::max(0, y - 1); j <= std::min(LandShade::Points - 1, y + 1); ++j)
            for (int i = std::max(0, x - 1); i <= std::min(LandShade::Points - 1, x + 1); ++i)
                sum += dark[static_cast<std::size_t>(j) * LandShade::Points + i];
        return static_cast<float>(sum) / 9;
    }

  private:
    std::vector<std::uint8_t> dark;
};

void pool(std::vector<Vec3>& glow, const Vertex& lamp) {
    const float reach = (lamp.colour[1] > 0.5f ? 13.0f : 30.0f) * PerMetre;
    const Vec3 colour = lamp.colour[1] > 0.5f ? Vec3{1.5f, 0.95f, 0.45f} : Vec3{1.2f, 1.3f, 1.4f};
    const Spot middle = spotOf(lamp.position.x, lamp.position.z);
    for (int y = std::max(0, static_cast<int>(middle.y - reach));
         y < std::min<int>(LandShade::Points, static_cast<int>(middle.y + reach)); ++y)
        for (int x = std::max(0, static_cast<int>(middle.x - reach));
             x < std::min<int>(LandShade::Points, static_cast<int>(middle.x + reach)); ++x) {
            const float far =
                std::hypot(static_cast<float>(x) - middle.x, static_cast<float>(y) - middle.y) / reach;
            if (far < 1)
                glow[static_cast<std::size_t>(y) * LandShade::Points + x] += colour * ((1 - far) * (1 - far));
        }
}

} // namespace

Pixels LandShade::paint(const std::vector<const Mesh*>& standing, const std::vector<const Mesh*>& lamps,
                        const Light& light, const Pixels& noise) {
    Shadows shadows;
    const Vec3 sun = light.sunDirection;
    const auto shadowOf = [&](Vec3 place) {
        const float along = std::max(0.0f, place.y) / sun.y;
        return spotOf(place.x - sun.x * along, place.z - sun.z * along);
    };
    if (light.shadows)
        for (const Mesh* mesh : standing)
            for (std::size_t i = 0; i + 2 < mesh->indices.size(); i += 3) {
                const auto at = [&](std::size_t corner) {
                    return mesh->vertices[mesh->indices[i + corner]].position;
                };
                if (std::max({at(0).y, at(1).y, at(2).y}) > Ground)
                    shadows.fill(shadowOf(at(0)), shadowOf(at(1)), shadowOf(at(2)));
            }
    std::vector<Vec3> glow(light.night ? std::size_t{Points} * Points : 0);
    if (light.night)
        for (const Mesh* mesh : lamps)
            for (std::size_t i = 0; i < mesh->vertices.size(); i += 4) pool(glow, mesh->vertices[i]);

    constexpr Vec3 Shaded{0.50f, 0.57f, 0.68f}; // the sky's light is left
    constexpr int Rim = 16;                     // points that stay even: the land beyond looks like them
    Pixels picture(Points, Points);
    std::ranges::fill(picture.bytes, std::uint8_t{128});
    for (int y = Rim; y < Points - Rim; ++y)
        for (int x = Rim; x < Points - Rim; ++x) {
            const int mask = noise.width - 1; // the land is nowhere even
            const float uneven =
                0.80f
                + (0.26f * noise.at(x / 4 & mask, y / 4 & mask)[0] + 0.14f * noise.at(x & mask, y & mask)[2])
                      / 255;
            const Vec3 lit = light.night ? Vec3{1, 1, 1} + glow[static_cast<std::size_t>(y) * Points + x]
                                         : mix(Vec3{1, 1, 1}, Shaded, light.shadows ? shadows.soft(x, y) : 0);
            const Vec3 factor = lit * uneven;
            std::uint8_t* point = picture.at(x, y);
            point[0] = static_cast<std::uint8_t>(std::min(factor.x * 0.5f, 1.0f) * 255);
            point[1] = static_cast<std::uint8_t>(std::min(factor.y * 0.5f, 1.0f) * 255);
            point[2] = static_cast<std::uint8_t>(std::min(factor.z * 0.5f, 1.0f) * 255);
            point[3] = 255;
        }
    return picture;
}

Mesh LandShade::takeGround(Mesh& mesh) {
    Mesh ground;
    std::vector<std::uint32_t> left;
    for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
        const auto lies = [&](std::size_t corner) {
            const Vertex& vertex = mesh.vertices[mesh.indices[i + corner]];
            return vertex.position.y < Ground && vertex.normal.y > 0.5f;
        };
        const bool isGround = lies(0) && lies(1) && lies(2);
        for (std::size_t corner = 0; corner < 3; ++corner) {
            if (!isGround) {
                left.push_back(mesh.indices[i + corner]);
                continue;
            }
            Vertex vertex = mesh.vertices[mesh.indices[i + corner]];
            vertex.u = vertex.position.x / Size + 0.5f;
            vertex.v = vertex.position.z / Size + 0.5f;
            ground.indices.push_back(static_cast<std::uint32_t>(ground.vertices.size()));
            ground.vertices.push_back(vertex);
        }
    }
    mesh.indices = std::move(left);
    return ground;
}

} // namespace matchview
