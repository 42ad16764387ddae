#include "matchview/Shade.h"

namespace matchview {

Shade::Shade(const Mesh& walls) {
    for (std::size_t i = 0; i + 2 < walls.indices.size(); i += 3) {
        const auto corner = [&](std::size_t n) { return walls.vertices[walls.indices[i + n]].position; };
        triangles.push_back({corner(0), corner(1) - corner(0), corner(2) - corner(0)});
    }
}

bool Shade::blocks(Vec3 place, Vec3 sunDirection) const {
    constexpr float Seam = 0.002f; // no light falls through where two walls meet
    return std::ranges::any_of(triangles, [&](const Triangle& triangle) {
        const Vec3 across = cross(sunDirection, triangle.other);
        const float area = dot(triangle.one, across);
        if (std::abs(area) < 1e-6f) return false;
        const Vec3 gap = place - triangle.corner;
        const float u = dot(gap, across) / area;
        if (u < -Seam || u > 1 + Seam) return false;
        const Vec3 turn = cross(gap, triangle.one);
        const float v = dot(sunDirection, turn) / area;
        return v >= -Seam && u + v <= 1 + Seam && dot(triangle.other, turn) / area > 0.05f;
    });
}

float Shade::sunAt(Vec3 place, Vec3 sunDirection) const {
    if (triangles.empty()) return 1;
    // Five points of a disc a little wider than the real sun's
    constexpr float Width = 0.012f;
    const Vec3 across = direction(cross(sunDirection, {0, 1, 0})), up = cross(across, sunDirection);
    float lit = 0;
    for (const auto& [x, y] :
         {std::pair(0.0f, 0.0f), {1.0f, 0.0f}, {-1.0f, 0.0f}, {0.0f, 1.0f}, {0.0f, -1.0f}})
        lit += blocks(place, sunDirection + across * (x * Width) + up * (y * Width)) ? 0 : 0.2f;
    return lit;
}

} // namespace matchview
