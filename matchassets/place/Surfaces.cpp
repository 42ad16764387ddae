#include "Surfaces.h"

#include "matchview/Vector.h"

#include <functional>
#include <random>

namespace place {

using namespace matchview;

namespace {

// Random values on a grid of `cells`, smoothly joined; repeats after 1.
class Waves {
  public:
    Waves(int cells, unsigned seed) : cells(cells), values(static_cast<std::size_t>(cells) * cells) {
        std::mt19937 dice(seed);
        for (float& value : values) value = static_cast<float>(dice() % 10000) / 10000;
    }
    float at(float x, float y) const {
        const float u = x * static_cast<float>(cells), v = y * static_cast<float>(cells);
        const int i = static_cast<int>(u), j = static_cast<int>(v);
        const float a = smoothStep(0, 1, u - static_cast<float>(i)),
                    b = smoothStep(0, 1, v - static_cast<float>(j));
        return mix(mix(value(i, j), value(i + 1, j), a), mix(value(i, j + 1), value(i + 1, j + 1), a), b);
    }

  private:
    float value(int i, int j) const {
        return values[static_cast<std::size_t>(j % cells) * cells + i % cells];
    }
    int cells;
    std::vector<float> values;
};

Pixels paint(int size, const std::function<Vec3(float, float)>& colour) {
    Pixels pixels(size, size);
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            const Vec3 shade = colour((static_cast<float>(x) + 0.5f) / static_cast<float>(size),
                                      (static_cast<float>(y) + 0.5f) / static_cast<float>(size));
            std::uint8_t* point = pixels.at(x, y);
            int channel = 0;
            for (const float value : {shade.x, shade.y, shade.z, 1.0f})
                point[channel++] = static_cast<std::uint8_t>(std::clamp(value, 0.0f, 1.0f) * 255);
        }
    return pixels;
}
Pixels grey(int size, const std::function<float(float, float)>& shade) {
    return paint(size, [&](float x, float y) {
        const float value = shade(x, y);
        return Vec3{value, value, value};
    });
}

} // namespace

Pixels seat() {
    return grey(64, [](float x, float y) {
        const float side = std::min(x, 1 - x), gap = smoothStep(0.03f, 0.09f, side);
        const bool isBack = y > 0.45f;
        const float share = isBack ? (y - 0.45f) / 0.55f : y / 0.45f;
        const float bulge = isBack ? 0.72f + 0.28f * share : 0.95f - 0.35f * share;
        const float rim = smoothStep(0.0f, 0.08f, isBack ? 1 - share : share);
        return mix(0.16f, bulge * (0.86f + 0.14f * rim), gap);
    });
}

Pixels wall() {
    const Waves coarse(8, 1), fine(64, 2);
    return grey(256, [&](float x, float y) {
        const float joint = std::min({x, 1 - x, std::abs(x - 0.5f), y, 1 - y});
        const float grain = 0.80f + 0.12f * coarse.at(x, y) + 0.08f * fine.at(x, y);
        return grain * mix(0.70f, 1.0f, smoothStep(0.002f, 0.010f, joint));
    });
}

Pixels sheet() {
    const Waves coarse(6, 3);
    return grey(128, [&](float x, float y) {
        const float rib = 0.5f + 0.5f * std::cos(x * 8 * 360 * Radians);
        return (0.80f + 0.14f * rib) * (0.92f + 0.10f * coarse.at(x, y))
               * mix(0.8f, 1.0f, smoothStep(0, 0.02f, std::min(y, 1 - y)));
    });
}

Pixels noise() {
    const Waves a(6, 1), b(13, 2), c(29, 3), d(64, 4), e(160, 5), f(256, 6);
    return paint(512, [&](float x, float y) {
        return Vec3{a.at(x, y) * 0.5f + b.at(x, y) * 0.3f + c.at(x, y) * 0.2f,
                    b.at(x, y) * 0.35f + c.at(x, y) * 0.30f + d.at(x, y) * 0.35f,
                    d.at(x, y) * 0.25f + e.at(x, y) * 0.35f + f.at(x, y) * 0.40f};
    });
}

Pixels blades() {
    constexpr int Size = 512, Blades = 26000;
    std::vector<float> grown(Size * Size, 0.30f);
    std::mt19937 dice(17);
    const auto draw = [&dice] { return static_cast<float>(dice() % 10000) / 10000; };
    for (int blade = 0; blade < Blades; ++blade) { // later ones stand higher, and in more light
        const float x = draw() * Size, y = draw() * Size, turn = draw() * 360 * Radians,
                    reach = 7 + 13 * draw(), bend = (draw() - 0.5f) * 0.08f, own = draw();
        const float high = static_cast<float>(blade) / Blades;
        for (float step = 0; step < reach; step += 0.7f) {
            const float angle = turn + bend * step;
            const int i = static_cast<int>(x + std::cos(angle) * step),
                      j = static_cast<int>(y + std::sin(angle) * step);
            grown[static_cast<std::size_t>(j & (Size - 1)) * Size + (i & (Size - 1))] =
                mix(0.26f, 0.80f, high * 0.55f + own * 0.45f) * (0.72f + 0.36f * step / reach);
        }
    }
    float sum = 0;
    for (const float value : grown) sum += value;
    const float even = 0.5f * Size * Size / sum;
    return grey(Size, [&](float x, float y) {
        return grown[static_cast<std::size_t>(y * Size) * Size + static_cast<std::size_t>(x * Size)] * even;
    });
}

} // namespace place
