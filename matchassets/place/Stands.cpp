#include "Stands.h"

namespace place {

namespace {

constexpr float RowDepth = 0.82f;
constexpr float SeatWidth = 0.5f;
constexpr float AisleWidth = 1.3f;

constexpr Paint Concrete{{0.50f, 0.50f, 0.51f}}, Riser{{0.40f, 0.40f, 0.42f}}, Step{{0.60f, 0.60f, 0.58f}};
constexpr Paint Dark{{0.10f, 0.11f, 0.13f}}, Steel{{0.62f, 0.65f, 0.69f}}, White{{0.88f, 0.89f, 0.90f}};
constexpr Paint Sheet{{0.74f, 0.77f, 0.80f}}, Under{{0.93f, 0.94f, 0.97f}}, Brick{{0.56f, 0.36f, 0.28f}};
constexpr Paint Seat{{1, 1, 1}, Tint::Seat}, Honour{{0.16f, 0.17f, 0.20f}}, Club{{1, 1, 1}, Tint::Club};
constexpr Paint Window{{1, 1, 1}, Tint::Window}, Lamp{{1, 1, 1}, Tint::Lamp},
    Glass{{0.9f, 0.95f, 1}, Tint::Glass};
constexpr Paint Panel{{0.78f, 0.79f, 0.80f}}, Parapet{{0.27f, 0.29f, 0.33f}};
constexpr Area Plain{1, 1, 1.3f, 1.3f}; // of a wall's picture: no joints

struct Tier {
    int rows;
    Point first; // the tread of the first row
    float rise;

    float back() const { return first.depth + static_cast<float>(rows) * RowDepth; }
    float top() const { return first.height + static_cast<float>(rows) * rise; }
    Point row(int row) const {
        return {first.depth + static_cast<float>(row) * RowDepth,
                first.height + static_cast<float>(row) * rise};
    }
};

struct Roof {
    float front;     // depth of its edge
    float clearance; // above the last row
    float pitch;     // how much higher the edge is than the back
    bool posts;      // stands on posts; else it is held from behind
    bool lamps;
};

struct Level {
    std::vector<Tier> tiers;
    Roof roof;
    Paint wall;
};

// The capacities that the world data gives each level set the pace: each is about half again as large as the
// one before.
const std::array<Level, 9> Levels = {{
    {{}, {}, Brick},
    {{{4, {0.8f, 0.35f}, 0.26f}}, {1.0f, 2.5f, 0.5f, true, false}, Brick},
    {{{9, {0.5f, 0.90f}, 0.36f}}, {2.6f, 2.6f, 0.9f, true, false}, Brick},
    {{{15, {0.5f, 1.10f}, 0.38f}}, {3.4f, 3.0f, 1.3f, false, false}, Brick},
    {{{22, {0.5f, 1.20f}, 0.40f}}, {3.0f, 3.4f, 2.2f, false, false}, Panel},
    {{{19, {0.5f, 1.20f}, 0.40f}, {11, {14.0f, 12.3f}, 0.52f}}, {3.0f, 3.6f, 3.0f, false, true}, Panel},
    {{{22, {0.5f, 1.20f}, 0.40f}, {17, {16.0f, 13.4f}, 0.54f}}, {1.5f, 4.0f, 3.6f, false, true}, Panel},
    {{{24, {0.5f, 1.30f}, 0.41f}, {23, {17.2f, 14.8f}, 0.56f}}, {0.0f, 4.4f, 4.2f, false, true}, Panel},
    {{{24, {0.5f, 1.30f}, 0.41f}, {13, {17.2f, 14.8f}, 0.54f}, {23, {25.0f, 25.4f}, 0.62f}},
     {-2.0f, 4.8f, 4.6f, false, true},
     Panel},
}};

class StandMaker {
  public:
    StandMaker(PieceKind kind, int level, bool main)
        : front(kind == PieceKind::Side  ? Front::straight(104)
                : kind == PieceKind::End ? Front::straight(78)
                                         : Front::round(9)),
          level(Levels[level]), number(level), main(main), section(front) {}

    Model make() {
        const Tier& last = level.tiers.back();
        for (const Tier& tier : level.tiers) rows(tier);
        for (std::size_t i = 0; i < level.tiers.size(); ++i) betweenTiers(i);
        facade(last);
        roof(last);
        section.build(model);
        endWalls();
        for (const Tier& tier : level.tiers) crowd(tier);
        if (main) press();
        works(last);
        return std::move(model);
    }

  private:
    float aisle(float depth) const { return AisleWidth / front.length(depth); }

    // Treads and risers run through; seats leave the aisles free.
    void rows(const Tier& tier) {
        const int blocks = front.blocks();
        for (int row = 0; row < tier.rows; ++row) {
            const Point tread = tier.row(row), edge{tread.depth + RowDepth, tread.height};
            section.face(Model::Body, tread, edge, Concrete);
            section.face(Model::Body, edge, {edge.depth, edge.height + tier.rise}, Riser);
            const float half = aisle(tread.depth) / 2;
            for (int block = 0; block < blocks; ++block) {
                const float from = static_cast<float>(block) / static_cast<float>(blocks) + half;
                const float to = static_cast<float>(block + 1) / static_cast<float>(blocks) - half;
                seats(tread, from, to, row, tier, block);
            }
        }
        // The wall before the first row, where supporters hang their banners
        const Point first = tier.first;
        const bool isLowest = &tier == &level.tiers.front();
        if (isLowest && number >= 2) banners(first);
        section.face(Model::Body, {first.depth - 0.06f, isLowest ? 0 : first.height - 0.9f},
                     {first.depth - 0.06f, first.height + 0.5f}, Parapet);
    }

    void banners(Point first) {
        constexpr int Designs = 8; // side by side on the picture of the boards, above them
        const float length = front.length(0), depth = first.depth - 0.14f, top = first.height + 0.46f;
        const float low = std::max(0.2f, top - 0.95f), wide = 4 * (top - low);
        for (float at = 1.5f; at < length - 5;) {
            const float design = static_cast<float>(dice() % Designs);
            section.face(Model::Ribbons, {depth, low}, {depth, top}, White, at / length, (at + wide) / length,
                         {design, 2, design + 1, 3});
            at += wide + 1 + static_cast<float>(dice() % 90) / 10;
        }
    }

    void seats(Point tread, float from, float to, int row, const Tier& tier, int block) {
        const float count = std::round((to - from) * front.length(tread.depth) / SeatWidth);
        const bool honoured = main && &tier == &level.tiers.front() && row > tier.rows / 2
                              && std::abs(block * 2 + 1 - front.blocks()) <= 2;
        const Paint& paint = honoured ? Honour : Seat;
        section.face(Model::Seats, {tread.depth + 0.16f, tread.height + 0.36f},
                     {tread.depth + 0.52f, tread.height + 0.40f}, paint, from, to, {0, 0, count, 0.45f});
        section.face(Model::Seats, {tread.depth + 0.52f, tread.height + 0.40f},
                     {tread.depth + 0.64f, tread.height + 0.80f}, paint, from, to, {0, 0.45f, count, 1});
    }

    // The front of an upper tier, its underside and what stands behind the last row below it
    void betweenTiers(std::size_t index) {
        const Tier& tier = level.tiers[index];
        const bool isLast = index + 1 == level.tiers.size();
        if (index > 0) {
            const Point lip{tier.first.depth - 0.1f, tier.first.height + 0.75f},
                low{lip.depth, tier.first.height - 0.9f};
            section.face(Model::Body, low, lip, Club);
            const float middle = tier.first.height - 0.05f, ahead = lip.depth - 0.08f;
            section.face(Model::Ribbons, {ahead, middle - 0.5f}, {ahead, middle + 0.5f}, White, 0, 1,
                         {0, 0, front.length(ahead), 1});
            section.face(Model::Body, {tier.back(), tier.top() - 0.8f}, low, Under);
        }
        if (isLast) return;
        const Tier& above = level.tiers[index + 1];
        const float ceiling = above.first.height - 0.9f
                              + (tier.back() - above.first.depth) / (above.back() - above.first.depth)
                                    * (above.top() - above.first.height);
        const Point foot{tier.back(), tier.top()};
        const float glassTop = std::max(foot.height + 0.5f, ceiling - 0.3f);
        section.face(Model::Body, foot, {foot.depth, glassTop}, Panel);
        if (glassTop > foot.height + 1.8f) lounges({foot.depth - 0.16f, foot.height + 0.9f}, glassTop - 0.3f);
    }
    // Boxes for guests, behind glass
    void lounges(Point sill, float top) {
        constexpr int Panes = 3;
        constexpr float Dim = 0.16f;
        const int count = front.isRound() ? 6 : static_cast<int>(front.length(sill.depth) / 4.3f);
        const Point head{sill.depth, std::min(top, sill.height + 2.3f)};
        for (int i = 0; i < count; ++i) {
            Paint paint = lit();
            paint.colour.y = Dim + Dim * static_cast<float>(dice() % 100) / 100;
            for (int pane = 0; pane < Panes; ++pane) {
                const float first = static_cast<float>(i) + 0.08f + 0.29f * static_cast<float>(pane);
                section.face(Model::Body, sill, head, paint, first / static_cast<float>(count),
                             (first + 0.26f) / static_cast<float>(count));
            }
        }
    }

    void facade(const Tier& last) {
        const float back = last.back() + 0.9f, top = last.top() + 1.1f;
        section.face(Model::Body, {last.back(), last.top()}, {last.back(), top}, Riser);
        section.face(Model::Body, {last.back(), top}, {back, top}, Concrete);
        const float length = front.length(back);
        const bool isModern = number >= 5;
        section.face(Model::Walls, {back, top}, {back, 0}, level.wall, 0, 1, {0, top, length, 0});
        if (number < 3) return;
        const int fields = std::max(3, static_cast<int>(length / 6.5f));
        for (float floor = isModern ? 5.4f : 1.4f; floor + 3 < top; floor += isModern ? 4.3f : 4.0f)
            for (int i = 0; i < fields; ++i) { // a strip of glass in each storey
                const float room = isModern ? 0.03f : 0.20f;
                const float from = (static_cast<float>(i) + room) / static_cast<float>(fields),
                            to = (static_cast<float>(i) + 1 - room) / static_cast<float>(fields);
                section.face(Model::Walls, {back + 0.06f, floor + 1.9f}, {back + 0.06f, floor}, lit(), from,
                             to, Plain);
            }
        if (!isModern) return;
        entrance(back, fields);
        section.face(Model::Walls, {back + 0.10f, top}, {back + 0.10f, top - 1.8f}, Club, 0, 1, Plain);
        section.face(Model::Walls, {back + 0.10f, 5.1f}, {back + 0.10f, 4.5f}, Club, 0, 1, Plain);
        fins(back, top, fields);
    }
    Paint lit() { return {{static_cast<float>(dice() % 1000) / 1000, 1, 1}, Tint::Window}; }

    // Glass doors between pillars
    void entrance(float back, int fields) {
        for (int i = 0; i < fields; ++i) {
            const float from = (static_cast<float>(i) + 0.10f) / static_cast<float>(fields),
                        to = (static_cast<float>(i) + 0.90f) / static_cast<float>(fields);
            section.face(Model::Walls, {back + 0.08f, 4.1f}, {back + 0.08f, 0}, {{0.95f, 1, 1}, Tint::Window},
                         from, to, Plain);
        }
    }
    // Upright blades give the wall its shadow
    void fins(float back, float top, int fields) {
        Builder build(model.parts[Model::Walls]);
        const float out = number >= 7 ? 1.5f : 0.9f, half = 0.16f / front.length(back);
        for (int i = 0; i < fields; ++i) {
            const float along = (static_cast<float>(i) + 0.001f) / static_cast<float>(fields);
            const auto at = [&](float side, float depth, float height) {
                return front.at(along + side * half, {back + depth, height});
            };
            const float low = 4.5f, lean = number >= 7 ? 0.9f : 0.0f; // the newest lean out
            build.quad(at(1, 0, low), at(1, out, low), at(1, out + lean, top), at(1, 0, top), White, Plain);
            build.quad(at(-1, out, low), at(-1, 0, low), at(-1, 0, top), at(-1, out + lean, top), White,
                       Plain);
            build.quad(at(1, out, low), at(-1, out, low), at(-1, out + lean, top), at(1, out + lean, top),
                       White, Plain);
        }
    }

    void roof(const Tier& last) {
        const Roof& roof = level.roof;
        const Point back{last.back() + 1.4f, last.top() + roof.clearance};
        const Point edge{roof.front, back.height + roof.pitch};
        const float thick = number < 3 ? 0.18f : 0.55f;
        const float length = front.length(back.depth);
        const Point backTop{back.depth, back.height + thick}, edgeTop{edge.depth, edge.height + thick};
        const float width = back.depth - edge.depth;
        section.face(Model::Roof, edgeTop, backTop, Sheet, 0, 1, {0, 0, length, width});
        section.face(Model::Roof, back, edge, Under, 0, 1, {0, 0, length, width});
        section.face(Model::Roof, {edge.depth - 0.05f, edge.height - 0.35f},
                     {edge.depth - 0.05f, edge.height + thick + 0.15f}, Club);
        section.face(Model::Roof, backTop, {back.depth, back.height - 0.3f}, Sheet);
        section.face(Model::Shades, edge, back, Under);
        section.face(Model::Shades, {last.back(), last.top() + 1}, {last.back(), 0}, Under);
        if (number >= 6) { // a light sheet at the edge lets the grass grow
            section.face(Model::Roof, {edge.depth + 0.6f, edge.height + thick + 0.06f},
                         {edge.depth + 5.5f, mix(edgeTop.height, backTop.height, 5.5f / width) + 0.06f},
                         Glass);
        }
        frame(edgeTop, backTop, back, last);
        if (roof.lamps) lamps(edge);
    }

    // What holds the roof: posts in front, or beams that reach out from the back
    void frame(Point edge, Point back, Point under, const Tier& last) {
        Builder build(model.parts[Model::Roof]);
        const int beams = front.isRound() ? 3 : front.blocks();
        for (int i = 0; i <= beams; ++i) {
            if (front.isRound() && (i == 0 || i == beams)) continue; // the neighbours have them
            const float along = std::clamp(static_cast<float>(i) / static_cast<float>(beams), 0.002f, 0.998f);
            const auto at = [&](float depth, float height) { return front.at(along, {depth, height}); };
            if (level.roof.posts) {
                build.tube(at(edge.depth + 0.5f, 0.2f), at(edge.depth + 0.5f, edge.height - 0.1f), 0.08f,
                           Steel, 5);
                build.tube(at(back.depth - 0.3f, last.top()), at(back.depth - 0.3f, back.height - 0.1f),
                           0.08f, Steel, 5);
                continue;
            }
            const float high = back.height + (number < 5 ? 1.6f : 3.2f);
            const float root = back.depth + 0.3f;
            build.tube(at(root, 0), at(root, high), number < 5 ? 0.20f : 0.38f, White, 5);
            build.tube(at(root, high),
                       at(mix(back.depth, edge.depth, 0.72f), mix(back.height, edge.height, 0.72f) + 0.2f),
                       number < 5 ? 0.12f : 0.22f, White, 5);
            build.tube(at(back.depth, under.height - 0.25f), at(edge.depth + 0.3f, edge.height - 0.8f), 0.14f,
                       Steel, 4);
        }
    }

    void lamps(Point edge) {
        Builder build(model.parts[Model::Roof]);
        const float length = front.length(edge.depth);
        const int count = std::max(2, static_cast<int>(length / 8.5f));
        for (int i = 0; i < count; ++i) {
            const float middle = (static_cast<float>(i) + 0.5f) / static_cast<float>(count),
                        half = 1.5f / length;
            const Point low{edge.depth + 0.15f, edge.height - 1.15f},
                high{edge.depth - 0.1f, edge.height - 0.45f};
            build.quad(front.at(middle - half, low), front.at(middle + half, low),
                       front.at(middle + half, high), front.at(middle - half, high), Lamp);
            halo(model, front.at(middle, {edge.depth, edge.height - 0.8f}), 1);
        }
    }

    // The surface of a tier from one depth to another, a little lower: a neighbour's wall doesn't show
    // between the steps.
    static std::vector<Point> slope(const Tier& tier, float from, float to) {
        constexpr float Under = 0.5f;
        const auto at = [&](float depth) {
            const float height =
                tier.first.height - Under + (depth - tier.first.depth) / RowDepth * tier.rise;
            return Point{depth, std::max(0.0f, height)};
        };
        return {at(from), at(to)};
    }
    // An upper tier reaches out over the last rows of the one below it.
    void endWalls() {
        std::vector<Point> outline;
        for (std::size_t i = 0; i < level.tiers.size(); ++i) {
            const Tier& tier = level.tiers[i];
            const float begin =
                i > 0 ? std::max(tier.first.depth, level.tiers[i - 1].back()) : tier.first.depth;
            for (const Point point : slope(tier, begin, tier.back())) outline.push_back(point);
            if (begin > tier.first.depth)
                section.caps(model, slope(tier, tier.first.depth, begin), Parapet, 0.3f);
        }
        const Tier& last = level.tiers.back();
        outline.push_back({last.back(), last.top() + 1.1f});
        outline.push_back({last.back() + 0.9f, last.top() + 1.1f});
        section.caps(model, outline, number < 4 ? level.wall : Riser);
    }

    // A card for every two seats. Its vertices stand at the feet; the scene draws them apart, towards the
    // camera.
    void crowd(const Tier& tier) {
        Mesh& mesh = model.parts[Model::Crowd];
        const int blocks = front.blocks();
        const float under = tier.top() + level.roof.clearance;
        for (int row = 0; row < tier.rows; ++row) {
            const Point feet{tier.row(row).depth + 0.42f, tier.row(row).height};
            const float half = aisle(feet.depth) / 2, length = front.length(feet.depth);
            const float shade =
                mix(1.0f, 0.62f, smoothStep(0, 1, (feet.depth - level.roof.front) / (under * 0.9f)));
            for (int block = 0; block < blocks; ++block) {
                const float from = static_cast<float>(block) / static_cast<float>(blocks) + half;
                const float to = static_cast<float>(block + 1) / static_cast<float>(blocks) - half;
                const int pairs = static_cast<int>((to - from) * length / (2 * SeatWidth));
                for (int i = 0; i < pairs; ++i) {
                    const float along =
                        mix(from, to, (static_cast<float>(i) + 0.5f) / static_cast<float>(pairs));
                    // People sit together: low, and near the middle.
                    const float far =
                        0.55f * feet.height / level.tiers.back().top() + 0.45f * std::abs(2 * along - 1);
                    card(mesh, front.at(along, feet), shade, far);
                }
            }
        }
    }

    void card(Mesh& mesh, Vec3 feet, float shade, float far) {
        const auto draw = [this] { return static_cast<float>(dice() % 10000) / 10000; };
        // Friends sit together, so a stand fills in groups that thin out towards its ends
        const float group = 0.5f
                            + 0.25f * std::sin(feet.x * 0.31f + feet.z * 0.17f + 2 * std::sin(feet.y * 0.43f))
                            + 0.25f * std::sin(feet.x * 0.13f - feet.z * 0.37f + feet.y * 0.71f);
        const float luck = draw(), rank = 0.42f * far + 0.24f * group + 0.34f * luck, first = draw(),
                    second = draw();
        const auto index = static_cast<std::uint32_t>(mesh.vertices.size());
        for (const auto& [x, y] : {std::pair(-0.5f, 0.0f), {0.5f, 0.0f}, {0.5f, 1.0f}, {-0.5f, 1.0f}})
            mesh.vertices.push_back({feet, {x, y, rank}, {shade, first, second, 1}, x + 0.5f, y});
        for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) mesh.indices.push_back(index + corner);
    }

    void press() {
        Builder build(model.parts[Model::Body]);
        const Tier& tier = level.tiers.front();
        const Point desk = tier.row(tier.rows - 2);
        for (const float side : {-1.0f, 1.0f}) { // the press sits beside the seats of honour
            const float near = side * 15, far = side * 26;
            build.box({std::min(near, far), desk.height + 0.4f, desk.depth},
                      {std::max(near, far), desk.height + 1.0f, desk.depth + 0.5f}, White);
        }
    }

    // Scaffolding, fence and crane
    void works(const Tier& last) {
        Builder build(model.parts[Model::Works]);
        constexpr Paint Pole{{0.78f, 0.62f, 0.22f}}, Plank{{0.62f, 0.48f, 0.32f}},
            Fence{{0.92f, 0.46f, 0.14f}}, Crane{{0.93f, 0.75f, 0.12f}};
        const int fields = front.isRound() ? 5 : front.blocks() * 2;
        const float back = last.back() + 1.6f, top = last.top() + 3.5f;
        const float gate = 1.7f / front.length(0); // half of it: the players' tunnel ends in the middle
        for (int i = 0; i <= fields; ++i) {
            const float along = static_cast<float>(i) / static_cast<float>(fields);
            for (const float depth : {back, back + 1.8f})
                build.tube(front.at(along, {depth, 0}), front.at(along, {depth, top}), 0.07f, Pole, 4);
            if (i == fields) break;
            const float next = static_cast<float>(i + 1) / static_cast<float>(fields);
            for (float floor = 2.2f; floor < top; floor += 2.4f) {
                build.quad(front.at(along, {back, floor}), front.at(next, {back, floor}),
                           front.at(next, {back + 1.8f, floor}), front.at(along, {back + 1.8f, floor}),
                           Plank);
                build.tube(front.at(along, {back + 1.8f, floor + 1}),
                           front.at(next, {back + 1.8f, floor + 1}), 0.05f, Pole, 4);
            }
            const float from = i * 2 == fields ? along + gate : along,
                        to = (i + 1) * 2 == fields ? next - gate : next;
            build.quad(front.at(from, {-0.7f, 0}), front.at(to, {-0.7f, 0}), front.at(to, {-0.7f, 1.7f}),
                       front.at(from, {-0.7f, 1.7f}), Fence);
        }
        const Vec3 foot = front.at(0.62f, {back + 5, 0});
        const float high = top + 16;
        crane(build, foot, high, Crane);
    }

    void crane(Builder& build, Vec3 foot, float high, const Paint& paint) {
        for (const float x : {-0.8f, 0.8f})
            for (const float z : {-0.8f, 0.8f})
                build.tube(foot + Vec3{x, 0, z}, foot + Vec3{x, high, z}, 0.12f, paint, 4);
        for (float y = 0; y + 2 < high; y += 2) {
            const float side = std::fmod(y, 4.0f) < 1 ? 1.0f : -1.0f;
            for (const float z : {-0.8f, 0.8f})
                build.tube(foot + Vec3{-0.8f * side, y, z}, foot + Vec3{0.8f * side, y + 2, z}, 0.06f, paint,
                           4);
        }
        const Vec3 head = foot + Vec3{0, high, 0}, tip = head + Vec3{-26, 1.2f, -12},
                   tail = head + Vec3{9, 0.6f, 4.2f};
        build.tube(tail, tip, 0.35f, paint, 4);
        build.tube(head + Vec3{0, 5, 0}, mix(head, tip, 0.7f), 0.08f, paint, 4);
        build.tube(head + Vec3{0, 5, 0}, tail, 0.08f, paint, 4);
        build.tube(head, head + Vec3{0, 5, 0}, 0.25f, paint, 4);
        build.box(tail - Vec3{1.2f, 1.6f, 1.2f}, tail + Vec3{1.2f, 0.2f, 1.2f}, Concrete, true);
        build.tube(mix(head, tip, 0.62f), mix(head, tip, 0.62f) - Vec3{0, high * 0.45f, 0}, 0.04f, Dark, 3);
        build.box(head - Vec3{1, 1.6f, 1}, head + Vec3{1, 0.3f, 1}, White, true);
    }

    Front front;
    const Level& level;
    int number;
    bool main;
    Section section;
    Model model;
    std::mt19937 dice{7};
};

// A lattice tower with a panel of lamps, behind the corner
void mast(Model& model, float out, float height) {
    Builder build(model.parts[Model::Body]);
    const Vec3 way = direction({-1, 0, 1}), across = direction({-1, 0, -1}), foot = way * out;
    for (const float side : {-1.0f, 1.0f}) {
        build.tube(foot + across * (1.3f * side), foot + across * (0.5f * side) + Vec3{0, height, 0}, 0.16f,
                   Steel, 5);
        build.tube(foot + across * (1.3f * side) + way * 1.6f,
                   foot + across * (0.5f * side) + Vec3{0, height, 0}, 0.12f, Steel, 5);
    }
    for (float y = 2; y < height - 2; y += 3) {
        const float wide = mix(1.3f, 0.5f, y / height), next = mix(1.3f, 0.5f, (y + 3) / height);
        build.tube(foot + across * wide + Vec3{0, y, 0}, foot - across * next + Vec3{0, y + 3, 0}, 0.06f,
                   Steel, 4);
    }
    const Vec3 head = foot + Vec3{0, height, 0};
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 6; ++column) {
            const Vec3 at = head + across * ((static_cast<float>(column) - 2.5f) * 1.05f)
                            + Vec3{0, static_cast<float>(row) * 1.0f, 0} - way * 0.3f;
            const Vec3 side = across * 0.42f, up = Vec3{0, 0.40f, 0} + way * 0.10f;
            build.quad(at + side - up, at - side - up, at - side + up, at + side + up, Lamp);
        }
    const Vec3 side = across * 3.3f;
    build.quad(head - side - Vec3{0, 0.6f, 0}, head + side - Vec3{0, 0.6f, 0}, head + side + Vec3{0, 3.7f, 0},
               head - side + Vec3{0, 3.7f, 0}, Dark);
    for (const float at : {-2.1f, 0.0f, 2.1f})
        halo(model, head + across * at + Vec3{0, 1.6f, 0} - way * 0.5f, 1.9f);
}

// Where nobody has built yet: a rail, a bank of grass, a few trees
Model empty(PieceKind kind) {
    Model model;
    Builder build(model.parts[Model::Body]);
    constexpr Paint Leaves{{0.20f, 0.36f, 0.13f}, Tint::Leaf}, Trunk{{0.30f, 0.22f, 0.15f}};
    const Front front = kind == PieceKind::Corner ? Front::round(9)
                                                  : Front::straight(kind == PieceKind::Side ? 104.0f : 78.0f);
    Section section(front);
    section.face(Model::Body, {1.2f, 0.02f}, {3.4f, 0.02f}, Paint{{0.52f, 0.49f, 0.43f}});
    section.build(model);
    const int posts = front.isRound() ? 5 : static_cast<int>(front.length(0) / 3.25f);
    for (int i = 0; i <= posts; ++i) {
        const float along = static_cast<float>(i) / static_cast<float>(posts),
                    next = static_cast<float>(i + 1) / static_cast<float>(posts);
        build.tube(front.at(along, {0.9f, 0}), front.at(along, {0.9f, 1.05f}), 0.05f, White, 5);
        if (i < posts)
            for (const float height : {0.55f, 1.02f})
                build.tube(front.at(along, {0.9f, height}), front.at(next, {0.9f, height}), 0.035f, White, 4);
    }
    std::mt19937 dice(static_cast<unsigned>(kind) + 3);
    const int trees = front.isRound() ? 4 : 11;
    for (int i = 0; i < trees; ++i) {
        const auto draw = [&dice] { return static_cast<float>(dice() % 1000) / 1000; };
        const float shift = draw(), far = draw(), size = draw();
        const Vec3 foot = front.at((static_cast<float>(i) + 0.2f + 0.6f * shift) / static_cast<float>(trees),
                                   {9 + 7 * far, 0});
        const float high = 5.5f + 4 * size;
        build.tube(foot, foot + Vec3{0, high * 0.5f, 0}, 0.2f, Trunk, 5);
        build.crown(foot + Vec3{0, high * 0.64f, 0}, {high * 0.30f, high * 0.38f, high * 0.30f}, Leaves,
                    dice);
    }
    return model;
}

} // namespace

Model stand(PieceKind kind, int level, bool main) {
    Model model = level == 0 ? empty(kind) : StandMaker(kind, level, main).make();
    // From level 5 the lamps hang on the roof.
    if (kind == PieceKind::Corner && level < 5) {
        const float behind = level == 0 ? 4.5f : Levels[level].tiers.back().back() + 3.5f;
        mast(model, 9 + behind, 27 + static_cast<float>(level) * 1.5f);
    }
    return model;
}

} // namespace place
