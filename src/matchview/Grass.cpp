#include "matchview/Grass.h"

#include <array>
#include <numbers>
#include <thread>

namespace matchview {

namespace {

// White of the lines, 0 to 255, drawn shape by shape
class Lines {
  public:
    Lines(int width, int height)
        : width(width), height(height), white(static_cast<std::size_t>(width) * height) {
        draw();
    }
    const std::uint8_t* row(int y) const { return &white[static_cast<std::size_t>(y) * width]; }
    bool isNear(float x, float z) const {            // within a broom's width
        constexpr float Broom = 0.45f, Step = 0.09f; // metres
        const float size = static_cast<float>(width) / Grass::Length;
        for (float across = -Broom; across <= Broom; across += Step)
            for (float along = -Broom; along <= Broom; along += Step) {
                const int i = static_cast<int>((x + along + Grass::Length / 2) * size),
                          j = static_cast<int>((z + across + Grass::Width / 2) * size);
                if (i >= 0 && i < width && j >= 0 && j < height && row(j)[i]) return true;
            }
        return false;
    }

  private:
    static constexpr float Half = 0.07f; // of a line's width

    void draw() {
        constexpr float BoxDepth = 16.5f, BoxWidth = 40.3f, GoalAreaDepth = 5.5f, GoalAreaWidth = 18.3f;
        constexpr float Spot = 11, Circle = 9.15f, CornerArc = 1;
        frame(-HalfLength, HalfLength, HalfWidth);
        line(0, 0, -HalfWidth, HalfWidth);
        ring(0, 0, Circle, [](float, float) { return true; });
        ring(0, 0, 0.08f, [](float, float) { return true; });
        for (const float side : {-1.0f, 1.0f}) {
            const float goal = side * HalfLength;
            frame(goal, goal - side * BoxDepth, BoxWidth / 2);
            frame(goal, goal - side * GoalAreaDepth, GoalAreaWidth / 2);
            const float spot = goal - side * Spot;
            ring(spot, 0, 0.07f, [](float, float) { return true; });
            ring(spot, 0, Circle, [&](float x, float) { return std::abs(x - goal) > BoxDepth; });
            for (const float across : {-HalfWidth, HalfWidth})
                ring(goal, across, CornerArc,
                     [&](float x, float z) { return std::abs(x) < HalfLength && std::abs(z) < HalfWidth; });
        }
    }
    void frame(float from, float to, float half) {
        line(from, to, -half, -half);
        line(from, to, half, half);
        line(from, from, -half, half);
        line(to, to, -half, half);
    }
    void line(float x0, float x1, float z0, float z1) {
        const float left = std::min(x0, x1) - Half, right = std::max(x0, x1) + Half,
                    far = std::min(z0, z1) - Half, near = std::max(z0, z1) + Half;
        each(left, right, far, near, [&](float x, float z) {
            return std::min({x - left, right - x, z - far, near - z});
        });
    }
    template <class Inside>
    void ring(float x0, float z0, float radius, Inside inside) {
        const float out = radius + Half;
        each(x0 - out, x0 + out, z0 - out, z0 + out, [&](float x, float z) {
            return inside(x, z) ? Half - std::abs(std::hypot(x - x0, z - z0) - radius) : -1.0f;
        });
    }
    // `depth` says how far inside a shape a place lies.
    template <class Depth>
    void each(float left, float right, float far, float near, Depth depth) {
        const float size = static_cast<float>(width) / Grass::Length;
        const auto column = [&](float x) {
            return std::clamp(static_cast<int>((x + Grass::Length / 2) * size), 0, width - 1);
        };
        const auto line = [&](float z) {
            return std::clamp(static_cast<int>((z + Grass::Width / 2) * size), 0, height - 1);
        };
        for (int j = line(far) - 1; j <= line(near) + 1; ++j)
            for (int i = column(left) - 1; i <= column(right) + 1; ++i) {
                const float x = (static_cast<float>(i) + 0.5f) / size - Grass::Length / 2,
                            z = (static_cast<float>(j) + 0.5f) / size - Grass::Width / 2;
                const float share = std::clamp(depth(x, z) * size + 0.5f, 0.0f, 1.0f);
                std::uint8_t& point = white[static_cast<std::size_t>(j) * width + i];
                point = std::max(point, static_cast<std::uint8_t>(share * 255));
            }
    }

    int width, height;
    std::vector<std::uint8_t> white;
};

float stripes(float at, float width) {
    return std::clamp(std::sin(at * std::numbers::pi_v<float> / width) * 14, -1.0f, 1.0f);
}

struct Ground {       // of one place in each eight points, as the screen shows it, 0 to 255
    Vec3 dark, light; // the two ends of the grain
    Vec3 line;
};

constexpr int Coarse = 8;

} // namespace

float Grass::mown(int pattern, float x, float z) {
    constexpr float Band = 2 * HalfLength / 18, Across = 2 * HalfWidth / 14;
    const float along = stripes(x + HalfLength, Band), across = stripes(z + HalfWidth, Across);
    switch (pattern % Patterns) {
    case 1:
        return 0.62f * along + 0.38f * across; // chequered
    case 2:
        return across; // along the pitch
    case 3:
        return stripes((x + z) * 0.7071f, 5.5f); // slanting
    case 4:
        return 0.5f * stripes((x + z) * 0.7071f, 7.4f) + 0.5f * stripes((x - z) * 0.7071f, 7.4f); // diamonds
    case 5:
        return stripes(std::hypot(x, z), 5.2f); // rings
    case 6:
        return stripes(x + HalfLength, Band / 2); // narrow
    case 7:
        return along * across; // squares
    case 8:
        return stripes(std::abs(x) + std::abs(z), 6.5f); // arrows to the goals
    case 9:
        return stripes(x + 4 * std::sin(z * 0.16f), Band); // waves
    case 10:
        return std::hypot(x, z) < 20 ? stripes(std::hypot(x, z), 5) : along;
    case 11:
        return stripes(std::atan2(z, x) * 23, 6); // rays
    default:
        return along;
    }
}

Pixels Grass::paint(const Pixels& noise, const Light& light, const Shade& shade, int points) const {
    const int height = static_cast<int>(static_cast<float>(points) * Width / Length) / Coarse * Coarse;
    Pixels picture(points, height);
    const Lines lines(points, height);
    const int columns = points / Coarse + 1, rows = height / Coarse + 1;
    std::vector<Ground> ground(static_cast<std::size_t>(columns) * rows);

    const auto grain = [&](float x, float z, int channel) {
        const int mask = noise.width - 1;
        return static_cast<float>(
                   noise.at(static_cast<int>(x * static_cast<float>(noise.width)) & mask,
                            static_cast<int>(z * static_cast<float>(noise.width)) & mask)[channel])
               / 255;
    };
    // Thin where they play, deeper beside the pitch; the lines have been swept
    const auto snowAt = [&](float x, float z, float patch, float spot) {
        const float beside = smoothStep(0, 3, std::max(std::abs(x) - HalfLength, std::abs(z) - HalfWidth));
        const float lies = 0.30f + 0.9f * (patch - 0.5f) + 0.5f * (spot - 0.5f) + 0.45f * beside;
        return snow * (lines.isNear(x, z) ? 0.15f : 1.0f) * std::clamp(lies, 0.05f, 1.0f) * 1.4f;
    };
    const auto coarse = [&](int i, int j) {
        const float x = (static_cast<float>(i) / static_cast<float>(columns - 1) - 0.5f) * Length,
                    z = (static_cast<float>(j) / static_cast<float>(rows - 1) - 0.5f) * Width;
        const float way = mown(pattern, x, z), patch = grain(x * 0.021f + 3, z * 0.021f + 3, 0),
                    spot = grain(x * 0.11f + 7, z * 0.11f + 7, 1);
        Vec3 colour = mix(Vec3{0.046f, 0.108f, 0.026f}, Vec3{0.080f, 0.160f, 0.038f}, 0.5f + 0.5f * way);
        colour = colour * (0.80f + 0.22f * patch + 0.24f * (spot - 0.5f));
        const float goal =
            std::hypot((std::abs(x) - HalfLength + 3) * 0.8f, z * 0.45f); // worn where the keepers stand
        colour = mix(colour, {0.15f, 0.14f, 0.055f},
                     std::clamp(0.34f * (1 - goal / 4.5f), 0.0f, 0.3f)
                         + std::clamp((patch - 0.62f) * 0.9f, 0.0f, 0.14f));
        const float outside = std::max(std::abs(x) - HalfLength - 4.6f, std::abs(z) - HalfWidth - 4.6f);
        colour = mix(colour, {0.16f, 0.165f, 0.17f}, smoothStep(0.0f, 0.15f, outside)); // a path runs round
        if (snow > 0) colour = mix(colour, {0.58f, 0.63f, 0.70f}, snowAt(x, z, patch, spot));
        // The stands in the sun throw some of it back.
        const float sun =
            light.shadows ? mix(0.14f, 1.0f, shade.sunAt({x, 0.05f, z}, light.sunDirection)) : 1.0f;
        const Vec3 shine = light.on({0, 1, 0}, sun) * (light.reaches({x, 0, z}) * (1 - 0.16f * wet));
        return Ground{tone(times(colour, shine) * 0.62f) * 255, tone(times(colour, shine) * 1.38f) * 255,
                      tone(times({0.74f, 0.78f, 0.74f}, shine)) * 255};
    };
    const auto rowsOfGround = [&](int from, int to) {
        for (int j = from; j < to; ++j)
            for (int i = 0; i < columns; ++i)
                ground[static_cast<std::size_t>(j) * columns + i] = coarse(i, j);
    };
    const auto rowsOfPicture = [&](int from, int to) {
        std::array<float, 512> blades; // the fine grain of this row; it repeats
        for (int y = from; y < to; ++y) {
            for (std::size_t x = 0; x < blades.size(); ++x)
                blades[x] = static_cast<float>(noise.at(static_cast<int>(x * 2) & (noise.width - 1),
                                                        (y * 3 / 2) & (noise.width - 1))[2])
                            / 255;
            const float down = static_cast<float>(y % Coarse) / Coarse;
            const Ground* upper = &ground[static_cast<std::size_t>(y / Coarse) * columns];
            const Ground* lower = upper + columns;
            const std::uint8_t* white = lines.row(y);
            std::uint8_t* point = picture.at(0, y);
            for (int i = 0; i < points / Coarse; ++i, white += Coarse) {
                Vec3 dark = mix(upper[i].dark, lower[i].dark, down),
                     light = mix(upper[i].light, lower[i].light, down);
                const Vec3 darker =
                    (mix(upper[i + 1].dark, lower[i + 1].dark, down) - dark) * (1.0f / Coarse);
                const Vec3 lighter =
                    (mix(upper[i + 1].light, lower[i + 1].light, down) - light) * (1.0f / Coarse);
                const float* blade = &blades[static_cast<std::size_t>(i * Coarse) % blades.size()];
                for (int k = 0; k < Coarse; ++k, point += 4) {
                    Vec3 colour = mix(dark, light, blade[k]);
                    if (white[k])
                        colour = mix(colour, upper[i].line, static_cast<float>(white[k]) / 255 * 0.92f);
                    point[0] = static_cast<std::uint8_t>(colour.x);
                    point[1] = static_cast<std::uint8_t>(colour.y);
                    point[2] = static_cast<std::uint8_t>(colour.z);
                    point[3] = 255;
                    dark += darker;
                    light += lighter;
                }
            }
        }
    };
    const auto together = [](int count, const auto& work) {
        constexpr int Workers = 8;
        std::vector<std::jthread> threads;
        for (int i = 0; i < Workers; ++i)
            threads.emplace_back(work, count * i / Workers, count * (i + 1) / Workers);
    };
    together(rows, rowsOfGround);
    together(height, rowsOfPicture);
    return picture;
}

} // namespace matchview
