/*
 * Builds a head from fixed outlines, with hair and beard taken from two tables. The layers go from
 * back to front: hair behind the head, shirt, neck, ears, face, mouth, beard, eyes, and at last
 * the hair in front with its strands. Skin, hair and shirt use the three marker colours, while the
 * shades are see-through black, so they still fit when those colours are exchanged.
 */
#include "Portraits.h"

#include <array>

namespace pictures {
namespace {

struct Hair {
    std::string_view behind;
    std::string_view front;
    double cover = 1; // a shaved head lets the skin through
    // Open lines, which are stroked and not filled.
    std::string_view strands = "";
};

// The order is that of the style numbers, and an entry moved here changes the picture behind a
// number.
constexpr std::array<Hair, HAIR_STYLES> HAIRS = {{
    {"", "M30 40Q26 11 50 11Q74 11 70 40Q68 30 63 26Q50 29 37 26Q32 30 30 40Z"},
    {"M25 70Q20 9 50 8Q80 9 75 70Q68 76 62 68L38 68Q32 76 25 70Z",
     "M30 42Q26 11 50 11Q74 11 70 42Q66 26 52 18Q36 26 30 42Z"},
    {"O50 29 29O30 38 13O70 38 13", "M31 36Q28 14 50 14Q72 14 69 36Q66 25 50 25Q34 25 31 36Z"},
    {"", ""},
    {"", "M43 27L40 5Q50 -1 60 5L57 27Q50 23 43 27Z"},
    {"M62 14Q84 14 84 42Q84 58 76 62Q74 40 62 30Z",
     "M30 38Q27 11 50 11Q73 11 70 38Q66 20 50 20Q34 20 30 38Z"},
    {"", "M29 44Q22 8 50 8Q78 8 71 44Q70 34 65 29Q52 30 43 21Q38 30 33 32Q30 37 29 44Z"},
    {"", "M31 36Q30 14 50 14Q70 14 69 36Q66 24 50 23Q34 24 31 36Z"},
    {"", "M31 36Q30 15 50 15Q70 15 69 36Q66 25 50 24Q34 25 31 36Z", 0.4},
    {"O50 30 23", "M31 38Q27 12 50 12Q73 12 69 38Q66 24 50 23Q34 24 31 38Z", 1,
     "M29 28L25 62M33 24L31 68M71 28L75 62M67 24L69 68M27 34L21 54M73 34L79 54"},
}};

struct Beard {
    std::string_view shape;
    double cover = 1;
};

// The second outline runs the other way round from the first, which makes it a hole under either
// of SVG's fill rules. The mouth, drawn earlier, shows through it.
constexpr std::string_view FULL = "M31 42Q35 52 41 52Q50 47 59 52Q65 52 69 42L69 47Q69 70 50 70Q31 70 31 "
                                  "47ZM44 57Q50 61 56 57Q50 55 44 57Z";
constexpr std::array<Beard, BEARDS> BEARD_SHAPES = {{
    {""},
    {FULL, 0.3},
    {FULL},
    {"M38 55Q43 48 50 50Q57 48 62 55Q56 56 50 54Q44 56 38 55Z"},
    {"M41 62L41 53Q45 49 50 50Q55 49 59 53L59 62Q57 70 50 70Q43 70 41 62ZM44 56Q50 60 56 56Q50 54 44 56Z"},
    {"M31 42Q35 52 41 52Q50 47 59 52Q65 52 69 42L69 50Q70 74 50 88Q30 74 31 50ZM44 57Q50 61 56 57Q50 55 44 "
     "57Z"},
}};

} // namespace

// Both numbers count from 1 and the tables from 0: style 4 reads HAIRS[3], whose outlines are
// empty. Numbers outside 1 to HAIR_STYLES and 1 to BEARDS would read beyond the tables.
Drawing drawPortrait(int hairStyle, int beard) {
    const Hair& hair = HAIRS[hairStyle - 1];
    const Path head("M31 34Q31 15 50 15Q69 15 69 34L69 46Q69 68 50 68Q31 68 31 46Z");
    Drawing drawing;
    drawing.fill(Path(hair.behind), HAIR);
    drawing.fill(Path("M6 100Q6 78 38 73L62 73Q94 78 94 100Z"), SHIRT);
    drawing.fill(Path("M40 56L60 56L60 73Q50 84 40 73Z"), SKIN);
    drawing.fill(Path("M40 60Q50 72 60 60L60 70Q50 76 40 70Z"), Paint(0, 0, 0), 0.18);
    drawing.fill(Path("O30.5 42 5O69.5 42 5"), SKIN);
    drawing.fill(head, SKIN);
    // Shades the right half of the face before beard, eyes and front hair are laid over it.
    drawing.fill(cut(head.corners(), {50, 0}, {50, 100}), Paint(0, 0, 0), 0.08);
    drawing.stroke(Path("M44 57Q50 61 56 57"), Paint(0, 0, 0), 1.6, 0.35);
    drawing.fill(Path(BEARD_SHAPES[beard - 1].shape), HAIR, BEARD_SHAPES[beard - 1].cover);
    drawing.fill(Path("O42 42 2O58 42 2"), INK);
    drawing.fill(Path(hair.front), HAIR, hair.cover);
    drawing.stroke(Path(hair.strands), HAIR, 5);
    return drawing;
}

} // namespace pictures
