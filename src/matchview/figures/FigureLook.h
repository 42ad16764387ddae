// How a person of the match looks: set once, when he is dressed.
#pragma once

#include "core/Colour.h"

#include <array>
#include <string>

// Who is dressed. The numbers are the match engine's.
enum class PitchPlayerType {
    HOME_GOALKEEPER,
    AWAY_GOALKEEPER,
    HOME_GOALKEEPER_1,
    AWAY_GOALKEEPER_1,
    HOME_GOALKEEPER_2,
    AWAY_GOALKEEPER_2,
    HOME_GOALKEEPER_3,
    AWAY_GOALKEEPER_3,
    HOME_PLAYER,
    AWAY_PLAYER,
    REFEREE,
    PHYSIO,
    MEDIC,
    LINESMAN,
};

enum class ClubKitStyle { Block, Stripes, Sleeves, HalfHalf, Hoops };

// What he wears over his kit: substitutes keep warm
enum class Outerwear { None, Bib, Tracksuit };

struct FigureLook {
    PitchPlayerType type = PitchPlayerType::HOME_PLAYER;
    std::array<Colour, 6>
        kit; // shirt, pattern, second colour (shorts), socks, print on the first, print on the second
    ClubKitStyle pattern = ClubKitStyle::Block;
    Outerwear outerwear = Outerwear::None;
    int number = 0;                                                    // 0: none on his back
    std::string name;                                                  // on his back, above the number
    float height = 1.8f;                                               // metres
    float weight = 75;                                                 // kg
    int skinColour = 1, hairStyle = 0, hairColour = 0, facialHair = 0; // the player data's codes
    bool longSleeves = false, isCaptain = false;
    int face = 0; // any number: the same one gives the same face
};
