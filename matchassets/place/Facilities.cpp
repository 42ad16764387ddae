#include "Facilities.h"

#include "matchview/MapPlan.h"

namespace place {

namespace {

constexpr Paint Grass{{0.33f, 0.47f, 0.22f}}, Mown{{0.38f, 0.54f, 0.25f}}, Line{{0.95f, 0.96f, 0.94f}},
    Paving{{0.72f, 0.70f, 0.66f}};
constexpr Paint Tarmac{{0.38f, 0.39f, 0.41f}}, White{{0.93f, 0.93f, 0.92f}}, Stone{{0.80f, 0.77f, 0.71f}},
    Dark{{0.24f, 0.26f, 0.30f}};
constexpr Paint Wood{{0.66f, 0.48f, 0.32f}}, Track{{0.70f, 0.30f, 0.22f}}, Water{{0.25f, 0.58f, 0.72f}},
    Steel{{0.66f, 0.69f, 0.73f}};
constexpr Paint Club{{1, 1, 1}, Tint::Club}, Glass{{0.9f, 0.95f, 1}, Tint::Glass},
    Lamp{{1, 1, 1}, Tint::Window};
constexpr Paint Trunk{{0.32f, 0.24f, 0.17f}}, Hedge{{0.24f, 0.42f, 0.18f}};
constexpr Paint Leaves[] = {{{0.28f, 0.47f, 0.18f}, Tint::Leaf},
                            {{0.35f, 0.52f, 0.20f}, Tint::Leaf},
                            {{0.24f, 0.42f, 0.20f}, Tint::Leaf}};
constexpr Paint Bright[] = {
    {{0.93f, 0.71f, 0.20f}}, {{0.86f, 0.36f, 0.26f}}, {{0.30f, 0.60f, 0.74f}}, {{0.45f, 0.66f, 0.32f}}};

class Site {
  public:
    Site(Model& model, const MapArea& area, int level, unsigned seed)
        : build(model.parts[Model::Body]), model(model), level(level), dice(seed), width(area.width),
          depth(area.depth) {}

    void lawn() {
        flat(0, 0, width - 6, depth - 6, 0.06f, Grass);
        for (const float side : {-1.0f, 1.0f}) { // a hedge at the back and the sides
            build.box({side * (width / 2 - 4) - 0.6f, 0, -depth / 2 + 4},
                      {side * (width / 2 - 4) + 0.6f, 1.6f, depth / 2 - 4}, Hedge);
        }
        build.box({-width / 2 + 4, 0, -depth / 2 + 3.4f}, {width / 2 - 4, 1.6f, -depth / 2 + 4.6f}, Hedge);
    }
    void flat(float x, float z, float wide, float deep, float high, const Paint& paint) {
        build.quad({x - wide / 2, high, z + deep / 2}, {x + wide / 2, high, z + deep / 2},
                   {x + wide / 2, high, z - deep / 2}, {x - wide / 2, high, z - deep / 2}, paint);
    }

    void pitch(float x, float z, float wide, float deep) {
        constexpr int Bands = 8;
        flat(x, z, wide + 5, deep + 5, 0.09f, Mown);
        for (int i = 0; i < Bands; i += 2)
            flat(x - wide / 2 + wide * (static_cast<float>(i) + 0.5f) / Bands, z, wide / Bands, deep, 0.12f,
                 Grass);
        const auto mark = [&](float px, float pz, float w, float d) {
            flat(x + px, z + pz, w, d, 0.16f, Line);
        };
        const auto frame = [&](float px, float w, float d) {
            for (const float side : {-1.0f, 1.0f}) {
                mark(px, side * d / 2, w, 0.35f);
                mark(px + side * w / 2, 0, 0.35f, d);
            }
        };
        frame(0, wide, deep);
        mark(0, 0, 0.35f, deep);
        for (const float side : {-1.0f, 1.0f}) {
            frame(side * (wide * 0.5f - wide * 0.075f), wide * 0.15f, deep * 0.52f);
            const Vec3 goal{x + side * wide / 2, 0, z};
            build.tube(goal + Vec3{0, 2.2f, -3}, goal + Vec3{0, 2.2f, 3}, 0.12f, White, 4);
            for (const float post : {-3.0f, 3.0f})
                build.tube(goal + Vec3{0, 0, post}, goal + Vec3{0, 2.2f, post}, 0.12f, White, 4);
        }
        for (int i = 0; i < 14; ++i) { // the middle circle
            const float a = static_cast<float>(i) * 360 / 14 * Radians,
                        b = static_cast<float>(i + 1) * 360 / 14 * Radians, r = deep * 0.13f;
            build.quad({x + std::cos(b) * r, 0.17f, z + std::sin(b) * r},
                       {x + std::cos(b) * (r + 0.35f), 0.17f, z + std::sin(b) * (r + 0.35f)},
                       {x + std::cos(a) * (r + 0.35f), 0.17f, z + std::sin(a) * (r + 0.35f)},
                       {x + std::cos(a) * r, 0.17f, z + std::sin(a) * r}, Line);
        }
        if (level >= 3)
            for (const float px : {-0.5f, 0.5f})
                for (const float pz : {-0.5f, 0.5f}) floodlight(x + px * (wide + 7), z + pz * (deep + 5));
    }
    void floodlight(float x, float z) {
        build.tube({x, 0, z}, {x, 13, z}, 0.18f, Steel, 5);
        build.box({x - 1.3f, 12.6f, z - 0.3f}, {x + 1.3f, 14.2f, z + 0.3f}, Lamp, true);
        halo(model, {x, 13.4f, z}, 0.55f);
    }

    // A house with bands of windows; the front carries the club's colour.
    void house(float x, float z, float wide, float deep, int storeys, const Paint& wall,
               bool glazed = false) {
        constexpr float Storey = 3.6f;
        const float high = static_cast<float>(storeys) * Storey + 0.7f;
        build.box({x - wide / 2, 0, z - deep / 2}, {x + wide / 2, high, z + deep / 2}, wall);
        for (int storey = 0; storey < storeys; ++storey) {
            const float low = static_cast<float>(storey) * Storey + (glazed ? 0.3f : 1.0f),
                        top = static_cast<float>(storey + 1) * Storey - 0.3f;
            const int columns = std::max(2, static_cast<int>(wide / 4.2f)),
                      rows = std::max(1, static_cast<int>(deep / 4.2f));
            const float room = glazed ? 0.04f : 0.16f;
            for (int i = 0; i < columns; ++i)
                for (const float front : {1.0f, -1.0f}) {
                    const float a = x
                                    + front
                                          * (wide
                                             * ((static_cast<float>(i) + room) / static_cast<float>(columns)
                                                - 0.5f)),
                                b = x
                                    + front
                                          * (wide
                                             * ((static_cast<float>(i) + 1 - room)
                                                    / static_cast<float>(columns)
                                                - 0.5f));
                    const float at = z + front * (deep / 2 + 0.06f);
                    build.quad({a, low, at}, {b, low, at}, {b, top, at}, {a, top, at},
                               {{draw(), 1, 1}, Tint::Window});
                }
            for (int i = 0; i < rows; ++i)
                for (const float side : {1.0f, -1.0f}) {
                    const float a = z
                                    - side
                                          * (deep
                                             * ((static_cast<float>(i) + room) / static_cast<float>(rows)
                                                - 0.5f)),
                                b = z
                                    - side
                                          * (deep
                                             * ((static_cast<float>(i) + 1 - room) / static_cast<float>(rows)
                                                - 0.5f));
                    const float at = x + side * (wide / 2 + 0.06f);
                    build.quad({at, low, a}, {at, low, b}, {at, top, b}, {at, top, a},
                               {{draw(), 1, 1}, Tint::Window});
                }
        }
        build.box({x - wide / 2 - 0.4f, high, z - deep / 2 - 0.4f},
                  {x + wide / 2 + 0.4f, high + 0.5f, z + deep / 2 + 0.4f}, Club);
        roofGarden(x, z, wide, deep, high + 0.5f);
    }
    // A flat roof has air conditioning, and panels that catch the sun.
    void roofGarden(float x, float z, float wide, float deep, float high) {
        constexpr Paint Gravel{{0.66f, 0.65f, 0.62f}}, Solar{{0.13f, 0.19f, 0.34f}};
        flat(x, z, wide - 1.4f, deep - 1.4f, high + 0.05f, Gravel);
        build.box({x - wide * 0.34f, high, z - deep * 0.28f},
                  {x - wide * 0.16f, high + 1.3f, z + deep * 0.02f}, Steel);
        for (float px = x - wide * 0.08f; px + 2.4f < x + wide * 0.42f; px += 2.8f)
            for (float pz = z - deep * 0.34f; pz + 1.6f < z + deep * 0.38f; pz += 2.6f)
                build.quad({px, high + 0.25f, pz + 1.5f}, {px + 2.3f, high + 0.25f, pz + 1.5f},
                           {px + 2.3f, high + 1.0f, pz}, {px, high + 1.0f, pz}, Solar);
    }
    // A vault over a floor, its ends to the left and right
    void vault(float x, float z, float wide, float deep, float high, const Paint& skin, const Paint& rib) {
        constexpr int Steps = 10;
        for (int i = 0; i < Steps; ++i) {
            const auto at = [&](int step) {
                const float angle = static_cast<float>(step) * 180 / Steps * Radians;
                return Vec3{0, std::sin(angle) * high, z + std::cos(angle) * deep / 2};
            };
            const Vec3 a = at(i), b = at(i + 1);
            constexpr int Fields = 6;
            for (int field = 0; field < Fields; ++field) {
                const float left = x - wide / 2 + wide * static_cast<float>(field) / Fields,
                            right = left + wide / Fields;
                build.quad({left, a.y, a.z}, {right, a.y, a.z}, {right, b.y, b.z}, {left, b.y, b.z},
                           field % 3 == 1 ? rib : skin);
            }
            for (const float end : {-1.0f, 1.0f})
                build.triangle({x + end * wide / 2, 0, z}, {x + end * wide / 2, a.y, a.z},
                               {x + end * wide / 2, b.y, b.z}, skin);
        }
    }
    void dome(float x, float z, float radius, const Paint& skin) {
        constexpr int Rings = 5, Sides = 14;
        const auto at = [&](int ring, int side) {
            const float up = static_cast<float>(ring) * 90 / Rings * Radians,
                        round = static_cast<float>(side) * 360 / Sides * Radians;
            return Vec3{x + std::cos(round) * std::cos(up) * radius, std::sin(up) * radius * 0.62f,
                        z - std::sin(round) * std::cos(up) * radius};
        };
        for (int ring = 0; ring < Rings; ++ring)
            for (int side = 0; side < Sides; ++side)
                build.quad(at(ring, side), at(ring, side + 1), at(ring + 1, side + 1), at(ring + 1, side),
                           (ring + side) % 5 ? skin : Club);
    }
    void parking(float x, float z, int columns, int rows) {
        flat(x, z, static_cast<float>(columns) * 2.9f + 2, static_cast<float>(rows) * 11 + 2, 0.16f, Tarmac);
        constexpr Paint Cars[] = {{{0.78f, 0.18f, 0.16f}},
                                  {{0.90f, 0.90f, 0.90f}},
                                  {{0.20f, 0.34f, 0.60f}},
                                  {{0.22f, 0.23f, 0.25f}},
                                  {{0.60f, 0.63f, 0.66f}}};
        for (int row = 0; row < rows; ++row)
            for (int column = 0; column < columns; ++column) {
                const float px =
                                x + (static_cast<float>(column) - static_cast<float>(columns - 1) / 2) * 2.9f,
                            pz = z + (static_cast<float>(row) - static_cast<float>(rows - 1) / 2) * 11;
                flat(px - 1.45f, pz, 0.14f, 5, 0.19f, Line);
                if (draw() < 0.30f) continue;
                const Paint& paint = Cars[dice() % 5];
                build.box({px - 0.9f, 0.3f, pz - 2.1f}, {px + 0.9f, 0.9f, pz + 2.1f}, paint);
                build.box({px - 0.8f, 0.9f, pz - 1.2f}, {px + 0.8f, 1.45f, pz + 1.0f}, Dark);
            }
    }
    void trees(int count) {
        for (int i = 0; i < count; ++i) { // along the hedge
            const float share = draw(), size = 5.5f + 4 * draw();
            const bool atBack = i % 3 == 0;
            const float side = i % 2 ? 1.0f : -1.0f;
            const Vec3 foot = atBack ? Vec3{(share - 0.5f) * (width - 16), 0, -depth / 2 + 8}
                                     : Vec3{side * (width / 2 - 8), 0, (share - 0.5f) * (depth - 16)};
            tree(foot, size);
        }
    }
    void tree(Vec3 foot, float size) {
        build.tube(foot, foot + Vec3{0, size * 0.45f, 0}, 0.2f, Trunk, 4);
        build.crown(foot + Vec3{0, size * 0.65f, 0}, {size * 0.30f, size * 0.36f, size * 0.30f},
                    Leaves[dice() % 3], dice);
    }
    void flags(float x, float z, int count, float step) {
        for (int i = 0; i < count; ++i) {
            const Vec3 foot{x + (static_cast<float>(i) - static_cast<float>(count - 1) / 2) * step, 0, z},
                top = foot + Vec3{0, 10, 0};
            build.tube(foot, top, 0.10f, White, 4);
            build.quad(top - Vec3{0, 4.6f, 0}, top + Vec3{1.7f, -4.4f, 0.3f}, top + Vec3{1.7f, -0.2f, 0.3f},
                       top, i % 2 ? White : Club);
        }
    }
    // Slabs with darker bands, small trees at the edge and lamps
    void plaza(float x, float z, float wide, float deep) {
        constexpr Paint Band{{0.60f, 0.57f, 0.53f}};
        flat(x, z, wide, deep, 0.11f, Paving);
        for (float px = x - wide / 2 + 6; px < x + wide / 2; px += 12) flat(px, z, 0.9f, deep, 0.13f, Band);
        for (float pz = z - deep / 2 + 6; pz < z + deep / 2; pz += 12) flat(x, pz, wide, 0.9f, 0.14f, Band);
        for (float px = x - wide / 2 + 3; px < x + wide / 2 - 2; px += 9) {
            const Vec3 foot{px, 0, z + deep / 2 - 2.2f};
            build.box(foot - Vec3{1, 0, 1}, foot + Vec3{1, 0.6f, 1}, Stone);
            build.crown(foot + Vec3{0, 1.9f, 0}, {1.3f, 1.5f, 1.3f}, Leaves[0], dice);
            const Vec3 lamp{px + 4.5f, 4.6f, z + deep / 2 - 2.2f};
            build.tube({lamp.x, 0, lamp.z}, lamp, 0.07f, Dark, 3);
            build.box(lamp - Vec3{0.25f, 0.1f, 0.25f}, lamp + Vec3{0.25f, 0.3f, 0.25f}, Lamp, true);
            halo(model, lamp, 0.2f, true);
        }
    }

    // A planted island with a low wall, and a bench on each side
    void garden(float x, float z, float wide, float deep) {
        constexpr float Wall = 0.5f;
        build.box({x - wide / 2, 0, z - deep / 2}, {x + wide / 2, Wall, z + deep / 2}, Stone);
        flat(x, z, wide - 0.8f, deep - 0.8f, Wall + 0.03f, Mown);
        const int trees = std::max(1, static_cast<int>(wide * deep / 44));
        for (int i = 0; i < trees; ++i) {
            const float at = x + wide * ((static_cast<float>(i) + 0.5f) / static_cast<float>(trees) - 0.5f);
            tree({at, Wall, z + (draw() - 0.5f) * (deep - 3)}, 4.6f + 2 * draw());
        }
        for (float px = x - wide / 2 + 1.2f; px < x + wide / 2 - 1; px += 1.7f) // flowers along the front
            build.crown({px, Wall + 0.2f, z + deep / 2 - 0.9f}, {0.6f, 0.4f, 0.4f}, Bright[dice() % 3], dice);
        for (const float side : {-1.0f, 1.0f}) {
            const float at = z + side * (deep / 2 + 1.1f);
            build.box({x - 1.3f, 0.35f, at - 0.3f}, {x + 1.3f, 0.5f, at + 0.3f}, Wood, true);
        }
    }
    void path(float x, float fromZ) { // from the door to the street
        flat(x, (fromZ + depth / 2) / 2, 4, depth / 2 - fromZ, 0.10f, Paving);
    }
    // A roof in the club's colour over the door, on two columns
    void entrance(float x, float z, float wide) {
        for (const float side : {-1.0f, 1.0f})
            build.tube({x + side * (wide / 2 - 0.5f), 0, z + 3.4f},
                       {x + side * (wide / 2 - 0.5f), 3.4f, z + 3.4f}, 0.18f, White, 5);
        build.box({x - wide / 2, 3.4f, z}, {x + wide / 2, 3.9f, z + 4}, Club, true);
        flat(x, z + 2.4f, wide + 1, 4.8f, 0.17f, Stone);
    }
    void people(float x, float z, float wide, float deep, int count) {
        constexpr Paint Clothes[] = {Club, White, Dark, Bright[0], Bright[1], Bright[2], Club};
        constexpr Paint Skin{{0.72f, 0.53f, 0.41f}};
        for (int i = 0; i < count; ++i) {
            const float px = x + (draw() - 0.5f) * wide, pz = z + (draw() - 0.5f) * deep;
            build.tube({px, 0.1f, pz}, {px, 0.9f, pz}, 0.20f, Dark, 4);
            build.tube({px, 0.9f, pz}, {px, 1.55f, pz}, 0.28f, Clothes[dice() % std::size(Clothes)], 5);
            build.cone({px, 1.55f, pz}, 0.17f, 0.32f, Skin, 5);
        }
    }

    void training();
    void youth();
    void scouting();
    void clubZone();

  private:
    float draw() { return static_cast<float>(dice() % 1000) / 1000; }
    float grown(float from, float to) const { return mix(from, to, static_cast<float>(level) / 10); }

    Builder build;
    Model& model;
    int level;
    std::mt19937 dice;
    float width, depth;
};

void Site::training() {
    lawn();
    pitch(-52, -38, 76, 50);
    if (level >= 2) pitch(-52, 28, 76, 50);
    if (level >= 5) pitch(36, -44, 62, 42);
    plaza(grown(36, 44), grown(20, 26), grown(26, 88), grown(24, 66));
    path(34, grown(30, 57));
    house(34, 18, grown(14, 44), grown(9, 18), 1 + level / 4, level < 3 ? Wood : White, level >= 6);
    if (level >= 2) entrance(34, 18 + grown(9, 18) / 2, 7);
    if (level >= 7) garden(62, 44, 22, 10);
    if (level >= 9) garden(78, 28, 9, 15);
    people(44, 34, grown(14, 60), 14, 3 + level);
    if (level >= 1) parking(64, 62, 8 + level, 1);
    if (level >= 4) house(34 + grown(14, 44) / 2 + 8, 18, 12, grown(10, 18), 1, Stone);
    if (level >= 6) { // a pool under glass
        flat(24, 42, 26, 11, 0.2f, Water);
        vault(24, 42, 30, 15, 6, Glass, White);
    }
    if (level >= 8) vault(74, -44, 34, 60, 15, White, Club); // the hall for bad weather
    if (level >= 9) {
        flat(-52, 66, 84, 9, 0.10f, Track);
        for (int lane = 0; lane < 5; ++lane)
            flat(-52, 62.4f + static_cast<float>(lane) * 1.8f, 84, 0.2f, 0.14f, Line);
    }
    if (level >= 10) flags(40, 36, 6, 7);
    trees(10 + level * 2);
}

void Site::youth() {
    lawn();
    pitch(-36, -30, 54, 36);
    if (level >= 3) pitch(-36, 16, 54, 36);
    if (level >= 6) pitch(28, -36, 44, 30);
    plaza(grown(26, 32), grown(15, 20), grown(24, 66), grown(26, 54));
    path(26, grown(26, 46));
    house(26, 12, grown(10, 34), 10, 1 + level / 5, Bright[0]);
    if (level >= 1) entrance(26, 17, 6);
    if (level >= 4) garden(43, 26, 12, 7);
    people(30, 28, grown(12, 50), 10, 5 + 2 * level);
    if (level >= 2) house(26 - grown(10, 34) / 2 - 2, 24, 9, 14, 1 + level / 6, Bright[2]);
    if (level >= 4) { // swings and climbing towers
        for (int i = 0; i < 3; ++i) {
            const float x = 44 + static_cast<float>(i) * 6;
            build.cone({x, 3.2f, 38}, 2.2f, 2, Bright[i], 6);
            build.tube({x, 0, 38}, {x, 3.2f, 38}, 0.9f, Bright[i + 1], 6);
        }
    }
    if (level >= 5) house(56, 6, 12, 22, 2 + level / 4, White); // where those from far away live
    if (level >= 7) dome(3, 45, 13, White);
    if (level >= 9) { // a little stand of their own
        for (int row = 0; row < 6; ++row) {
            const float z = 37.5f + static_cast<float>(row);
            build.box({-58, 0, z}, {-14, 0.5f + static_cast<float>(row) * 0.45f, z + 1},
                      row % 2 ? White : Club);
        }
        build.quad({-59, 5.6f, 44}, {-13, 5.6f, 44}, {-13, 6.4f, 36}, {-59, 6.4f, 36}, Steel);
        for (const float x : {-56.0f, -36.0f, -16.0f}) build.tube({x, 0, 43}, {x, 5.7f, 43}, 0.15f, White, 4);
    }
    if (level >= 10) flags(32, 48, 5, 7);
    trees(12 + level * 2);
}

void Site::scouting() {
    lawn();
    plaza(0, grown(2, 12), grown(28, 110), grown(34, 84));
    path(0, grown(18, 53));
    const int storeys = 1 + level * 4 / 5;
    house(0, -6, grown(16, 30), grown(11, 22), storeys, level < 3 ? Stone : White, level >= 4);
    entrance(0, -6 + grown(11, 22) / 2, grown(5, 12));
    if (level >= 3) garden(18, 23, 16, 9);
    if (level >= 7) garden(34, 33, 14, 13);
    if (level >= 7) garden(-34, 33, 14, 13);
    people(0, 24, grown(16, 80), 16, 3 + level);
    if (level >= 3) house(-grown(16, 30) / 2 - 10, 0, 20, 14, 1 + level / 4, Dark, true);
    if (level >= 6) house(grown(16, 30) / 2 + 11, 0, 22, 16, 1 + level / 3, White, true);
    const float roof = static_cast<float>(storeys) * 3.6f + 1.2f;
    for (int i = 0; i <= level / 3; ++i) { // dishes listen to the whole world
        const Vec3 foot = i == 0 ? Vec3{4, roof, -6} : Vec3{-44 + static_cast<float>(i) * 16.0f, 0, -38};
        const float size = i == 0 ? 1.8f : 4.2f;
        const Vec3 hub = foot + Vec3{0, size * 1.3f, 0}, look = direction({0.3f, 0.8f, 0.5f}),
                   side = direction(cross(look, {0, 1, 0})), up = cross(side, look);
        build.tube(foot, hub, size * 0.12f, Steel, 5);
        for (int k = 0; k < 12; ++k) {
            const auto rim = [&](int step) {
                const float angle = static_cast<float>(step) * 30 * Radians;
                return hub + look * (size * 0.45f) + side * (std::cos(angle) * size)
                       + up * (std::sin(angle) * size);
            };
            build.triangle(hub, rim(k), rim(k + 1), White);
        }
        build.tube(hub, hub + look * (size * 1.1f), size * 0.04f, Dark, 3);
    }
    if (level >= 2) parking(36, 57, 8 + level, 1);
    if (level >= 5) { // a globe before the door
        build.tube({-18, 0, 34}, {-18, 2, 34}, 2.2f, Stone, 8);
        build.crown({-18, 6, 34}, {4, 4, 4}, Water, dice);
    }
    if (level >= 8) build.tube({0, roof, -10}, {0, roof + 16, -10}, 0.25f, Club, 5);
    if (level >= 10) flags(-18, 46, 7, 6);
    trees(14 + level * 2);
}

void Site::clubZone() {
    lawn();
    plaza(0, grown(0, 10), grown(36, 140), grown(56, 104));
    path(0, grown(28, 62));
    house(0, -22, grown(12, 52), grown(9, 24), 1 + level / 4, level < 3 ? Wood : White, level >= 3);
    entrance(0, -22 + grown(9, 24) / 2, grown(5, 14));
    if (level >= 2) garden(-17, 5, 18, 8);
    if (level >= 2) garden(17, 5, 18, 8);
    if (level >= 6) garden(-25, 37, 20, 12);
    if (level >= 6) garden(42, 38, 11, 12);
    if (level >= 3) { // a fountain, with people on both sides of it
        build.tube({0, 0, 28}, {0, 0.7f, 28}, 7, Stone, 14);
        build.cone({0, 0.6f, 28}, 6.8f, 0, Water, 14);
        build.cone({0, 0.6f, 28}, 1.0f, 4, Glass, 6);
    }
    for (const float side : {-1.0f, 1.0f}) people(side * grown(14, 31), 28, grown(12, 47), 26, 3 + 2 * level);
    for (int i = 0; i < std::min(6, 1 + level / 2); ++i) { // stalls with striped awnings
        const float x = (i % 2 ? 1.0f : -1.0f) * (8 + static_cast<float>(i / 2) * 11.5f);
        build.box({x - 2.2f, 0, 18}, {x + 2.2f, 2.3f, 21}, White);
        for (int k = 0; k < 5; ++k)
            build.quad({x - 2.6f + static_cast<float>(k) * 1.04f, 2.3f, 23},
                       {x - 1.56f + static_cast<float>(k) * 1.04f, 2.3f, 23},
                       {x - 1.56f + static_cast<float>(k) * 1.04f, 3.1f, 18},
                       {x - 2.6f + static_cast<float>(k) * 1.04f, 3.1f, 18}, k % 2 ? White : Club);
    }
    if (level >= 4) house(-44, -16, 20, 20, 2, Stone); // the museum
    if (level >= 5) {
        build.box({24, 0, 32}, {28, 2.4f, 36}, Stone);
        build.tube({26, 2.4f, 34}, {26, 6.4f, 34}, 0.8f, Dark, 7);
        build.crown({26, 7, 34}, {0.8f, 0.9f, 0.8f}, Dark, dice);
    }
    if (level >= 6) flags(0, 50, 4 + level, 8);
    if (level >= 7) vault(46, -14, 26, 24, 11, Glass, White);
    if (level >= 8) house(62, 28, 15, 15, 3 + level / 2 * 2, White, true); // a hotel
    if (level >= 9) {
        build.box({-62, 0, 24}, {-60, 10, 46}, Dark);
        build.quad({-59.9f, 3, 45}, {-59.9f, 3, 25}, {-59.9f, 9.4f, 25}, {-59.9f, 9.4f, 45}, Club);
    }
    parking(20, -51, 6 + level, 1); // behind the house, where no level builds
    trees(10 + level * 2);
}

} // namespace

Model facility(int which, int level) {
    Model model;
    Site site(model, MapAreas[static_cast<std::size_t>(which) + 2], level,
              static_cast<unsigned>(which) * 31 + 4);
    constexpr void (Site::*Makers[])() = {&Site::training, &Site::youth, &Site::scouting, &Site::clubZone};
    (site.*Makers[which])();
    return model;
}

Model facilityWorks(int which) {
    constexpr Vec3 Places[] = {{84, 0, 6}, {63, 0, -22}, {58, 0, -8}, {-66, 0, -48}}; // where no level builds
    constexpr Paint Earth{{0.50f, 0.38f, 0.26f}}, Fence{{0.93f, 0.50f, 0.16f}}, Crane{{0.94f, 0.76f, 0.14f}},
        Concrete{{0.66f, 0.66f, 0.64f}};
    Model model;
    Builder build(model.parts[Model::Body]);
    const Vec3 middle = Places[which];
    const auto box = [&](Vec3 low, Vec3 high, const Paint& paint) {
        build.box(middle + low, middle + high, paint, true);
    };
    constexpr float X = 12, Z = 9;
    build.quad(middle + Vec3{-X, 0.3f, Z}, middle + Vec3{X, 0.3f, Z}, middle + Vec3{X, 0.3f, -Z},
               middle + Vec3{-X, 0.3f, -Z}, Earth);
    for (const float side : {-1.0f, 1.0f}) {
        box({-X, 0, side * Z - 0.1f}, {X, 1.7f, side * Z + 0.1f}, Fence);
        box({side * X - 0.1f, 0, -Z}, {side * X + 0.1f, 1.7f, Z}, Fence);
    }
    for (float x = -8; x < 5; x += 4)
        for (float z = -5; z < 6; z += 5) box({x, 0, z}, {x + 0.6f, 7.4f, z + 0.6f}, Concrete);
    for (const float floor : {3.2f, 6.4f})
        box({-8.6f, floor, -5.6f}, {floor < 5 ? 5.0f : 1.0f, floor + 0.4f, 6}, Concrete);
    const Vec3 foot = middle + Vec3{9, 0, -5}, head = foot + Vec3{0, 28, 0};
    for (const float x : {-0.7f, 0.7f})
        for (const float z : {-0.7f, 0.7f})
            build.tube(foot + Vec3{x, 0, z}, head + Vec3{x, 0, z}, 0.14f, Crane, 4);
    for (float y = 0; y < 27; y += 2)
        build.tube(foot + Vec3{-0.7f, y, 0.7f}, foot + Vec3{0.7f, y + 2, 0.7f}, 0.08f, Crane, 3);
    build.tube(head + Vec3{8, 0.6f, 3}, head + Vec3{-22, 1, -8}, 0.45f, Crane, 4);
    build.tube(head, head + Vec3{0, 5, 0}, 0.3f, Crane, 4);
    build.tube(head + Vec3{0, 5, 0}, head + Vec3{-15, 1.2f, -5.6f}, 0.09f, Crane, 3);
    build.tube(head + Vec3{-12, 0.8f, -4.4f}, head + Vec3{-12, -13, -4.4f}, 0.06f, Dark, 3);
    build.box(head + Vec3{-14, -14, -5.4f}, head + Vec3{-10, -13, -3.4f}, Concrete, true);
    build.box(head + Vec3{6.5f, -1.6f, 1.6f}, head + Vec3{9, 0.5f, 4}, Concrete, true);
    return model;
}

// Stalls, food and car parks between the stadium and the streets round it
Model stadiumExtra(int number) {
    Model model;
    Site site(model, MapAreas[1], 0, 3);
    Builder build(model.parts[Model::Body]);
    const auto stall = [&](float x, float z, const Paint& paint) {
        build.box({x - 2, 0, z - 1.4f}, {x + 2, 2.2f, z + 1.4f}, White);
        build.cone({x, 2.2f, z}, 3.3f, 1.9f, paint, 4);
    };
    switch (number) {
    case 1:
        stall(-60, 102, Club);
        break;
    case 2:
        stall(60, 102, Bright[0]);
        stall(68, 102, Bright[1]);
        break;
    case 3:
        site.parking(-114, 0, 5, 9);
        break;
    case 4:
        stall(-40, 102, Club);
        stall(40, 102, Club);
        break;
    case 5:
        site.parking(114, 0, 5, 9);
        break;
    case 6:
        site.house(-108, 98, 14, 9, 1, Bright[1], true);
        break;
    default:
        stall(-20, 102, Club);
        stall(20, 102, Club);
        site.flags(0, 106, 9, 6);
    }
    return model;
}

Model stadiumTrees(int number) {
    Model model;
    Site site(model, MapAreas[1], 0, static_cast<unsigned>(number) * 7);
    const auto grove = [&](float x0, float x1, float z0, float z1, int count) {
        std::mt19937 dice(static_cast<unsigned>(count + number));
        for (int i = 0; i < count; ++i) {
            const float x = static_cast<float>(dice() % 1000) / 1000,
                        z = static_cast<float>(dice() % 1000) / 1000,
                        size = static_cast<float>(dice() % 1000) / 1000;
            site.tree({mix(x0, x1, x), 0, mix(z0, z1, z)}, 6 + 4 * size);
        }
    };
    if (number == 1) grove(-121, -107, -60, 60, 26);
    if (number == 2) grove(107, 121, -60, 60, 26);
    if (number == 3) {
        grove(-100, 100, 80, 96, 34);
        grove(-100, 100, -98, -80, 34);
    }
    return model;
}

} // namespace place
