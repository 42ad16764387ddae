#include "Section.h"

namespace place {

Vec3 Front::at(float along, Point point) const {
    if (!isRound()) return {straightLength * (0.5f - along), point.height, point.depth};
    const float angle = along * 90 * Radians, out = radius + point.depth;
    return {-std::sin(angle) * out, point.height, std::cos(angle) * out};
}

void Section::face(Model::Part part, Point from, Point to, const Paint& paint, float fromAlong, float toAlong,
                   Area area) {
    faces.push_back({part, {from, to}, paint, fromAlong, toAlong, area});
    if (toAlong - fromAlong > 0.9f) lines.push_back({from, to});
}

namespace {
float crossOf(Point one, Point other) {
    return one.depth * other.height - one.height * other.depth;
}
Point wayOf(Point from, Point to) {
    return {to.depth - from.depth, to.height - from.height};
}
// Whether a ray meets a line farther away than a hand's breadth
bool meets(Point start, Point ray, Point from, Point to) {
    const Point line = wayOf(from, to), gap = wayOf(start, from);
    const float area = crossOf(ray, line);
    if (std::abs(area) < 1e-6f) return false;
    const float along = crossOf(gap, line) / area, share = crossOf(gap, ray) / area;
    return along > 0.1f && share >= 0 && share <= 1;
}
} // namespace

float Section::openness(Point at, Point normal) const {
    constexpr int Rays = 24;
    float seen = 0, all = 0;
    for (int i = 0; i < Rays; ++i) {
        const float angle = (-90 + 180 * (static_cast<float>(i) + 0.5f) / Rays) * Radians;
        const float c = std::cos(angle), s = std::sin(angle);
        const Point ray{normal.depth * c - normal.height * s, normal.depth * s + normal.height * c};
        const bool blocked =
            std::ranges::any_of(lines, [&](const Line& line) { return meets(at, ray, line.from, line.to); });
        all += c;
        if (!blocked) seen += c * (ray.height < -0.05f ? 0.5f : 1.0f); // the grass gives back half
    }
    return 0.16f + 0.84f * seen / all;
}

void Section::build(Model& model) const {
    for (const Face& face : faces) {
        const auto [from, to] = face.line;
        const Point way = wayOf(from, to);
        const float size = std::hypot(way.depth, way.height);
        const Point normal{-way.height / size, way.depth / size};
        const auto lit = [&](float share) {
            const Point inside{mix(from.depth, to.depth, share) + normal.depth * 0.03f,
                               mix(from.height, to.height, share) + normal.height * 0.03f};
            return openness(inside, normal);
        };
        const float openFrom = lit(0.15f), openTo = lit(0.85f);
        const float span = face.toAlong - face.fromAlong;
        const float exact = span
                            * (face.part == Model::Shades ? front.isRound() ? 3 : 1
                               : front.isRound()          ? 10
                                                          : static_cast<float>(front.blocks()));
        const int steps = std::max(1, static_cast<int>(std::round(exact)));
        Mesh& mesh = model.parts[face.part];
        for (int step = 0; step < steps; ++step) {
            const float share0 = static_cast<float>(step) / static_cast<float>(steps);
            const float share1 = static_cast<float>(step + 1) / static_cast<float>(steps);
            const float a = face.fromAlong + span * share0, b = face.fromAlong + span * share1;
            const std::size_t first = mesh.vertices.size();
            const Area area{mix(face.area.u0, face.area.u1, share0), face.area.v0,
                            mix(face.area.u0, face.area.u1, share1), face.area.v1};
            Builder(mesh).quad(front.at(a, from), front.at(b, from), front.at(b, to), front.at(a, to),
                               face.paint, area);
            for (std::size_t i = 0; i < 4; ++i) {
                Vec3& bent = mesh.vertices[first + i].normal;
                bent = direction(bent) * (i < 2 ? openFrom : openTo);
            }
        }
    }
}

void Section::caps(Model& model, const std::vector<Point>& outline, const Paint& paint, float deep) const {
    for (const float end : {0.0f, 1.0f}) {
        for (std::size_t i = 0; i + 1 < outline.size(); ++i) {
            const auto [from, to] = std::pair(outline[i], outline[i + 1]);
            Builder build(model.parts[Model::Walls]);
            const auto foot = [&](Point top) { return Point{top.depth, deep > 0 ? top.height - deep : 0}; };
            const Vec3 a = front.at(end, foot(from)), b = front.at(end, foot(to));
            const Vec3 c = front.at(end, to), d = front.at(end, from);
            const Area area{from.depth, foot(from).height, to.depth, to.height};
            end > 0.5f ? build.quad(a, b, c, d, paint, area) : build.quad(b, a, d, c, paint, area);
        }
    }
}

} // namespace place
