/*
 * Draws two kinds of picture that grow with a level, a shield for the manager and a scene with a
 * club building, and names the file each scene belongs in. For a scene, drawFacility makes a Site,
 * which paints sky, hills and grass, then hands it to the build function that matches the name.
 * They share the Site's one drawing, and later shapes lie over earlier ones, so the order of calls
 * decides what is hidden. The build functions work out the height of a roof for themselves, with
 * the same sum as Site::house.
 */
#include "Levels.h"

#include "Charges.h"
#include "Letters.h"

#include <algorithm>
#include <fmt/format.h>

namespace pictures {
namespace {

Path box(double x, double y, double width, double height) {
    return std::vector<Point>{{x, y}, {x + width, y}, {x + width, y + height}, {x, y + height}};
}

constexpr double GROUND = 78; // the line on which the buildings stand

// A piece of land, seen from the front.
class Site {
  public:
    Site() {
        drawing.fill(box(0, 0, 160, 100), Paint("24406b"));
        drawing.fill(Path("M0 52Q30 36 62 50Q98 34 160 54L160 100L0 100Z"), Paint("1f3a5e"));
        drawing.fill(box(0, GROUND, 160, 22), Paint("2f8f4e"));
        drawing.fill(box(0, GROUND, 160, 3), Paint("257a41"));
    }

    // Windows are 4.5 wide, and the space left over is shared out evenly between them and the two
    // walls. A width of 34 gives 31 / 7 = 4 columns and gaps of (34 - 18) / 5 = 3.2.
    void house(double x, double width, int floors, Paint wall, Paint light) {
        const double height = floors * 10 + 3;
        const double top = GROUND - height;
        drawing.fill(box(x, top, width, height), wall);
        Path windows;
        const int columns = static_cast<int>((width - 3) / 7);
        const double gap = (width - columns * 4.5) / (columns + 1);
        for (int floor = 0; floor < floors; ++floor) {
            for (int i = 0; i < columns; ++i) {
                windows += box(x + gap + i * (4.5 + gap), top + 4 + floor * 10, 4.5, 5.5);
            }
        }
        drawing.fill(windows, light);
        // The shade on the right comes after the windows, so that it dims them together with the
        // wall.
        drawing.fill(box(x + width * 0.62, top, width * 0.38, height), Paint(0, 0, 0), 0.12);
    }

    void tree(double x) {
        drawing.fill(box(x - 0.8, GROUND - 8, 1.6, 8), Paint("6b4a2b"));
        drawing.fill(Path(fmt::format("O{} {} 5.5", x, GROUND - 11)), Paint("3fae62"));
    }

    void floodlight(double x, double height) {
        drawing.fill(box(x - 0.7, GROUND - height, 1.4, height), Paint("a3b1ca"));
        drawing.fill(box(x - 5, GROUND - height - 4, 10, 5), Paint("fdf3c4"));
    }

    void flag(double x, double y, Paint paint) {
        drawing.fill(box(x - 0.5, y - 14, 1, 14), Paint("d5deeb"));
        drawing.fill(Path(std::vector<Point>{{x, y - 14}, {x + 9, y - 11}, {x, y - 8}}), paint);
    }

    void goal(double x, double width) {
        drawing.stroke(Path(fmt::format("M{0} 93L{0} 82L{1} 82L{1} 93", x, x + width)), WHITE, 1.4);
    }

    Drawing drawing{160, 100};
};

void buildClubzone(Site& site, int level) {
    const double width = 34 + level * 6;
    const double x = 80 - width / 2;
    const int floors = 1 + level / 3;
    site.house(x, width, floors, Paint("e9eef6"), Paint("3d6fb5"));
    // The same height as in house(), 10 a floor and 3 for the top. If one changes, the other has
    // to follow, or the roof and the flags part from the wall.
    const double top = GROUND - floors * 10 - 3;
    site.drawing.fill(box(x - 2, GROUND - 11, width + 4, 4), Paint("e5484d"));
    site.drawing.fill(box(x - 2, top - 3, width + 4, 4), Paint("c33a3f"));
    // The flags spread from 4 right of the left wall to 8 short of the right one. Levels 0 and 1
    // have a single flag, and there max() prevents a division by zero. Level 10 has six, 82 / 5 =
    // 16.4 apart.
    for (int i = 0; i <= level / 2; ++i) {
        site.flag(x + 4 + i * (width - 12) / std::max(1, level / 2), top - 3, i % 2 ? GOLD : Paint("e5484d"));
    }
}

void buildYouth(Site& site, int level) {
    const double width = 24 + level * 3.2;
    const int floors = 1 + level / 4;
    const double top = GROUND - floors * 10 - 3;
    // The side wing begins 2 to the right of the main house. Both the house and this offset use
    // half the width, so the wing moves outwards as the house grows.
    if (level >= 3)
        site.house(62 + width / 2, 16 + level * 2.6, 1 + level / 5, Paint("d9a066"), Paint("fdf3c4"));
    site.house(60 - width / 2, width, floors, Paint("f2c48d"), Paint("fdf3c4"));
    site.drawing.fill(std::vector<Point>{{57 - width / 2, top}, {60, top - 11}, {63 + width / 2, top}},
                      Paint("a8503a"));
    site.goal(16, 12);
    if (level >= 5) site.goal(130, 14);
}

void buildTraining(Site& site, int level) {
    const double half = 18 + level * 3.4;
    const double top = GROUND - 14 - level * 2;
    // The roof's curve starts and ends at top + 8 and is pulled towards top - 8. A Q curve gets
    // halfway to its handle, so the roof just reaches `top`.
    const Path hall(fmt::format("M{0} {2}L{0} {3}Q80 {4} {1} {3}L{1} {2}Z", 80 - half, 80 + half, GROUND,
                                top + 8, top - 8));
    site.drawing.fill(hall, Paint("dfe7f2"));
    // The line runs downwards, so cut() keeps what is right of it: the shaded end of the hall.
    site.drawing.fill(cut(hall.corners(), {80 + half * 0.3, 0}, {80 + half * 0.3, 100}), Paint(0, 0, 0),
                      0.12);
    site.drawing.fill(box(80 - half + 4, GROUND - 9, half * 2 - 8, 6), Paint("3d8bd9"));
    // Even numbers stand on the left and odd ones on the right, each pair further in and lower.
    // Level 10 puts them at 8, 152, 20 and 142, with heights of 54, 51, 48 and 45.
    for (int i = 0; i < std::min(4, level / 2); ++i)
        site.floodlight(i % 2 ? 157 - i * 5 : 8 + i * 6, 44 + level - i * 3);
    site.goal(24, 14);
    site.goal(122, 14);
    for (int i = 0; i < 3 + level / 2; ++i) {
        const double x = 52 + i * 8;
        site.drawing.fill(std::vector<Point>{{x, 93}, {x + 2, 87}, {x + 4, 93}}, Paint("f58b3c"));
    }
}

void buildScout(Site& site, int level) {
    // The product comes before the whole-number division: level 3 gives 6 / 5 = 1 and so two
    // floors, while level 10 gives five.
    const int floors = 1 + level * 2 / 5;
    const double top = GROUND - floors * 10 - 3;
    // This wing starts at 88 and the main house ends at 92, so the wing is painted first and its
    // edge disappears behind the house.
    if (level >= 4) site.house(88, 14 + level * 2.5, 1 + level / 4, Paint("6c80a6"), Paint("bfe3ff"));
    site.house(62, 30, floors, Paint("8fa3c7"), Paint("e4f4ff"));
    site.drawing.fill(box(76.4, top - 9, 1.2, 9), Paint("d5deeb"));
    site.drawing.fill(
        Path("M-7 -5Q0 6 7 -5Z").placed({.x = 77, .y = top - 9, .scale = 0.8 + level * 0.05, .degrees = 35}),
        WHITE);
    if (level >= 7) site.flag(66, top, GOLD);
}

} // namespace

// The level has to be from 1 to 50, since the tier picks one of five metals. Level 37 has tier 3
// and step 6: the fourth metal and three chevrons.
Drawing drawManagerLevel(int level) {
    // Ten levels to a metal; within it the chevrons grow.
    static const std::array<Paint, 5> METALS = {BRONZE, SILVER, GOLD, Paint("5ad1c8"), Paint("b48cf2")};
    const int tier = (level - 1) / 10;
    const int step = (level - 1) % 10;
    const Paint metal = METALS[tier];
    const Path shield("M50 3L90 16L86 62Q82 82 50 97Q18 82 14 62L10 16Z");
    Drawing drawing;
    drawing.fill(shield, Paint("22304a"));
    for (int i = 0; i <= step / 3; ++i) {
        const double y = 79 - i * 6.5;
        drawing.stroke(Path(fmt::format("M34 {0}L50 {1}L66 {0}", y - 4, y + 4)), metal, 3.4);
    }
    // The shade on the right half goes on before number and rim, which keep their full colour.
    drawing.fill(cut(shield.corners(), {50, 0}, {50, 100}), Paint(0, 0, 0), 0.16);
    drawing.stroke(letters(std::to_string(level), 25, {50, 34}), WHITE, 5.5);
    drawing.stroke(shield, metal, 5.5);
    // Step 9 is the last of a metal, so levels 10, 20, 30, 40 and 50 wear the crown.
    if (step == 9) draw(drawing, charge("crown"), {50, 10}, 20, metal, metal.darker(0.4));
    return drawing;
}

// A name that matches none of the four leaves the land with its trees and no building.
Drawing drawFacility(std::string_view facility, int level) {
    Site site;
    site.tree(10);
    site.tree(148);
    if (level < 4) site.tree(134);
    if (facility == "Clubzone") buildClubzone(site, level);
    if (facility == "Youth") buildYouth(site, level);
    if (facility == "Training") buildTraining(site, level);
    if (facility == "Scout") buildScout(site, level);
    return site.drawing;
}

std::string facilityFile(std::string_view facility, int level) {
    // Rounds down to an even level: 7 gives 6 and the folder Level_06-07. The highest level has no
    // partner and gets a folder to itself.
    const int first = level - level % 2;
    const std::string folder =
        level == FACILITY_LEVELS ? "Level_10" : fmt::format("Level_{:02}-{:02}", first, first + 1);
    return fmt::format("FacilityImages/{}/{}{}.svg", folder, facility, level);
}

} // namespace pictures
