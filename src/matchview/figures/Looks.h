// Codes of the player data as colours and shapes.
#pragma once

#include "core/Colour.h"

#include <array>

namespace matchview {

Colour GetSkinColour(int skinType);
Colour GetHairColour(int hairColour);

// What grows on him: a modelled part of its own (0: none) and how densely the scalp is painted (0 to 1)
struct HairLook {
    int part = 0;
    float painted = 0;
};
HairLook HairOf(int hairStyle);
int BeardPart(int facialHair); // 0: none

// Twelve numbers, -1 to 1, that shape a face; the same person always has the same
std::array<float, 12> FaceOf(int person);
Colour BootsOf(int person);

} // namespace matchview
