/*
 * Holds the table of invented brands and draws a banner for one of them: a rounded ground, the two
 * parts of the sign, and the name beside it. The name is measured first, because its length
 * decides both the size of the letters and where the sign goes.
 */
#include "Sponsors.h"

#include "Letters.h"

#include <algorithm>

namespace pictures {

const std::vector<Brand>& brands() {
    // Built at the first call and kept until the program ends, so the reference stays good.
    static const std::vector<Brand> ALL = {
        {"KitBanners/1", "NORVANE", "0d3b66", "ffffff", "M2 44L58 8L38 54L28 38Z", "M2 44L28 38L22 54Z"},
        {"KitBanners/2", "QUILLBANK", "ffffff", "14532d", "M4 54L4 28L18 28L18 54ZM23 54L23 17L37 17L37 54Z",
         "M42 54L42 6L56 6L56 54Z"},
        {"KitBanners/3", "CORDOVAL", "b3122a", "ffffff", "M30 2L36 22L58 30L36 38L30 58L24 38L2 30L24 22Z",
         "M12 12L26 20L20 26ZM48 12L40 26L34 20ZM48 48L34 40L40 34ZM12 48L20 34L26 40Z"},
        {"KitBanners/4", "BRIGHTMOOR", "f7b733", "2b2d42", "M10 46Q10 26 30 26Q50 26 50 46Z",
         "M27 4L33 4L33 20L27 20ZM5 17L10 12L19 22L15 26ZM55 17L50 12L41 22L45 26ZM2 50L58 50L58 56L2 56Z"},
        {"KitBanners/5", "VOLTIDE", "111827", "38e1c6", "M36 0L12 32L27 32L22 60L50 22L34 22Z", ""},
        {"KitBanners/6", "KELPAR", "6d28d9", "ffffff", "M30 0L56 15L30 30L4 15Z",
         "M4 20L28 34L28 60L4 46ZM56 20L32 34L32 60L56 46Z"},
        {"KitBanners/7", "ORRIN VALE", "f1f5f9", "1e3a8a", "M30 2L30 58Q4 46 4 22L4 8Q18 10 30 2Z",
         "M30 2L30 58Q56 46 56 22L56 8Q42 10 30 2Z"},
        {"KitBanners/8", "MARROWBY", "15803d", "fef9c3",
         "M8 56Q0 14 56 4Q60 50 20 50Q28 34 42 22Q20 32 14 56Z", ""},
    };
    return ALL;
}

Drawing drawLogo(const Brand& brand) {
    const Paint paint(brand.paint);
    const double natural = lengthOf(brand.name, 34);
    // Names longer than 196 shrink to fit, and shorter ones keep 34. A natural length of 245 gives
    // 34 * 0.8 = 27.2.
    const double height = 34 * std::min(1.0, 196 / natural);
    const double length = lengthOf(brand.name, height);
    // Sign and name are centred as one: 80 is the sign's 60 and a gap of 20. A name of 196 leaves
    // 22 free on either side.
    const double left = (320 - 80 - length) / 2;

    Drawing drawing(320, 100);
    drawing.fill(Path("M12 0L308 0Q320 0 320 12L320 88Q320 100 308 100L12 100Q0 100 0 88L0 12Q0 0 12 0Z"),
                 Paint(brand.ground));
    drawing.fill(Path(brand.second).placed({.x = left, .y = 20}), paint, 0.55);
    drawing.fill(Path(brand.sign).placed({.x = left, .y = 20}), paint);
    drawing.stroke(letters(brand.name, height, {left + 80 + length / 2, 50}), paint, height / 4.6);
    return drawing;
}

} // namespace pictures
