// The modelled people as the build writes them: "match/people.mesh" holds its parts one after the other, each
// as this header, its vertices and its indices (32 bit).
#pragma once

#include <cstdint>

namespace matchview {

enum class FigurePart : std::uint32_t {
    Head,
    Limbs,
    Shirt,
    Shorts,
    Socks,
    Boots, // everybody
    LongSleeves,
    Trousers,          // who wears them
    Hair,              // + Hair style of the maker
    Beard = Hair + 16, // + its style
    Count = Beard + 8,
};

// 0: a face that fills the picture, 3: a shirt that one can just read, 5: play as television shows it, 6: as
// small as a thumb
constexpr int FigureDetails = 7;

struct FigureVertex {
    float position[3], normal[3];
    float part;  // FigurePart
    float light; // how much of the sky reaches it, 0 to 1
    float depth; // of hair over the skull, 0 to 1; on the head: height above the hairline, 0.5 at it
    float trim;  // 1 on collars
    float bone[3], weight[3];
};

struct FigurePartHeader {
    std::uint32_t part, detail, vertices, indices;
};

} // namespace matchview
