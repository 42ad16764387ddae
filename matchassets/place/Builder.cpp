#include "Builder.h"

namespace place {

namespace {
// The twelve corners and twenty faces of an icosahedron
constexpr float Golden = 1.618034f;
constexpr Vec3 Corners[12] = {{-1, Golden, 0}, {1, Golden, 0}, {-1, -Golden, 0}, {1, -Golden, 0},
                              {0, -1, Golden}, {0, 1, Golden}, {0, -1, -Golden}, {0, 1, -Golden},
                              {Golden, 0, -1}, {Golden, 0, 1}, {-Golden, 0, -1}, {-Golden, 0, 1}};
constexpr int Faces[20][3] = {{0, 11, 5}, {0, 5, 1},  {0, 1, 7},   {0, 7, 10}, {0, 10, 11},
                              {1, 5, 9},  {5, 11, 4}, {11, 10, 2}, {10, 7, 6}, {7, 1, 8},
                              {3, 9, 4},  {3, 4, 2},  {3, 2, 6},   {3, 6, 8},  {3, 8, 9},
                              {4, 9, 5},  {2, 4, 11}, {6, 2, 10},  {8, 6, 7},  {9, 8, 1}};
} // namespace

std::uint32_t Builder::vertex(Vec3 at, Vec3 normal, const Paint& paint, float u, float v) {
    mesh.vertices.push_back({at,
                             normal * open,
                             {paint.colour.x, paint.colour.y, paint.colour.z, static_cast<float>(paint.tint)},
                             u,
                             v});
    return static_cast<std::uint32_t>(mesh.vertices.size() - 1);
}

void Builder::quad(Vec3 a, Vec3 b, Vec3 c, Vec3 d, const Paint& paint, Area area) {
    const Vec3 normal = direction(cross(c - a, d - b));
    const std::uint32_t first = vertex(a, normal, paint, area.u0, area.v0);
    vertex(b, normal, paint, area.u1, area.v0);
    vertex(c, normal, paint, area.u1, area.v1);
    vertex(d, normal, paint, area.u0, area.v1);
    for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) mesh.indices.push_back(first + corner);
}

void Builder::triangle(Vec3 a, Vec3 b, Vec3 c, const Paint& paint) {
    const Vec3 normal = direction(cross(b - a, c - a));
    for (const Vec3 corner : {a, b, c}) mesh.indices.push_back(vertex(corner, normal, paint));
}

void Builder::box(Vec3 low, Vec3 high, const Paint& paint, bool withFloor) {
    const auto [a, b, c] = low;
    const auto [x, y, z] = high;
    quad({a, b, z}, {x, b, z}, {x, y, z}, {a, y, z}, paint);
    quad({x, b, c}, {a, b, c}, {a, y, c}, {x, y, c}, paint);
    quad({a, b, c}, {a, b, z}, {a, y, z}, {a, y, c}, paint);
    quad({x, b, z}, {x, b, c}, {x, y, c}, {x, y, z}, paint);
    quad({a, y, z}, {x, y, z}, {x, y, c}, {a, y, c}, paint);
    if (withFloor) quad({a, b, c}, {x, b, c}, {x, b, z}, {a, b, z}, paint);
}

void Builder::block(Vec3 middle, float width, float depth, float height, float turn, const Paint& walls,
                    const Paint& top) {
    const float x = width / 2, z = depth / 2;
    const Vec3 corner[4] = {{-x, 0, z}, {x, 0, z}, {x, 0, -z}, {-x, 0, -z}};
    Vec3 foot[4], head[4];
    for (int i = 0; i < 4; ++i) {
        foot[i] = turned(corner[i], turn) + middle;
        head[i] = foot[i] + Vec3{0, height, 0};
    }
    for (int i = 0; i < 4; ++i) {
        const int next = (i + 1) % 4;
        quad(foot[i], foot[next], head[next], head[i], walls, {0, 0, i % 2 ? depth : width, height});
    }
    quad(head[0], head[1], head[2], head[3], top);
}

void Builder::gable(Vec3 middle, float width, float depth, float eaves, float ridge, float turn,
                    const Paint& roof, const Paint& walls) {
    const float x = width / 2, z = depth / 2, over = 0.35f;
    const auto at = [&](float along, float height, float across) {
        return turned({along, height, across}, turn) + middle;
    };
    const float drop = over * (ridge - eaves) / z;
    for (const float side : {1.0f, -1.0f}) {
        const float end = (x + over) * side;
        quad(at(-end, eaves - drop, (z + over) * side), at(end, eaves - drop, (z + over) * side),
             at(end, ridge, 0), at(-end, ridge, 0), roof, {0, 0, width, z});
        triangle(at(x * side, eaves, z * side), at(x * side, eaves, -z * side), at(x * side, ridge, 0),
                 walls);
    }
}

void Builder::tube(Vec3 from, Vec3 to, float radius, const Paint& paint, int sides) {
    const Vec3 way = direction(to - from);
    const Vec3 one = direction(cross(way, std::abs(way.y) < 0.9f ? Vec3{0, 1, 0} : Vec3{1, 0, 0}));
    const Vec3 other = cross(way, one);
    std::uint32_t before = 0;
    for (int side = 0; side <= sides; ++side) {
        const float angle = 360.0f * static_cast<float>(side) / static_cast<float>(sides) * Radians;
        const Vec3 out = one * std::cos(angle) + other * std::sin(angle);
        const std::uint32_t low = vertex(from + out * radius, out, paint);
        vertex(to + out * radius, out, paint);
        if (side > 0)
            for (const std::uint32_t corner : {before, low, low + 1, before, low + 1, before + 1})
                mesh.indices.push_back(corner);
        before = low;
    }
}

void Builder::cone(Vec3 foot, float radius, float height, const Paint& paint, int sides) {
    const auto rim = [&](int side) {
        const float angle = 360.0f * static_cast<float>(side) / static_cast<float>(sides) * Radians;
        return foot + Vec3{std::cos(angle) * radius, 0, -std::sin(angle) * radius};
    };
    for (int side = 0; side < sides; ++side)
        triangle(rim(side), rim(side + 1), foot + Vec3{0, height, 0}, paint);
}

void Builder::crown(Vec3 middle, Vec3 radii, const Paint& paint, std::mt19937& dice) {
    Vec3 at[12];
    const float size = std::sqrt(1 + Golden * Golden);
    for (int i = 0; i < 12; ++i) {
        const float bump = 0.85f + 0.30f * static_cast<float>(dice() % 1000) / 1000;
        at[i] = Vec3{Corners[i].x * radii.x, Corners[i].y * radii.y, Corners[i].z * radii.z} * (bump / size);
    }
    std::uint32_t first = 0;
    for (int i = 0; i < 12; ++i) {
        const float high = at[i].y / radii.y;
        open = mix(0.50f, 1.0f, std::clamp(high * 0.5f + 0.5f, 0.0f, 1.0f));
        const std::uint32_t index = vertex(middle + at[i], direction(at[i]), paint);
        if (i == 0) first = index;
    }
    open = 1;
    for (const auto& [a, b, c] : Faces)
        for (const int corner : {a, b, c}) mesh.indices.push_back(first + static_cast<std::uint32_t>(corner));
}

void halo(Model& model, Vec3 at, float size, bool warm) {
    Mesh& mesh = model.parts[Model::Halos];
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    for (const auto& [u, v] : {std::pair(-1.0f, -1.0f), {1.0f, -1.0f}, {1.0f, 1.0f}, {-1.0f, 1.0f}})
        mesh.vertices.push_back({at, {0, 1, 0}, {size, warm ? 1.0f : 0.0f, 0, 0}, u, v});
    for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) mesh.indices.push_back(first + corner);
}

} // namespace place
