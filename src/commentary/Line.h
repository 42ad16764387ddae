// A line before its names are filled in
#pragma once

#include "commentary/cCommentary.h"

struct cCommentary::Line {
    std::string key{}; // of its text; empty: nothing to say
    Side side = HOME;  // of the club and of the first player
    Side other = AWAY; // of the keeper and of the second player
    int player1 = 0;   // squad numbers, 0 for nobody
    int keeper = 0;
    int player2 = 0;
    int player3 = 0;
    bool swapped = false; // the players' sides; the club stays
    std::array<Colour, 2> colours{};
    bool flashing = false;
    Weight weight = Weight::News;
};
