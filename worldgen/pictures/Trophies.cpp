/*
 * Draws a cup on a plinth from half an outline, which is mirrored to give the whole body. Handles
 * and the charge on top are drawn first, so that the body covers where they join it. Strips cut
 * from the body then give it light and shade, and the plinth with its ribbon and engraved code
 * comes last. The competition supplies the ribbon's colour and the code, while the caller picks
 * silhouette and metal.
 */
#include "Trophies.h"

#include "Charges.h"
#include "Letters.h"

#include <array>

namespace pictures {
namespace {

// The right half of the outline from the rim down to the foot, and what is fixed to it.
struct Silhouette {
    // Begins and ends at x = 50, the axis, and has to: otherwise the two halves wouldn't meet.
    std::string_view profile;
    std::string_view handles;
    std::string_view top; // a charge on the lid
    double topSize;
    double topY;
};

constexpr std::array SILHOUETTES = {
    Silhouette{"M50 18L76 18Q76 46 60 55L56 58L56 66Q58 71 66 73L66 78L50 78Z",
               "M75 23Q92 20 91 34Q89 47 71 48", "", 0, 0},
    Silhouette{"M50 22Q68 24 70 34L68 40Q66 56 57 61L55 70L64 75L64 78L50 78Z",
               "M69 33Q88 22 88 40Q86 54 63 56", "star", 17, 12},
    Silhouette{"M50 10L68 10Q63 24 65 38Q66 54 56 62L56 70L64 74L64 78L50 78Z",
               "M66 14Q84 14 84 30Q83 44 66 46", "", 0, 0},
    Silhouette{"M50 44L54 44Q60 52 56 62L60 70L66 74L66 78L50 78Z", "", "ball", 38, 26},
    Silhouette{"M50 26Q74 26 86 22Q84 48 60 56L56 60L57 68L68 74L68 78L50 78Z", "", "crown", 18, 16},
    Silhouette{"M50 8Q57 14 57 22L72 24Q72 50 59 58L56 64L60 72L66 75L66 78L50 78Z",
               "M71 28Q86 27 85 40Q82 50 66 50", "", 0, 0},
    Silhouette{"M50 30L66 30L62 36Q72 46 58 60L56 66L64 73L64 78L50 78Z", "M64 32Q84 34 76 50Q70 58 62 56",
               "eagle", 26, 17},
    Silhouette{"M50 12L62 12L70 20L70 34Q70 50 58 58L55 64L55 70L66 74L66 78L50 78Z",
               "M69 18L82 18L82 34Q80 44 68 44", "", 0, 0},
};

std::vector<Point> bothHalves(std::string_view profile) {
    std::vector<Point> outline = Path(profile).corners();
    // A copy, since adding to the outline while walking through it could move its memory.
    const std::vector<Point> right = outline;
    // Goes back from the foot to the rim, so that the halves form one ring. The corner (76, 18)
    // returns as (24, 18).
    for (auto corner = right.rbegin(); corner != right.rend(); ++corner) {
        outline.push_back({100 - corner->x, corner->y});
    }
    return outline;
}

} // namespace

Drawing drawTrophy(const Competition& competition, int silhouette, Paint metal) {
    // Numbers beyond the table start again from its beginning: with eight silhouettes, 11 gives
    // the fourth.
    const Silhouette& form = SILHOUETTES[silhouette % SILHOUETTES.size()];
    const Paint ribbon = competition.colour.empty() ? Paint("2f7df6") : Paint(competition.colour);
    const std::vector<Point> body = bothHalves(form.profile);

    Drawing drawing;
    const Path handle(form.handles);
    drawing.stroke(handle, metal.darker(0.28), 5);
    // Mirrored and then shifted by 100, x becomes 100 - x. This left handle is less darkened than
    // the right one, in keeping with the shades on the body.
    drawing.stroke(handle.placed({.x = 100, .mirrored = true}), metal.darker(0.08), 5);
    if (!form.top.empty()) {
        draw(drawing, charge(form.top), {50, form.topY}, form.topSize, metal, metal.darker(0.45));
    }
    drawing.fill(body, metal);
    drawing.fill(cut(body, {50, 0}, {50, 100}), metal.darker(0.17));
    drawing.fill(cut(body, {61, 0}, {61, 100}), metal.darker(0.3));
    // The first line goes up and keeps what is left of 41, the second goes down and keeps what is
    // right of 35. What remains is a bright strip 6 wide.
    drawing.fill(cut(cut(body, {41, 100}, {41, 0}), {35, 0}, {35, 100}), metal.lighter(0.55));

    drawing.fill(Path("M30 78L70 78L74 97L26 97Z"), Paint("2a3346"));
    drawing.fill(Path("M50 78L70 78L74 97L50 97Z"), Paint("1f2636"));
    // A very dark ribbon is lightened to stand out from the plinth. The default blue has a light
    // of about 0.45, so it stays as it is and gets white letters.
    drawing.fill(Path("M35 83L65 83L67 92L33 92Z"), ribbon.light() < 0.2 ? ribbon.lighter(0.25) : ribbon);
    const std::string engraved = plainCapitals(competition.country.empty() ? "CUP" : competition.shownCode());
    drawing.stroke(letters(engraved, 5.5, {50, 87.5}), ribbon.light() > 0.6 ? INK : WHITE, 1.4);
    return drawing;
}

} // namespace pictures
