/*
 * Turns names into plain capitals and capitals into pen strokes, without any font. Text goes
 * through plainCapitals first, which lets through only signs that the alphabet can draw; the other
 * functions look each sign up with at and throw on one that is missing. Letters are designed six
 * units high and scaled when placed. lengthOf is the common measure by which both drawing
 * functions centre their text.
 */
#include "Letters.h"

#include <cmath>
#include <map>
#include <numbers>
#include <unicode/locid.h>
#include <unicode/normalizer2.h>
#include <unicode/uchar.h>

namespace pictures {
namespace {

// The width is measured between the middles of the outer strokes, without the pen's thickness, so
// the I, a single stroke, has width 0.
struct Letter {
    double width;
    std::string_view pen; // six units high
};

const std::map<char, Letter> ALPHABET = {
    {' ', {1.2, ""}},
    {'-', {1.8, "M0 3L1.8 3"}},
    {'.', {0, "M0 6L0 6"}},
    {'&', {4.4, "M4.4 6L1 1.8Q0.6 0 2 0Q3.4 0 3 1.4Q2.6 2.4 1 3.2Q0 4 0 4.8Q0.4 6 1.8 6Q3.6 6 4.4 3.6"}},
    {'0', {3.8, "M1.9 0Q3.8 0 3.8 2L3.8 4Q3.8 6 1.9 6Q0 6 0 4L0 2Q0 0 1.9 0"}},
    {'1', {1.6, "M0 1.2L1.6 0L1.6 6"}},
    {'2', {3.6, "M0 1.4Q0.2 0 1.8 0Q3.6 0 3.6 1.6Q3.6 2.6 2.4 3.6L0 6L3.6 6"}},
    {'3', {3.6, "M0.2 0.8Q0.8 0 1.8 0Q3.5 0 3.5 1.5Q3.5 2.8 1.6 2.8Q3.6 2.8 3.6 4.4Q3.6 6 1.8 6Q0.6 6 0 5"}},
    {'4', {3.8, "M2.8 6L2.8 0L0 4.3L3.8 4.3"}},
    {'5', {3.6, "M3.3 0L0.4 0L0.2 2.6Q1 2.2 1.8 2.2Q3.6 2.3 3.6 4.1Q3.6 6 1.7 6Q0.6 6 0 5.2"}},
    {'6', {3.7, "M3 0.1Q0 1.2 0 4Q0 6 1.9 6Q3.7 6 3.7 4.1Q3.7 2.4 1.9 2.4Q0.4 2.4 0 3.8"}},
    {'7', {3.6, "M0 0L3.6 0L1.2 6"}},
    {'8',
     {3.6,
      "M1.8 2.8Q0.3 2.8 0.3 1.4Q0.3 0 1.8 0Q3.3 0 3.3 1.4Q3.3 2.8 1.8 2.8Q0 2.8 0 4.4Q0 6 1.8 6Q3.6 6 3.6 "
      "4.4Q3.6 2.8 1.8 2.8"}},
    {'9', {3.7, "M0.7 5.9Q3.7 4.8 3.7 2Q3.7 0 1.8 0Q0 0 0 1.9Q0 3.6 1.8 3.6Q3.3 3.6 3.7 2.2"}},
    {'A', {4.2, "M0 6L2.1 0L4.2 6M0.8 4L3.4 4"}},
    {'B', {3.8, "M2.2 2.9Q3.5 2.9 3.5 1.4Q3.5 0 2.2 0L0 0L0 6L2.3 6Q3.8 6 3.8 4.4Q3.8 2.9 2.2 2.9L0 2.9"}},
    {'C', {3.8, "M3.8 1.1Q3.2 0 2 0Q0 0 0 2L0 4Q0 6 2 6Q3.2 6 3.8 4.9"}},
    {'D', {3.9, "M0 0L0 6L1.8 6Q3.9 6 3.9 4L3.9 2Q3.9 0 1.8 0L0 0"}},
    {'E', {3.3, "M3.3 0L0 0L0 6L3.3 6M0 3L2.7 3"}},
    {'F', {3.2, "M3.2 0L0 0L0 6M0 3L2.6 3"}},
    {'G', {4, "M3.8 1.1Q3.2 0 2 0Q0 0 0 2L0 4Q0 6 2 6Q4 6 4 4L4 3.2L2.4 3.2"}},
    {'H', {3.9, "M0 0L0 6M3.9 0L3.9 6M0 3L3.9 3"}},
    {'I', {0, "M0 0L0 6"}},
    {'J', {2.8, "M2.8 0L2.8 4.3Q2.8 6 1.3 6Q0.3 6 0 5"}},
    {'K', {3.9, "M0 0L0 6M3.8 0L0 3.7M1.3 2.5L3.9 6"}},
    {'L', {3.1, "M0 0L0 6L3.1 6"}},
    {'M', {4.8, "M0 6L0 0L2.4 4L4.8 0L4.8 6"}},
    {'N', {4, "M0 6L0 0L4 6L4 0"}},
    {'O', {4, "M2 0Q4 0 4 2L4 4Q4 6 2 6Q0 6 0 4L0 2Q0 0 2 0"}},
    {'P', {3.7, "M0 6L0 0L2.1 0Q3.7 0 3.7 1.7Q3.7 3.4 2.1 3.4L0 3.4"}},
    {'Q', {4.2, "M2 0Q4 0 4 2L4 4Q4 6 2 6Q0 6 0 4L0 2Q0 0 2 0M2.6 4.4L4.2 6.4"}},
    {'R', {3.9, "M0 6L0 0L2.1 0Q3.7 0 3.7 1.7Q3.7 3.4 2.1 3.4L0 3.4M2 3.4L3.9 6"}},
    {'S', {3.8, "M3.6 1Q3 0 1.9 0Q0.2 0 0.2 1.5Q0.2 2.7 1.9 2.9Q3.8 3.2 3.8 4.5Q3.8 6 1.9 6Q0.6 6 0 4.9"}},
    {'T', {4, "M0 0L4 0M2 0L2 6"}},
    {'U', {3.9, "M0 0L0 4Q0 6 1.95 6Q3.9 6 3.9 4L3.9 0"}},
    {'V', {4.2, "M0 0L2.1 6L4.2 0"}},
    {'W', {6, "M0 0L1.4 6L3 1.4L4.6 6L6 0"}},
    {'X', {4, "M0 0L4 6M4 0L0 6"}},
    {'Y', {4.2, "M0 0L2.1 3.1L4.2 0M2.1 3.1L2.1 6"}},
    {'Z', {3.8, "M0 0L3.8 0L0 6L3.8 6"}},
};

constexpr double HEIGHT = 6;
constexpr double SPACE = 1.9; // between two letters, from the middle of one stroke to the next

// Mostly letters that Unicode doesn't split into a base letter and an accent, so they would vanish
// from the name without an entry here. What they turn into must be in the alphabet as well.
const std::map<UChar32, std::string_view> SPECIAL = {{0xDF, "SS"}, {U'Ø', "O"}, {U'Æ', "AE"}, {U'Œ', "OE"},
                                                     {U'Đ', "D"},  {U'Ł', "L"}, {U'İ', "I"},  {U'ı', "I"}};

} // namespace

std::string plainCapitals(std::string_view name) {
    UErrorCode error = U_ZERO_ERROR;
    // A fixed locale keeps the result the same on each machine; under Turkish rules a small i
    // would become a dotted capital.
    const icu::UnicodeString capitals =
        icu::UnicodeString::fromUTF8({name.data(), static_cast<int>(name.size())})
            .toUpper(icu::Locale::getEnglish());
    // Splits Å into A and a ring. The loop keeps the A and drops the ring, which is neither
    // special nor below 128.
    const icu::UnicodeString split = icu::Normalizer2::getNFDInstance(error)->normalize(capitals, error);
    std::string plain;
    // Steps by whole code points, as one outside the basic plane takes two units in ICU's strings.
    // A name in a script without entries here ends up empty.
    for (int i = 0; i < split.length(); i = split.moveIndex32(i, 1)) {
        const UChar32 sign = split.char32At(i);
        if (const auto special = SPECIAL.find(sign); special != SPECIAL.end()) {
            plain += special->second;
        } else if (sign < 128 && ALPHABET.contains(static_cast<char>(sign))) {
            plain += static_cast<char>(sign);
        }
    }
    return plain;
}

double lengthOf(std::string_view capitals, double height) {
    // There is one gap fewer than there are letters, so the sum starts one gap below zero. FC at
    // height 6 is -1.9 + (3.2 + 1.9) + (3.8 + 1.9) = 8.9 long. An empty text has length 0.
    double length = capitals.empty() ? 0 : -SPACE;
    for (const char letter : capitals) length += ALPHABET.at(letter).width + SPACE;
    return length * height / HEIGHT;
}

Path letters(std::string_view capitals, double height, Point middle) {
    const double scale = height / HEIGHT;
    // Starts half the length left of the middle; the pen's paths have their origin at the top
    // left, hence the shift by half the height below.
    double x = middle.x - lengthOf(capitals, height) / 2;
    Path text;
    for (const char sign : capitals) {
        const Letter& letter = ALPHABET.at(sign);
        text += Path(letter.pen).placed({.x = x, .y = middle.y - height / 2, .scale = scale});
        x += (letter.width + SPACE) * scale;
    }
    return text;
}

Path lettersOnCircle(std::string_view capitals, double height, Point centre, double radius, double degrees) {
    // Angles grow clockwise from the right, so -90 is the top and 90 the foot. Write them between
    // -180 and 180: 450 would be taken for the top.
    const bool atFoot = degrees > 0 && degrees < 180;
    const double scale = height / HEIGHT;
    // Turns a length along the circle into degrees; at radius 38.7 one unit is about 1.48 degrees.
    // At the foot the sign flips, so the text runs anticlockwise there and still reads from left
    // to right.
    const double degreesPerUnit = 180 / (std::numbers::pi * radius) * (atFoot ? -1 : 1);
    double along = -lengthOf(capitals, height) / 2;
    Path text;
    for (const char sign : capitals) {
        const Letter& letter = ALPHABET.at(sign);
        const double width = letter.width * scale;
        // Taken at the middle of the letter, so that it leans evenly to both sides of its place on
        // the circle.
        const double angle = degrees + (along + width / 2) * degreesPerUnit;
        const Point at = onCircle(centre, radius, angle);
        // First centred on the origin, then turned and moved; without the first step the letter
        // would turn about its corner. The turn is 0 both at the top, -90 + 90, and at the foot,
        // 90 - 90, so letters stand upright at either place.
        text += Path(letter.pen)
                    .placed({.x = -width / 2, .y = -height / 2, .scale = scale})
                    .placed({.x = at.x, .y = at.y, .degrees = angle + (atFoot ? -90 : 90)});
        along += width + SPACE * scale;
    }
    return text;
}

} // namespace pictures
