// Everything that moves on the pitch, as it is to be drawn. The host of the match fills it every frame.
#pragma once

#include "matchview/figures/FigureCast.h"

#include <string>
#include <vector>

namespace matchview {

struct PitchView {
    struct Ball {
        Vec3 at{0, 0.11f, 0}; // its middle
        Turn turn;
        bool shown = true;
    };
    struct Card { // in the referee's hand
        Colour colour;
        FigureCast::Grip grip;
        bool shown = false;
    };
    struct Flag { // in a linesman's
        FigureCast::Grip grip;
        bool shown = false;
    };
    struct Trophy { // between the palms of who lifts it
        Vec3 at;
        Turn turn;
        bool shown = false;
    };
    struct Board {       // that tells who goes and who comes, over the head of the fourth official
        int holder = -1; // his row of the cast; -1: nobody
        Vec3 at;
        int off = 0, on = 0; // numbers on their shirts
    };
    // The circle round a player's feet, and his name while the play is about him
    struct Marker {
        Vec3 at; // on the grass
        Colour colour;
        std::string name;
        float nameAlpha = 0;
        float nameHeight = 2.1f;   // metres above the grass
        bool isNamedBelow = false; // from above: under his disc, not over it
        bool shown = false;
        bool plays = false; // has the ball, or gets it next
    };

    FigureCast people;
    std::array<std::string, 2> badges, sponsors; // pictures on the shirts, home and away
    std::string maker;                           // and on all of them
    Ball ball;
    Card card;
    std::array<Flag, 2> flags;
    Trophy trophy;
    Board board;
    std::vector<Marker> markers; // by row of the cast

    static inline PitchView* shown = nullptr; // what the window draws; null between matches
};

} // namespace matchview
