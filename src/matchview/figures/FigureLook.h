// How a person of the match looks: set once, when he is dressed.
#pragma once

#include "matchview/FixtureKitHelper.h"

#include <string>

namespace matchview {

// What he wears over his kit: substitutes keep warm, managers dress for the office
enum class Outerwear { None, Bib, Tracksuit, Suit, Pullover };

struct FigureLook {
    PitchPlayerType type = PitchPlayerType::HOME_PLAYER;
    KitColours kit;
    ClubKitStyle pattern = ClubKitStyle::Block;
    Outerwear outerwear = Outerwear::None;
    int number = 0;                                                    // 0: none on his back
    std::string name;                                                  // on his back, above the number
    float height = 1.8f;                                               // metres
    float weight = 75;                                                 // kg
    int skinColour = 1, hairStyle = 0, hairColour = 0, facialHair = 0; // the player data's codes
    bool longSleeves = false, isCaptain = false;
    int face = 0; // any number: the same one gives the same face

    bool wearsTrousers() const { return outerwear >= Outerwear::Tracksuit; }
};

} // namespace matchview
