#include "Furniture.h"

namespace place {

namespace {

constexpr float GoalWidth = 7.32f, GoalHeight = 2.44f, GoalDepth = 2.0f, Post = 0.06f;
constexpr Paint White{{0.95f, 0.95f, 0.95f}}, Grey{{0.45f, 0.46f, 0.48f}}, Dark{{0.12f, 0.13f, 0.15f}};
constexpr Paint Club{{1, 1, 1}, Tint::Club}, Glass{{0.85f, 0.93f, 1}, Tint::Glass},
    Yellow{{0.95f, 0.80f, 0.15f}};

void goal(Builder& build, float side) {
    const float line = side * (HalfLength + Post), back = line + side * GoalDepth,
                half = GoalWidth / 2 + Post;
    const Vec3 left{line, 0, -half}, right{line, 0, half}, up{0, GoalHeight + Post, 0};
    build.tube(left, left + up, Post, White, 12);
    build.tube(right, right + up, Post, White, 12);
    build.tube(left + up - Vec3{0, 0, Post}, right + up + Vec3{0, 0, Post}, Post, White, 12);
    build.tube({back, 0.02f, -half}, {back, 0.02f, half}, 0.03f, White, 6);
    for (const float z : {-half, half}) {
        build.tube({line, 0.02f, z}, {back, 0.02f, z}, 0.03f, White, 6);
        const Vec3 stanchion{back + side * 1.1f, 0, z * 1.25f}; // holds the net from outside
        build.tube(stanchion, stanchion + Vec3{0, 2.6f, 0}, 0.045f, Grey, 6);
        build.tube(stanchion + Vec3{0, 2.55f, 0}, {back - side * 0.7f, GoalHeight, z}, 0.012f, Grey, 3);
    }
}

void flag(Builder& build, Vec3 foot) {
    build.tube(foot, foot + Vec3{0, 1.5f, 0}, 0.02f, White, 5);
    const Vec3 top = foot + Vec3{0, 1.5f, 0}, low = foot + Vec3{0, 1.15f, 0};
    build.quad(low, low + Vec3{0.42f, 0.05f, 0.08f}, top + Vec3{0.42f, -0.03f, 0.08f}, top, Club);
}

// One sheet of the net between four corners; it gives most in its middle.
void sheet(Mesh& mesh, Vec3 a, Vec3 b, Vec3 c, Vec3 d, float slack) {
    constexpr int Across = 20, Up = 10;
    const float width = length(b - a), height = length(d - a);
    const Vec3 out = direction(cross(b - a, d - a));
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    for (int j = 0; j <= Up; ++j)
        for (int i = 0; i <= Across; ++i) {
            const float u = static_cast<float>(i) / Across, v = static_cast<float>(j) / Up;
            const float give = 16 * u * (1 - u) * v * (1 - v);
            const Vec3 at = mix(mix(a, b, u), mix(d, c, u), v) + out * (slack * give);
            mesh.vertices.push_back({at, out, {1, 1, 1, std::sqrt(give)}, u * width, v * height});
        }
    for (std::uint32_t j = 0; j < Up; ++j)
        for (std::uint32_t i = 0; i < Across; ++i) {
            const std::uint32_t corner = first + j * (Across + 1) + i;
            for (const std::uint32_t step : {0u, 1u, Across + 2u, 0u, Across + 2u, Across + 1u})
                mesh.indices.push_back(corner + step);
        }
}

} // namespace

namespace {
// Drawn out from the far stand, so that nobody gets wet
void tunnel(Builder& build) {
    constexpr float Half = 1.6f, High = 2.5f, Mouth = -42.3f, Wall = -48.6f;
    constexpr int Arches = 5, Bends = 8;
    const auto at = [](float z, int bend) {
        const float angle = static_cast<float>(bend) * 180 / Bends * Radians;
        return Vec3{std::cos(angle) * Half, 1.3f + std::sin(angle) * (High - 1.3f), z};
    };
    for (int arch = 0; arch < Arches; ++arch) {
        const float near = mix(Mouth, Wall, static_cast<float>(arch) / Arches),
                    far = mix(Mouth, Wall, static_cast<float>(arch + 1) / Arches);
        const Paint& cloth = arch % 2 ? White : Club;
        for (const float x : {-Half, Half})
            build.quad({x, 0, near}, {x, 0, far}, {x, 1.3f, far}, {x, 1.3f, near}, cloth);
        for (int bend = 0; bend < Bends; ++bend)
            build.quad(at(near, bend), at(far, bend), at(far, bend + 1), at(near, bend + 1), cloth);
    }
    build.quad({-Half, 0, Wall + 1}, {Half, 0, Wall + 1}, {Half, High - 0.1f, Wall + 1},
               {-Half, High - 0.1f, Wall + 1}, Dark);
}
} // namespace

Model goals() {
    Model model;
    Builder build(model.parts[Model::Body]);
    tunnel(build);
    for (const float side : {-1.0f, 1.0f}) {
        goal(build, side);
        for (const float z : {-1.0f, 1.0f}) flag(build, {side * HalfLength, 0, z * HalfWidth});
    }
    return model;
}

Model net() {
    Model model;
    Mesh& mesh = model.parts[Model::Body];
    const float line = HalfLength + Post, half = GoalWidth / 2 + Post, top = GoalHeight;
    const float shelf = line + 1.15f,
                back = line + GoalDepth; // the top runs back, then the net falls to the bar
    sheet(mesh, {back, 0, half}, {back, 0, -half}, {shelf, top, -half}, {shelf, top, half}, -0.16f);
    sheet(mesh, {line, top, -half}, {line, top, half}, {shelf, top, half}, {shelf, top, -half}, -0.10f);
    for (const float z : {-half, half})
        sheet(mesh, {line, 0, z}, {back, 0, z}, {shelf, top, z}, {line, top, z}, z > 0 ? -0.05f : 0.05f);
    return model;
}

Model boards() {
    Model model;
    Builder build(model.parts[Model::Walls]);
    constexpr float Height = 0.95f;
    float along = 0;
    const auto board = [&](Vec3 from, Vec3 to) {
        const float size = length(to - from);
        const Vec3 up{0, Height, 0};
        constexpr int Steps = 8; // the mist needs a few
        for (int i = 0; i < Steps; ++i) {
            const float a = static_cast<float>(i) / Steps, b = static_cast<float>(i + 1) / Steps;
            const Vec3 left = mix(from, to, a), right = mix(from, to, b);
            build.quad(left, right, right + up, left + up, White, {along + size * a, 0, along + size * b, 1});
        }
        Builder back(model.parts[Model::Body]);
        const Vec3 behind = direction(cross(to - from, up)) * -0.25f;
        back.quad(to + behind, from + behind, from + up, to + up, Dark);
        along += size;
    };
    board({-57.5f, 0, -45.8f}, {-1.9f, 0, -45.8f}); // the tunnel comes out between them
    board({1.9f, 0, -45.8f}, {57.5f, 0, -45.8f});
    board({58.3f, 0, -43}, {58.3f, 0, 43});
    board({-58.3f, 0, 43}, {-58.3f, 0, -43});
    board({57.5f, 0, 45.4f}, {-57.5f, 0, 45.4f});
    return model;
}

namespace {
void chairs(Builder& build, int count, float step, const Paint& paint) {
    for (int i = 0; i < count; ++i) {
        const float x = (static_cast<float>(i) - static_cast<float>(count - 1) / 2) * step,
                    half = step * 0.42f;
        build.box({x - half, 0.36f, -0.05f}, {x + half, 0.46f, 0.42f}, paint, true);
        build.box({x - half, 0.46f, 0.36f}, {x + half, 1.12f, 0.48f}, paint);
    }
}
} // namespace

Model bench(int style) {
    Model model;
    Builder build(model.parts[Model::Body]);
    const float width = style == 0 ? 6.4f : 6.9f, half = width / 2;
    if (style == 0) { // a bench under a tin roof
        build.box({-half, 0.38f, 0}, {half, 0.46f, 0.45f}, Club, true);
        build.box({-half, 0, 0.75f}, {half, 1.95f, 0.82f}, Club);
        build.quad({-half - 0.2f, 2.05f, -0.55f}, {half + 0.2f, 2.05f, -0.55f}, {half + 0.2f, 1.9f, 0.95f},
                   {-half - 0.2f, 1.9f, 0.95f}, Club);
        for (const float x : {-half, half}) build.tube({x, 0, -0.45f}, {x, 2.05f, -0.45f}, 0.04f, White, 5);
        return model;
    }
    chairs(build, 7, 0.9f, style == 1 ? Dark : Club);
    const Paint& skin = Glass;
    Vec3 before{0, 0.1f, 1.05f};
    for (int i = 1; i <= 6; ++i) { // a bent shell
        const float angle = static_cast<float>(i) * 15.5f * Radians;
        const Vec3 next{0, 0.1f + 2.0f * std::sin(angle), -0.55f + 1.6f * std::cos(angle)};
        build.quad({-half, next.y, next.z}, {half, next.y, next.z}, {half, before.y, before.z},
                   {-half, before.y, before.z}, i < 3 ? Club : skin);
        before = next;
    }
    for (const float x : {-half, half}) {
        build.quad({x, 0, -0.2f}, {x, 0, 1.05f}, {x, 1.3f, 0.85f}, {x, 2.05f, -0.45f}, skin);
        build.tube({x, 0.05f, 1.05f}, {x, 1.3f, 0.9f}, 0.05f, style == 1 ? White : Club, 5);
        build.tube({x, 1.3f, 0.9f}, {x, 2.1f, -0.5f}, 0.05f, style == 1 ? White : Club, 5);
    }
    if (style == 2) build.box({-half - 0.1f, 2.0f, -0.75f}, {half + 0.1f, 2.25f, -0.45f}, Club, true);
    return model;
}

} // namespace place
