#include "Town.h"

#include "matchview/MapPlan.h"

namespace place {

namespace {

constexpr Paint Asphalt{{0.33f, 0.34f, 0.36f}}, Pavement{{0.62f, 0.61f, 0.58f}}, Line{{0.82f, 0.82f, 0.80f}};
constexpr Paint Trunk{{0.32f, 0.24f, 0.17f}}, Steel{{0.35f, 0.37f, 0.40f}};
constexpr Paint Roofs[] = {{{0.56f, 0.28f, 0.20f}},
                           {{0.46f, 0.24f, 0.19f}},
                           {{0.36f, 0.34f, 0.35f}},
                           {{0.62f, 0.36f, 0.24f}},
                           {{0.30f, 0.32f, 0.37f}}};
constexpr Paint Walls[] = {{{0.88f, 0.84f, 0.76f}}, {{0.80f, 0.70f, 0.58f}}, {{0.86f, 0.86f, 0.84f}},
                           {{0.70f, 0.50f, 0.41f}}, {{0.82f, 0.76f, 0.62f}}, {{0.66f, 0.72f, 0.74f}}};
constexpr Paint Leaves[] = {{{0.27f, 0.45f, 0.17f}, Tint::Leaf},
                            {{0.33f, 0.50f, 0.18f}, Tint::Leaf},
                            {{0.22f, 0.40f, 0.18f}, Tint::Leaf},
                            {{0.40f, 0.50f, 0.20f}, Tint::Leaf}};

float toRoad(float x, float z) { // distance to the nearest kerb
    float nearest = 1e9f;
    for (const MapRoad& road : MapRoads) {
        const Vec3 way = road.to - road.from, gap = Vec3{x, 0, z} - road.from;
        const float share = std::clamp(dot(gap, way) / dot(way, way), 0.0f, 1.0f);
        nearest = std::min(nearest, length(gap - way * share) - road.width / 2);
    }
    return nearest;
}
bool isBuiltOn(float x, float z, float margin) {
    return std::ranges::any_of(
        MapAreas, [&](const MapArea& area) { return area.width > 0 && area.holds(x, z, margin); });
}

class Land {
  public:
    explicit Land(Model& model) : body(model.parts[Model::Body]), model(model) {}

    void make() {
        ground();
        streets();
        houses();
        trees();
        woods();
    }

  private:
    float draw() { return static_cast<float>(dice() % 10000) / 10000; }
    template <class List>
    const Paint& oneOf(const List& list) {
        return list[dice() % std::size(list)];
    }

    // Hills stand round the town; meadows and fields change their green.
    static float height(float x, float z) {
        const float far = std::hypot(x, z);
        const float hills = 34 + 26 * std::sin(x * 0.0042f + 1) * std::cos(z * 0.0036f)
                            + 18 * std::sin(x * 0.011f + z * 0.008f);
        return hills * smoothStep(620, 1250, far) - 0.06f;
    }
    static Paint field(float x, float z) {
        const float patch = std::sin(std::floor(x / 90) * 12.9f + std::floor(z / 70) * 4.1f) * 43758.5f,
                    wild = patch - std::floor(patch);
        const Vec3 green = mix(Vec3{0.36f, 0.50f, 0.23f}, Vec3{0.46f, 0.54f, 0.27f}, wild);
        const float far = smoothStep(520, 760, std::hypot(x, z));
        return {mix(mix(Vec3{0.40f, 0.52f, 0.26f}, Vec3{0.42f, 0.54f, 0.27f}, wild),
                    wild > 0.82f ? Vec3{0.70f, 0.64f, 0.34f} : green, far)};
    }
    void ground() {
        constexpr float Reach = 1700, Step = 68;
        for (float x = -Reach; x < Reach; x += Step)
            for (float z = -Reach; z < Reach; z += Step) {
                if (std::hypot(x + Step / 2, z + Step / 2) > Reach) continue;
                const auto at = [](float px, float pz) { return Vec3{px, height(px, pz), pz}; };
                body.quad(at(x, z + Step), at(x + Step, z + Step), at(x + Step, z), at(x, z),
                          field(x + Step / 2, z + Step / 2));
            }
    }

    void streets() {
        constexpr float high = 0.05f; // of all alike, for their asphalt goes on through crossings
        for (const MapRoad& road : MapRoads) {
            const Vec3 way = direction(road.to - road.from), side = cross(way, {0, 1, 0});
            const float size = length(road.to - road.from), half = road.width / 2;
            for (float at = 0; at < size; at += 70) {
                const Vec3 a = road.from + way * at, b = road.from + way * std::min(size, at + 70);
                const auto band = [&](float inner, float outer, float up, const Paint& paint) {
                    const Vec3 lift{0, up, 0};
                    body.quad(a + side * outer + lift, b + side * outer + lift, b + side * inner + lift,
                              a + side * inner + lift, paint);
                };
                band(-half - 2.6f, half + 2.6f, high, Pavement);
                band(-half, half, high + 0.06f, Asphalt);
            }
            for (float at = 4; at < size; at += 12) { // dashes
                const Vec3 a = road.from + way * at + Vec3{0, high + 0.13f, 0}, b = a + way * 4;
                if (std::hypot(a.x, a.z) > 420) continue;
                body.quad(a + side * 0.16f, b + side * 0.16f, b - side * 0.16f, a - side * 0.16f, Line);
            }
            for (float at = 20; at < size; at += 38) {
                const Vec3 foot = road.from + way * at + side * (half + 1.6f);
                if (std::hypot(foot.x, foot.z) > 420 || toRoad(foot.x, foot.z) < 0.8f) continue;
                body.tube(foot, foot + Vec3{0, 7, 0}, 0.10f, Steel, 3);
                body.tube(foot + Vec3{0, 7, 0}, foot + Vec3{0, 7.3f, 0} - side * 2, 0.08f, Steel, 3);
                const Vec3 lamp = foot + Vec3{0, 7.2f, 0} - side * 2;
                body.box(lamp - Vec3{0.4f, 0.12f, 0.4f}, lamp + Vec3{0.4f, 0.1f, 0.4f},
                         {{1, 1, 1}, Tint::Window}, true);
                halo(model, lamp, 0.28f, true);
            }
        }
    }

    // Houses stand along the streets, their fronts to the kerb.
    void houses() {
        for (const MapRoad& road : MapRoads) {
            const Vec3 way = direction(road.to - road.from), side = cross(way, {0, 1, 0});
            const float size = length(road.to - road.from);
            for (const float hand : {-1.0f, 1.0f})
                for (float at = 9; at < size - 9;) {
                    const float wide = 8.5f + 6 * draw(), deep = 8.5f + 3 * draw(),
                                gap = draw() < 0.55f ? 0.4f : 4 + 8 * draw();
                    const Vec3 middle = road.from + way * (at + wide / 2)
                                        + side * (hand * (road.width / 2 + 6.5f + deep / 2));
                    at += wide + gap;
                    const float reach = std::hypot(wide, deep) / 2;
                    if (std::hypot(middle.x, middle.z) > 660 || isBuiltOn(middle.x, middle.z, reach + 4)
                        || toRoad(middle.x, middle.z) < deep / 2 + 3.2f)
                        continue;
                    if (isTaken(middle, reach)) continue;
                    house(middle, std::atan2(-side.x * hand, -side.z * hand) / Radians, wide, deep);
                }
        }
    }
    bool isTaken(Vec3 middle, float reach) {
        const bool taken = std::ranges::any_of(standing, [&](const std::pair<Vec3, float>& other) {
            return length(other.first - middle) < other.second + reach - 2.5f;
        });
        if (!taken) standing.emplace_back(middle, reach);
        return taken;
    }
    void house(Vec3 middle, float turn, float wide, float deep) {
        const int storeys = draw() < 0.18f ? 4 : draw() < 0.5f ? 3 : 2;
        const float high = static_cast<float>(storeys) * 2.9f + 0.5f;
        const Paint &wall = oneOf(Walls), &roof = oneOf(Roofs);
        body.block(middle, wide, deep, high, turn, wall, roof);
        if (storeys == 4)
            body.block(middle + Vec3{0, high, 0}, wide * 0.3f, deep * 0.3f, 1.6f, turn, wall, roof);
        else
            body.gable(middle, wide, deep, high, high + 2.4f + 1.4f * draw(), turn, roof, wall);
        const auto at = [&](float x, float y, float z) { return turned({x, y, z}, turn) + middle; };
        if (std::hypot(middle.x, middle.z) > 430) return; // too far to see a window
        const int columns = std::max(2, static_cast<int>(wide / 3.2f));
        for (int storey = 0; storey < storeys; ++storey)
            for (int column = 0; column < columns; ++column) {
                const float x = (static_cast<float>(column) + 0.5f) / static_cast<float>(columns) * wide
                                - wide / 2,
                            y = static_cast<float>(storey) * 2.9f + 1.1f;
                for (const float front : {1.0f, -1.0f}) {
                    const float z = front * (deep / 2 + 0.05f), half = 0.55f * front;
                    body.quad(at(x - half, y, z), at(x + half, y, z), at(x + half, y + 1.4f, z),
                              at(x - half, y + 1.4f, z), {{draw(), 1, 1}, Tint::Window});
                }
            }
    }

    void tree(Vec3 foot, float high) {
        body.tube(foot, foot + Vec3{0, high * 0.45f, 0}, 0.18f + high * 0.01f, Trunk, 3);
        const Paint& green = oneOf(Leaves);
        if (draw() < 0.16f)
            body.cone(foot + Vec3{0, high * 0.18f, 0}, high * 0.22f, high * 0.9f,
                      Paint{{0.16f, 0.32f, 0.17f}}, 7);
        else
            body.crown(foot + Vec3{0, high * 0.64f, 0}, Vec3{high * 0.30f, high * 0.36f, high * 0.30f}, green,
                       dice);
    }
    void trees() {
        for (const MapRoad& road : MapRoads) {
            const Vec3 way = direction(road.to - road.from), side = cross(way, {0, 1, 0});
            const float size = length(road.to - road.from);
            for (float at = 10; at < size; at += 17)
                for (const float hand : {-1.0f, 1.0f}) {
                    const Vec3 foot =
                        road.from + way * (at + 5 * draw()) + side * (hand * (road.width / 2 + 4));
                    if (std::hypot(foot.x, foot.z) > 480 || toRoad(foot.x, foot.z) < 3.2f || draw() < 0.35f)
                        continue;
                    tree(foot, 6 + 4 * draw());
                }
        }
        for (int i = 0; i < 2400; ++i) { // gardens and parks
            const Vec3 foot{(draw() * 2 - 1) * 600, 0, (draw() * 2 - 1) * 450};
            if (isBuiltOn(foot.x, foot.z, 3) || toRoad(foot.x, foot.z) < 5 || isTaken(foot, 2.2f)) continue;
            tree(foot, 6 + 6 * draw());
        }
    }
    void woods() {
        constexpr int Groves = 270, TreesInGrove = 6;
        const auto round = [this](float reach) {
            const float angle = draw() * 360 * Radians;
            return Vec3{std::cos(angle) * reach, 0, std::sin(angle) * reach};
        };
        for (int i = 0; i < Groves; ++i) {
            const Vec3 middle = round(700 + 620 * draw());
            const float wide = 12 + 20 * draw();
            for (int tree = 0; tree < TreesInGrove; ++tree) {
                const Vec3 foot = middle + round(wide * std::sqrt(draw()));
                const float size = 7 + 5 * draw();
                body.crown(foot + Vec3{0, height(foot.x, foot.z) + size * 0.4f, 0}, {size, size * 0.8f, size},
                           oneOf(Leaves), dice);
            }
        }
    }

    Builder body;
    Model& model;
    std::mt19937 dice{20};
    std::vector<std::pair<Vec3, float>> standing;
};

} // namespace

Model town() {
    Model model;
    Land(model).make();
    return model;
}

Model car(int kind) {
    constexpr Paint Bodies[] = {{{0.80f, 0.16f, 0.14f}}, {{0.90f, 0.90f, 0.90f}}, {{0.16f, 0.30f, 0.58f}},
                                {{0.20f, 0.21f, 0.23f}}, {{0.92f, 0.72f, 0.18f}}, {{0.55f, 0.60f, 0.62f}}};
    constexpr Paint Dark{{0.10f, 0.12f, 0.15f}};
    Model model;
    Builder build(model.parts[Model::Body]);
    const Paint& body = Bodies[kind % 6];
    const bool isBus = kind % 5 == 4;
    const float half = isBus ? 5.6f : 2.1f, wide = isBus ? 1.3f : 0.92f, belt = isBus ? 1.3f : 0.85f,
                top = isBus ? 3.1f : 1.45f;
    build.box({-wide, 0.3f, -half}, {wide, belt, half}, body, true);
    build.box({-wide * 0.9f, belt, -half * (isBus ? 0.98f : 0.62f)},
              {wide * 0.9f, top - 0.12f, half * (isBus ? 0.98f : 0.45f)}, Dark);
    build.box({-wide * 0.88f, top - 0.12f, -half * (isBus ? 0.98f : 0.55f)},
              {wide * 0.88f, top, half * (isBus ? 0.98f : 0.35f)}, body);
    for (const float x : {-0.6f, 0.6f})
        build.box({x * wide - 0.18f, 0.55f, half}, {x * wide + 0.18f, 0.75f, half + 0.04f},
                  {{1, 1, 1}, Tint::Window});
    return model;
}

} // namespace place
