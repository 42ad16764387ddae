/*
 * Draws a club's crest as layers in one drawing: the field, a layout with pattern, charge or text,
 * a shade over the right half, and the rim. The club's place picks outline, pattern, charge and
 * layout by remainders, while coloursOf turns the club's two colours into the five that the
 * layouts need. The pattern helpers carve pieces out of an outline with cut, which keeps the side
 * on the left hand when going from its first point to its second. The layouts share the members
 * set up by the constructor, and their order of calls is the order of the layers.
 */
#include "Crest.h"

#include "Charges.h"
#include "Letters.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <fmt/format.h>

namespace pictures {
namespace {

constexpr Point MIDDLE{50, 50};

struct Colours {
    Paint field;  // most of the crest
    Paint second; // pattern, bands
    Paint rim;
    Paint plate; // calm ground for a charge that stands on two colours
    Paint sign;  // what stands on the plate
};

// The better of the club's other colours on a ground, or white or ink if none can be read there.
Paint readable(Paint ground, std::initializer_list<Paint> wished) {
    // The order of the wishes is their priority: the first that differs enough wins, even if a
    // later one differs more.
    for (const Paint paint : wished) {
        if (difference(ground, paint) > 0.36) return paint;
    }
    return ground.light() > 0.55 ? INK : WHITE;
}

Colours coloursOf(const Club& club, int place) {
    const Paint first{club.colour1};
    const Paint other{club.colour2};
    // Two club colours that are nearly alike would hide the pattern, so gold takes the second's
    // place, or ink or white where gold is too close to the first.
    const Paint second = difference(first, other) > 0.16 ? other : readable(first, {GOLD});
    // The interface is dark: the rim keeps a dark crest apart from it.
    const Paint rim = std::max(second, first, [](Paint a, Paint b) { return a.light() < b.light(); });
    // Every third place gets an ink plate, and so does a club whose two colours are both light.
    // Otherwise the darker of the two becomes the plate.
    const bool darkPlate = place % 3 == 0 || std::min(first.light(), second.light()) > 0.6;
    const Paint plate = darkPlate ? INK : first.light() < second.light() ? first : second;
    return {first, second,
            rim.light() > 0.45 ? rim
            : place % 2        ? GOLD
                               : WHITE,
            plate, readable(plate, {second, first})};
}

// An outline in the 100 by 100 square. The round ones are kept apart because only they can take
// the layouts made of rings.
struct Shape {
    std::string_view outline;
    double middle; // height at which a charge looks centred
    bool round = false;
};

constexpr std::array SHAPES = {
    Shape{"M12 6L88 6L88 48C88 74 68 90 50 97C32 90 12 74 12 48Z", 49},
    Shape{"O50 50 46.5", 50, true},
    Shape{"M50 3C40 10 24 12 11 9L11 50C11 76 32 90 50 97C68 90 89 76 89 50L89 9C76 12 60 10 50 3Z", 50},
    Shape{"M14 5L86 5L86 64C86 82 70 91 50 97C30 91 14 82 14 64Z", 49},
    Shape{"M50 3L90 20L84 72L50 97L16 72L10 20Z", 49},
    Shape{"M50 3C72 3 88 22 88 50C88 78 72 97 50 97C28 97 12 78 12 50C12 22 28 3 50 3Z", 50},
    Shape{
        "M21 4Q50 12 79 4Q82 14 93 17Q86 34 88 54C88 76 68 88 50 97C32 88 12 76 12 54Q14 34 7 17Q18 14 21 4Z",
        50},
    Shape{"M12 6L88 6L88 70L50 97L12 70Z", 46},
    Shape{"M50 3L90 26L90 74L50 97L10 74L10 26Z", 50},
    Shape{"M12 12Q31 3 50 12Q69 3 88 12L88 52C88 76 68 90 50 97C32 90 12 76 12 52Z", 51},
    Shape{"O50 50 46.5", 50, true},
};

using Outline = std::vector<Point>;
using Pieces = std::vector<Outline>;

// A strip of the outline, `width` across, running through `middle` in the direction `degrees`. The
// two cuts go along its edges in opposite directions, so each keeps the inner side. At 0 degrees
// the first goes right along the lower edge and the second goes left along the upper one.
Outline band(const Outline& outline, Point middle, double degrees, double width) {
    const Point along = onCircle({0, 0}, 100, degrees);
    const Point aside = onCircle({0, 0}, width / 2, degrees + 90);
    const Point right{middle.x + aside.x, middle.y + aside.y};
    const Point left{middle.x - aside.x, middle.y - aside.y};
    const Outline half = cut(outline, {right.x, right.y}, {right.x + along.x, right.y + along.y});
    return cut(half, {left.x + along.x, left.y + along.y}, left);
}

// Offsets are measured across the stripes, not along them. At 90 degrees a positive offset moves
// to the left: 10.5 puts the stripe's middle at x = 39.5.
Pieces bands(const Outline& outline, double degrees, double width, const std::vector<double>& offsets) {
    Pieces pieces;
    for (const double offset : offsets) {
        const Point aside = onCircle(MIDDLE, offset, degrees + 90);
        pieces.push_back(band(outline, aside, degrees, width));
    }
    return pieces;
}

// Only two quarters are returned, the lower left and the upper right; the other two keep the
// field's colour.
Pieces quarters(const Outline& outline) {
    const Outline left = cut(outline, {50, 100}, {50, 0});
    const Outline right = cut(outline, {50, 0}, {50, 100});
    return {cut(left, {100, 50}, {0, 50}), cut(right, {0, 50}, {100, 50})};
}

Pieces rays(const Outline& outline) {
    Pieces pieces;
    // Each wedge is what two cuts through the middle leave, 22.5 degrees wide and so as wide as
    // the gap beside it. For i = 0 it spans 180 to 202.5 degrees, opposite the angles in the
    // calls, but all eight together still fill the same places.
    for (int i = 0; i < 8; ++i) {
        const Outline half = cut(outline, onCircle(MIDDLE, 60, i * 45 + 22.5), MIDDLE);
        pieces.push_back(cut(half, MIDDLE, onCircle(MIDDLE, 60, i * 45)));
    }
    return pieces;
}

Pieces chevrons(const Outline& outline) {
    Pieces pieces;
    // Each chevron is made of two arms that fall away from its tip at 35 degrees. Each arm is cut
    // from its own half of the outline, so they meet at x = 50 and don't cross.
    for (const double tip : {22, 54, 86}) {
        pieces.push_back(band(cut(outline, {50, 0}, {50, 100}), {50, tip}, 35, 13));
        pieces.push_back(band(cut(outline, {50, 100}, {50, 0}), {50, tip}, -35, 13));
    }
    return pieces;
}

Pieces cross(const Outline& outline) {
    return {band(outline, MIDDLE, 0, 17), band(outline, MIDDLE, 90, 17)};
}

// A pattern of parallel bands. Where the offsets lie two widths apart, stripes and gaps are
// equally wide, as with 10.5 and a step of 21. A width of 200 with the offset 100 has one edge
// through the middle and so colours half the crest.
struct Stripes {
    double degrees;
    double width;
    std::vector<double> offsets; // from the middle
};

const std::vector<Stripes> STRIPES = {
    {90, 10.5, {-31.5, -10.5, 10.5, 31.5}},
    {90, 200, {100}},
    {-45, 24, {0}},
    {0, 13, {-39, -13, 13, 39}},
    {90, 27, {0}},
    {0, 30, {0}},
    {45, 9, {-36, -18, 0, 18, 36}},
    {45, 200, {100}},
};
constexpr std::array FIGURES = {quarters, rays, chevrons, cross};

Pieces pattern(int number, const Outline& outline) {
    // Figures come first, then stripes: with 4 and 8 of them, 3 is the cross, 4 the first stripes,
    // and 12 starts again with the quarters.
    const int kind = number % (STRIPES.size() + FIGURES.size());
    if (kind < static_cast<int>(FIGURES.size())) return FIGURES[kind](outline);
    const Stripes& stripes = STRIPES[kind - FIGURES.size()];
    return bands(outline, stripes.degrees, stripes.width, stripes.offsets);
}

// Splits at spaces and hyphens; several in a row count as one. The list has at least one word,
// which is empty for an empty text, so front() may be called on it. A separator at the end leaves
// an empty last word.
std::vector<std::string> wordsOf(const std::string& capitals) {
    std::vector<std::string> words(1);
    for (const char letter : capitals) {
        if (letter != ' ' && letter != '-') {
            words.back() += letter;
        } else if (!words.back().empty()) {
            words.emplace_back();
        }
    }
    return words;
}

std::string initials(const std::string& capitals) {
    std::string initials;
    for (const std::string& word : wordsOf(capitals)) {
        initials += word.size() == 2 ? word : word.substr(0, 1); // FC Marl is FCM
    }
    // At most three letters. A single longer word would give one letter only, so its beginning is
    // used: MARL becomes MAR.
    return initials.size() > 1 ? initials.substr(0, 3) : capitals.substr(0, 3);
}

// What a club is called for short: the first word that isn't an abbreviation or an article.
std::string mainWord(const std::string& capitals) {
    // The test is by length alone: the first word of five letters or more, or the first word of
    // all if none is that long.
    const std::vector<std::string> words = wordsOf(capitals);
    const auto word = std::find_if(words.begin(), words.end(), [](auto& word) { return word.size() > 4; });
    return word == words.end() ? words.front() : *word;
}

// There are 5 layouts, 11 shapes, 12 patterns and 31 charges. No two of these numbers share a divisor, so the
// same crest comes round after 20,460 clubs only.
class Crest {
  public:
    // The factors 4 and 11 here and 5 in drawPattern make neighbours in the list look different.
    // Place 3 takes shape 12 % 11 = 1, a disc, and pattern 15 % 12 = 3, the cross. The place must
    // not be negative, as its remainders are indices. Outline is built from the member shape,
    // which therefore has to be declared before it.
    Crest(const Club& club, int place)
        : club(club), place(place), colours(coloursOf(club, place)), shape(SHAPES[place * 4 % SHAPES.size()]),
          outline(Path(shape.outline).corners()), name(plainCapitals(club.name)),
          charge(charges()[place * 11 % charges().size()]) {}

    // To be called once for each object, since it adds to the member drawing. Shade and rim come
    // after the layout: the shade then darkens all of it, and the rim covers the edges where
    // pattern and bands end.
    Drawing draw() {
        drawing.fill(Path(shape.outline), colours.field);
        // A round shape ignores the five common layouts and takes one of the two ring layouts, by
        // odd or even place.
        const auto layout = shape.round ? ROUND_LAYOUTS[place % 2] : LAYOUTS[place % 5];
        (this->*layout)();
        drawing.fill(cut(outline, {50, 0}, {50, 100}), Paint(0, 0, 0), 0.1); // light comes from the left
        drawing.stroke(Path(shape.outline), colours.rim, 4.5);
        return drawing;
    }

  private:
    void drawPattern(const Outline& ground, Paint paint) {
        Path pieces;
        // The pieces are joined into one path, so that a pattern is a single shape in the file.
        for (const Outline& piece : pattern(place * 5, ground)) pieces += piece;
        drawing.fill(pieces, paint);
    }

    Paint quiet() const { // a pattern that leaves what stands on it readable
        return colours.field.light() > 0.5 ? colours.field.darker(0.12) : colours.field.lighter(0.14);
    }

    void write(const std::string& capitals, double height, Point middle, Paint paint, double longest) {
        // Length grows in step with height, so one division finds the height that fits. FCM at 34
        // is 88.4 long; with 56 allowed it shrinks to about 21.5. A text of length zero gives
        // infinity here, and min falls back to the wished height.
        const double fitting = std::min(height, height * longest / lengthOf(capitals, height));
        drawing.stroke(letters(capitals, fitting, middle), paint, fitting / 5);
    }

    // The pattern in full colours, and a calm disc with the charge.
    void drawPlate() {
        drawPattern(outline, colours.second);
        const Point middle{50, shape.middle};
        drawing.fill(Path(fmt::format("O50 {} 27", shape.middle)), colours.plate);
        drawing.stroke(Path(fmt::format("O50 {} 27", shape.middle)), colours.rim, 3);
        pictures::draw(drawing, charge, middle, 36, colours.sign, colours.plate);
    }

    // Initials on a band across the top, the charge below.
    void drawChief() {
        // The charge stands directly on the pattern here, without a plate, hence the quiet colour
        // close to the field's.
        drawPattern(outline, quiet());
        const Outline chief = cut(outline, {0, 34}, {100, 34});
        drawing.fill(chief, colours.second);
        write(initials(name), 15, {50, 21.5}, readable(colours.second, {colours.field}), 56);
        pictures::draw(drawing, charge, {50, 61}, 44, readable(colours.field, {colours.second}),
                       colours.field);
    }

    void drawGreatCharge() {
        drawPattern(outline, quiet());
        const Paint paint = readable(colours.field, {colours.second});
        pictures::draw(drawing, charge, {50, shape.middle - 5}, 54, paint, colours.field);
        write(std::to_string(club.founded), 8, {50, 83}, paint, 24);
    }

    void drawMonogram() {
        drawPattern(outline, quiet());
        const Paint paint = readable(colours.field, {colours.second});
        write(initials(name), 34, {50, shape.middle + 4}, paint, 56);
        // The club's own charge isn't used in this layout. The member `charge` hides the function
        // of that name, so the call needs its namespace.
        pictures::draw(drawing, pictures::charge(place % 2 ? "star" : "crown"), {50, shape.middle - 26}, 15,
                       paint, colours.field);
    }

    // The name on a band across the middle, the charge above it, the pattern below.
    void drawNameBand() {
        // The foot begins at 72 and the band ends at 73. The band is painted later and covers the
        // overlap, so no line of field shows between them.
        const Outline foot = cut(outline, {100, 72}, {0, 72});
        const Outline middle = cut(cut(outline, {100, 56}, {0, 56}), {0, 73}, {100, 73});
        drawPattern(foot, colours.second);
        drawing.fill(middle, colours.plate);
        write(name.size() > 10 ? mainWord(name) : name, 10, {50, 64.5}, colours.sign, 57);
        pictures::draw(drawing, charge, {50, 32}, 38, readable(colours.field, {colours.second}),
                       colours.field);
    }

    void drawNameRing() {
        drawing.fill(Path("O50 50 46.5"), colours.plate);
        drawing.fill(Path("O50 50 31"), colours.field);
        drawPattern(Path("O50 50 31").corners(), quiet());
        drawing.stroke(Path("O50 50 31"), colours.rim, 2.5);
        // The name runs along a circle of radius 38.7, midway between the two discs. It may be 170
        // long, about 252 of the 360 degrees; longer names get smaller letters.
        const double height = std::min(8.5, 8.5 * 170 / lengthOf(name, 8.5));
        drawing.stroke(lettersOnCircle(name, height, MIDDLE, 38.7, -90), colours.sign, height / 5);
        // The year stands at the foot of the same ring, so it is left out when the name reaches
        // too far round.
        if (lengthOf(name, height) < 130) {
            drawing.stroke(lettersOnCircle(std::to_string(club.founded), 7, MIDDLE, 38.7, 90), colours.sign,
                           1.4);
        }
        pictures::draw(drawing, charge, MIDDLE, 41, readable(colours.field, {colours.second}), colours.field);
    }

    // Two rings and the charge on the pattern's disc.
    void drawSeal() {
        drawing.fill(Path("O50 50 46.5"), colours.second);
        drawing.fill(Path("O50 50 37"), colours.field);
        drawPattern(Path("O50 50 37").corners(), colours.second);
        drawing.stroke(Path("O50 50 37"), colours.rim, 2.5);
        drawing.fill(Path("O50 50 25"), colours.plate);
        pictures::draw(drawing, charge, MIDDLE, 34, colours.sign, colours.plate);
    }

    using Layout = void (Crest::*)();
    static constexpr std::array<Layout, 5> LAYOUTS = {&Crest::drawPlate, &Crest::drawChief,
                                                      &Crest::drawGreatCharge, &Crest::drawMonogram,
                                                      &Crest::drawNameBand};
    // Both paint discs of radius 46.5, the same as the round outlines, and would spill over the
    // edge of other shapes.
    static constexpr std::array<Layout, 2> ROUND_LAYOUTS = {&Crest::drawSeal, &Crest::drawNameRing};

    // A reference only: the club must outlive this object, which drawCrest keeps for a single
    // call.
    const Club& club;
    int place;
    Colours colours;
    Shape shape;
    Outline outline;
    std::string name;
    const Charge& charge;
    Drawing drawing;
};

} // namespace

Drawing drawCrest(const Club& club, int place) {
    return Crest(club, place).draw();
}

} // namespace pictures
