// Heads for players of whom there is no photograph: one for each hair style with each beard.
#pragma once

#include "Drawing.h"

namespace pictures {

inline constexpr int HAIR_STYLES =
    10; // from 1: short, long, afro, bald, mohican, ponytail, normal, cropped, shaved, dreadlocks
inline constexpr int BEARDS = 6; // from 1: none, stubble, full, moustache, goatee, long

// What a template exchanges for the player's own colours.
inline const Paint SKIN{"f6a473"};
inline const Paint HAIR{"221506"};
inline const Paint SHIRT{"4a5a78"};

Drawing drawPortrait(int hairStyle, int beard);

} // namespace pictures
