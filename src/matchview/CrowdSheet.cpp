#include "matchview/CrowdSheet.h"

#include "matchview/Spectator.h"

#include <array>
#include <random>

namespace matchview {

namespace {

struct Wardrobe {                // linear
    std::array<Vec3, 6> colours; // by Cloth
    Vec3 stripe;                 // of the scarf
};

constexpr Vec3 Skins[] = {{0.60f, 0.37f, 0.27f},
                          {0.53f, 0.32f, 0.23f},
                          {0.46f, 0.27f, 0.18f},
                          {0.24f, 0.125f, 0.075f},
                          {0.13f, 0.065f, 0.04f}};
constexpr Vec3 Hairs[] = {{0.02f, 0.016f, 0.014f}, {0.05f, 0.03f, 0.02f}, {0.14f, 0.08f, 0.04f},
                          {0.30f, 0.30f, 0.30f},   {0.35f, 0.25f, 0.12f}, {0.22f, 0.08f, 0.03f}};
constexpr unsigned FairHairs = 2; // the last ones: who is dark has none of them
// Winter coats and jeans: quiet, so that the clubs' colours speak
constexpr Vec3 Plain[] = {{0.030f, 0.035f, 0.050f}, {0.070f, 0.080f, 0.100f}, {0.045f, 0.070f, 0.140f},
                          {0.190f, 0.200f, 0.210f}, {0.110f, 0.085f, 0.060f}, {0.070f, 0.090f, 0.065f},
                          {0.090f, 0.130f, 0.210f}, {0.420f, 0.400f, 0.360f}};

Vec3 linear(Colour colour) {
    return {colour.red * colour.red, colour.green * colour.green, colour.blue * colour.blue};
}

template <std::size_t Size>
Vec3 oneOf(const Vec3 (&list)[Size], std::mt19937& dice) {
    return list[dice() % Size];
}

Wardrobe dress(Colour first, Colour second, bool isFan, std::mt19937& dice) {
    const unsigned taste = dice() % 100;
    const Vec3 plain = oneOf(Plain, dice), skin = oneOf(Skins, dice);
    const Vec3 hair = Hairs[dice() % (std::size(Hairs) - (skin.x < 0.3f ? FairHairs : 0))];
    const Vec3 legs = oneOf(Plain, dice);
    const float worn = 0.66f + 0.34f * static_cast<float>(dice() % 100) / 100;
    const Vec3 shirt = !isFan ? plain : taste < 78 ? linear(first) : linear(second) * 0.8f;
    const float grey = (shirt.x + shirt.y + shirt.z) / 3;
    const bool swapped = dice() % 2;
    return {{Vec3{}, mix(shirt, Vec3{grey, grey, grey}, 0.12f) * worn, linear(swapped ? second : first), skin,
             hair, legs * 0.7f},
            linear(swapped ? first : second)};
}

// Adds one person to a cell, from a picture twice as fine
void stand(const Pixels& people, Pixels& sheet, int who, int pose, int left, int top, bool flipped,
           const Wardrobe& clothes, Vec3 shine) {
    for (int y = 0; y < CrowdSheet::CellHeight; ++y)
        for (int x = 0; x < Spectator::Width / 2; ++x) {
            Vec3 colour;
            int found = 0;
            for (int part = 0; part < 4; ++part) {
                const int column = x * 2 + part % 2, row = y * 2 + part / 2;
                const std::uint8_t* point =
                    people.at(who * Spectator::Width + (flipped ? Spectator::Width - 1 - column : column),
                              pose * Spectator::Height + row);
                if (point[3] == 0) continue;
                ++found;
                const bool isStripe = point[0] == static_cast<int>(Cloth::Scarf) && column / 19 % 2;
                colour += (isStripe ? clothes.stripe : clothes.colours[point[0]])
                          * (static_cast<float>(point[1]) / 255);
            }
            if (found < 2) continue;
            const Vec3 shown = tone(times(colour * (1.0f / static_cast<float>(found)), shine));
            std::uint8_t* out = sheet.at(left + x, top + y);
            out[0] = static_cast<std::uint8_t>(shown.x * 255);
            out[1] = static_cast<std::uint8_t>(shown.y * 255);
            out[2] = static_cast<std::uint8_t>(shown.z * 255);
            out[3] = 255;
        }
}

// Points beside a figure take its colour, or smaller pictures of the sheet would have dark rims.
void bleed(Pixels& sheet) {
    for (int pass = 0; pass < 3; ++pass) {
        const Pixels before = sheet;
        for (int y = 1; y + 1 < sheet.height; ++y)
            for (int x = 1; x + 1 < sheet.width; ++x) {
                std::uint8_t* point = sheet.at(x, y);
                if (point[0] || point[1] || point[2] || point[3]) continue;
                for (const auto& [i, j] : {std::pair(-1, 0), {1, 0}, {0, -1}, {0, 1}}) {
                    const std::uint8_t* next = before.at(x + i, y + j);
                    if (next[0] || next[1] || next[2]) {
                        std::copy_n(next, 3, point);
                        break;
                    }
                }
            }
    }
}

} // namespace

Pixels CrowdSheet::dye(const Pixels& people, Colour first, Colour second, const Light& light, unsigned seed) {
    Pixels sheet(Pairs * CellWidth, Spectator::Poses * CellHeight);
    const Vec3 shine = light.on(direction({0, 0.7f, 0.7f}), light.shadows ? 0.75f : 1.0f) * 1.12f;
    std::mt19937 dice(seed);
    for (int pair = 0; pair < Pairs; ++pair)
        for (const int seat : {0, 1}) {
            const Wardrobe clothes = dress(first, second, pair < Fans, dice);
            const int who = static_cast<int>(dice() % Spectator::People);
            const bool flipped = dice() % 2;
            constexpr int Place = CellWidth / 2 - Spectator::Width / 4; // of somebody in the middle
            const int left = Place + (seat ? 16 : -16) - (seat ? 5 : -5),
                      shift = static_cast<int>(dice() % 4);
            for (int pose = 0; pose < Spectator::Poses; ++pose)
                stand(people, sheet, who, pose,
                      std::clamp(left, 0, CellWidth - Spectator::Width / 2) + pair * CellWidth,
                      pose * CellHeight - (pose ? shift : 0), flipped, clothes, shine);
        }
    bleed(sheet);
    return sheet;
}

} // namespace matchview
