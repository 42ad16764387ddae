/*
 * Draws the signs of leagues, cups and continental competitions, each from fixed paths for its
 * kind. Rank picks the metal, the country a league's charge, and the id the ground and stars of a
 * continental sign. Each function paints from back to front and ends with the rim, which covers
 * the edges below it.
 */
#include "Emblems.h"

#include "Charges.h"
#include "Letters.h"

#include <algorithm>
#include <array>
#include <fmt/format.h>

namespace pictures {
namespace {

// Turns the letters into a number, so a country keeps its charge in all its divisions, though two
// countries may share one. GER gives (71 * 7 + 69) * 7 + 82 = 4044, which with 31 charges is index
// 14. The sum grows sevenfold with each letter, so the text must be short to fit an int.
const Charge& chargeOf(const std::string& country) {
    int sum = 0;
    for (const char letter : country) sum = sum * 7 + letter;
    return charges()[sum % charges().size()];
}

// Unlike the crest's write, this doesn't shrink a text that is too long, so callers choose a
// height that suits short ones.
void write(Drawing& drawing, const std::string& capitals, double height, Point middle, Paint paint) {
    drawing.stroke(letters(capitals, height, middle), paint, height / 4.6);
}

void shadeRight(Drawing& drawing, const Path& path) {
    drawing.fill(cut(path.corners(), {50, 0}, {50, 100}), Paint(0, 0, 0), 0.14);
}

} // namespace

Paint metalOfDivision(int division) {
    static const std::array<Paint, 4> METALS = {GOLD, SILVER, BRONZE, Paint("7f93b5")};
    // Ranks outside the table take the nearest end: 0 counts as 1, and 7 as 4.
    return METALS[std::clamp(division, 1, 4) - 1];
}

Paint metalOfCup(int rank) {
    static const std::array<Paint, 3> METALS = {GOLD, SILVER, Paint("8fd0e6")};
    return METALS[std::clamp(rank, 1, 3) - 1];
}

Drawing drawLeague(const Competition& league) {
    const Paint ground(league.colour);
    const Paint metal = metalOfDivision(league.rank);
    const Path plate(
        "M24 5L76 5Q90 5 90 19L90 66Q90 74 84 78L57 94Q50 98 43 94L16 78Q10 74 10 66L10 19Q10 5 24 5Z");
    Drawing drawing;
    drawing.fill(plate, ground);
    draw(drawing, chargeOf(league.country), {50, 33}, 42, ground.light() > 0.5 ? INK : WHITE, ground);
    // Repeats the plate's own corners below y = 58, so the two edges agree; a change to the
    // plate's lower part belongs here too.
    const Path foot("M10 58L90 58L90 66Q90 74 84 78L57 94Q50 98 43 94L16 78Q10 74 10 66Z");
    drawing.fill(foot, metal);
    // After the foot, so that ground and metal are shaded alike, but before the lettering and the
    // ball, which keep their full colour.
    shadeRight(drawing, plate);
    write(drawing, plainCapitals(fmt::format("{} {}", league.shownCode(), league.rank)), 12, {50, 69}, INK);
    draw(drawing, charge("ball"), {50, 84}, 12, INK, metal);
    drawing.stroke(plate, metal, 4.5);
    return drawing;
}

Drawing drawCup(const Competition& cup) {
    const Paint metal = metalOfCup(cup.rank);
    const Path disc("O50 50 45");
    Drawing drawing;
    drawing.fill(disc, Paint("22304a"));
    shadeRight(drawing, disc);
    drawing.fill(
        Path("M29 21L71 21L71 31Q70 50 55 56L55 63L63 66L63 71L37 71L37 66L45 63L45 56Q30 50 29 31Z"), metal);
    drawing.stroke(Path("M29 26L20 26Q20 42 33 45M71 26L80 26Q80 42 67 45"), metal, 4);
    // The right half of the cup once more, in a darker metal, because the shade above was painted
    // before the cup and lies under it.
    drawing.fill(Path("M50 21L71 21L71 31Q70 50 55 56L55 63L63 66L63 71L50 71Z"), metal.darker(0.16));
    write(drawing, plainCapitals(cup.shownCode()), 9, {50, 82}, WHITE);
    drawing.stroke(disc,
                   Paint(cup.colour).light() < 0.2 ? Paint(cup.colour).lighter(0.25) : Paint(cup.colour), 6);
    return drawing;
}

Drawing drawContinental(const Competition& competition) {
    static const std::array<Paint, 8> GROUNDS = {Paint("1b3fa8"), Paint("c4561a"), Paint("0f7a55"),
                                                 Paint("8a1f4d"), Paint("1c7f96"), Paint("5a2fa0"),
                                                 Paint("a3262b"), Paint("22314f")};
    const Paint ground = GROUNDS[competition.id % GROUNDS.size()];
    const Path disc("O50 50 45");
    Drawing drawing;
    drawing.fill(disc, ground);
    drawing.stroke(
        Path("O50 50 27M23 50L77 50M50 23L50 77M50 23Q34 36 34 50Q34 64 50 77M50 23Q66 36 66 50Q66 64 50 77"),
        ground.lighter(0.35), 2.5);
    shadeRight(drawing, disc);
    // Gives 6, 8, 10 or 12 stars. Ground and stars both repeat after eight ids, so 3 and 11 differ
    // only in their initials.
    const int stars = 6 + competition.id % 4 * 2;
    for (int i = 0; i < stars; ++i) {
        draw(drawing, charge("star"), onCircle({50, 50}, 36, 360.0 * i / stars - 90), 11, GOLD, ground);
    }
    const std::string name = plainCapitals(competition.name);
    std::string initials;
    // Takes the first letter of up to three words; Three Rivers Cup gives TRC. Only a space starts
    // a new word here, not a hyphen.
    for (std::size_t i = 0; i < name.size() && initials.size() < 3; ++i) {
        if (i == 0 || name[i - 1] == ' ') initials += name[i];
    }
    write(drawing, initials, 20, {50, 50}, WHITE);
    drawing.stroke(disc, SILVER, 4);
    return drawing;
}

} // namespace pictures
