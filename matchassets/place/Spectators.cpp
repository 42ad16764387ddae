#include "Spectators.h"

#include "matchview/Spectator.h"
#include "matchview/Vector.h"

#include <array>
#include <random>

namespace place {

namespace {

using namespace matchview;

struct Limb { // tapers from one joint to the next
    float ax, ay, bx, by, from, to;
    Cloth cloth;
};

// Metres, the feet at 0
struct Pose {
    float hips, shoulders;
    float elbowX, elbowY, handX, handY;
    float headDrop;
};
constexpr std::array<std::array<Pose, 4>, 4> Poses = {{
    {{{0.90f, 1.42f, 0.36f, 1.50f, 0.09f, 1.74f, 0.03f}, // hands on the head
      {0.90f, 1.40f, 0.25f, 1.14f, 0.22f, 0.88f, 0.07f},
      {0.90f, 1.42f, 0.30f, 1.28f, 0.07f, 1.52f, 0.06f},
      {0.48f, 0.98f, 0.24f, 0.74f, 0.06f, 1.05f, 0.07f}}}, // the face in the hands
    {{{0.48f, 1.02f, 0.26f, 0.76f, 0.12f, 0.58f, 0},
      {0.48f, 1.02f, 0.25f, 0.78f, 0.05f, 0.80f, 0},
      {0.48f, 1.00f, 0.27f, 0.74f, 0.20f, 0.55f, 0.02f},
      {0.48f, 1.03f, 0.24f, 0.80f, 0.06f, 0.90f, 0}}},
    {{{0.92f, 1.46f, 0.27f, 1.17f, 0.24f, 0.92f, 0},
      {0.92f, 1.46f, 0.28f, 1.20f, 0.07f, 1.28f, 0}, // claps
      {0.92f, 1.45f, 0.28f, 1.18f, 0.10f, 1.12f, 0},
      {0.92f, 1.46f, 0.33f, 1.52f, 0.30f, 1.78f, 0}}},
    {{{0.94f, 1.49f, 0.32f, 1.66f, 0.36f, 1.96f, -0.02f},
      {0.94f, 1.49f, 0.34f, 1.60f, 0.26f, 1.90f, -0.02f},
      {0.94f, 1.48f, 0.30f, 1.68f, 0.20f, 2.00f, -0.02f},
      {0.94f, 1.49f, 0.36f, 1.62f, 0.38f, 1.92f, -0.02f}}},
}};

class Painter {
  public:
    Painter(Pixels& sheet, int left, int top) : sheet(sheet), left(left), top(top) {}

    void limb(const Limb& limb) {
        const float minX = std::min(limb.ax - limb.from, limb.bx - limb.to),
                    maxX = std::max(limb.ax + limb.from, limb.bx + limb.to);
        const float minY = std::min(limb.ay - limb.from, limb.by - limb.to),
                    maxY = std::max(limb.ay + limb.from, limb.by + limb.to);
        each(
            minX, maxX, minY, maxY,
            [&](float x, float y) -> float {
                const float wx = limb.bx - limb.ax, wy = limb.by - limb.ay;
                const float share =
                    std::clamp(((x - limb.ax) * wx + (y - limb.ay) * wy) / std::max(wx * wx + wy * wy, 1e-6f),
                               0.0f, 1.0f);
                const float dx = x - limb.ax - wx * share, dy = y - limb.ay - wy * share,
                            size = mix(limb.from, limb.to, share);
                return shadeOf(dx / size, dy / size);
            },
            limb.cloth);
    }

    void oval(float x, float y, float wide, float high, Cloth cloth, float above = -10) {
        each(
            x - wide, x + wide, y - high, y + high,
            [&](float px, float py) -> float {
                return py < above ? -1 : shadeOf((px - x) / wide, (py - y) / high);
            },
            cloth);
    }

  private:
    // Round things are lit from above and a little from the left; outside it is negative.
    static float shadeOf(float x, float y) {
        const float rim = x * x + y * y;
        if (rim > 1) return -1;
        return std::clamp(0.52f + 0.30f * std::sqrt(1 - rim) + 0.22f * y - 0.10f * x, 0.0f, 1.0f);
    }

    template <class Shade>
    void each(float minX, float maxX, float minY, float maxY, Shade shade, Cloth cloth) {
        constexpr float Size = Spectator::PointsPerMetre;
        const int middle = Spectator::Width / 2;
        for (int j = std::max(0, static_cast<int>(minY * Size));
             j <= std::min(Spectator::Height - 1, static_cast<int>(maxY * Size) + 1); ++j)
            for (int i = std::max(1, middle + static_cast<int>(minX * Size) - 1);
                 i <= std::min(Spectator::Width - 2, middle + static_cast<int>(maxX * Size) + 1); ++i) {
                const float light = shade((static_cast<float>(i - middle) + 0.5f) / Size,
                                          (static_cast<float>(j) + 0.5f) / Size);
                if (light < 0) continue;
                std::uint8_t* point = sheet.at(left + i, top + Spectator::Height - 1 - j);
                point[0] = static_cast<std::uint8_t>(cloth);
                point[1] = static_cast<std::uint8_t>(light * 255);
                point[3] = 255;
            }
    }

    Pixels& sheet;
    int left, top;
};

void person(Painter& paint, int who, int pose) {
    std::mt19937 dice(static_cast<unsigned>(who) * 977 + 5);
    const auto draw = [&dice](float low, float high) {
        return mix(low, high, static_cast<float>(dice() % 1000) / 1000);
    };
    const Pose& joints = Poses[pose][who % 4];
    const float girth = draw(0.90f, 1.16f), size = draw(0.92f, 1.04f), lean = draw(-0.03f, 0.03f),
                hair = draw(0, 1);
    const bool sits = joints.hips < 0.6f;
    const float hips = joints.hips * size, chest = joints.shoulders * size, wide = 0.165f * girth;
    const auto joint = [&](float height) { return height * size; };
    for (const float side : {-1.0f, 1.0f}) {
        if (sits) {
            paint.limb(
                {side * 0.11f, joint(0.44f), side * 0.13f, joint(0.05f), 0.060f, 0.05f, Cloth::Trousers});
            paint.limb({side * 0.09f, hips, side * 0.12f, joint(0.47f), 0.085f, 0.075f, Cloth::Trousers});
        } else {
            paint.limb({side * 0.085f, hips, side * 0.11f, 0.06f, 0.088f, 0.055f, Cloth::Trousers});
        }
    }
    paint.limb({lean, chest - 0.07f, lean * 0.3f, hips + 0.02f, wide, 0.145f * girth, Cloth::Shirt});
    const float neck = chest + 0.075f * size, head = chest + (0.195f - joints.headDrop) * size;
    paint.limb({lean, chest - 0.02f, lean, neck, 0.06f, 0.05f, Cloth::Skin});
    const bool longHair = hair > 0.62f;
    if (longHair) paint.oval(lean, head - 0.05f, 0.105f, 0.15f, Cloth::Hair);
    paint.oval(lean, head, 0.082f * size, 0.112f * size, Cloth::Skin);
    if (hair > 0.08f)
        paint.oval(lean, head + 0.028f, 0.092f * size, 0.100f * size, Cloth::Hair,
                   head + (who % 5 == 0 ? 0.03f : 0.045f));
    if (who % 3 == 0)
        paint.limb({lean - 0.10f, chest + 0.03f, lean + 0.10f, chest + 0.03f, 0.045f, 0.045f, Cloth::Scarf});
    for (const float side : {-1.0f, 1.0f}) {
        const float shoulder = lean + side * wide * 0.98f, elbow = lean + side * joints.elbowX * girth,
                    hand = lean + side * joints.handX;
        paint.limb({shoulder, chest - 0.055f, elbow, joint(joints.elbowY), 0.058f, 0.047f, Cloth::Shirt});
        paint.limb({elbow, joint(joints.elbowY), hand, joint(joints.handY), 0.044f, 0.034f,
                    who % 2 ? Cloth::Skin : Cloth::Shirt});
        paint.oval(hand, joint(joints.handY), 0.042f, 0.048f, Cloth::Skin);
    }
    if ((pose == 3 && who % 4 == 0) || (pose == 2 && who == 3)) // a scarf held high
        paint.limb({lean - joints.handX, joint(joints.handY), lean + joints.handX, joint(joints.handY), 0.05f,
                    0.05f, Cloth::Scarf});
}

} // namespace

Pixels spectators() {
    Pixels sheet(Spectator::People * Spectator::Width, Spectator::Poses * Spectator::Height);
    for (int pose = 0; pose < Spectator::Poses; ++pose)
        for (int who = 0; who < Spectator::People; ++who) {
            Painter paint(sheet, who * Spectator::Width, pose * Spectator::Height);
            person(paint, who, pose);
        }
    return sheet;
}

} // namespace place
