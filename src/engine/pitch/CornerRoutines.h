// Where everybody goes at a corner. One table serves all four flags: a spot is measured from a place of the
// attacked end, and mirrored to the side on which the ball lies.
#pragma once

#include "engine/ball/v3d.h"

#include <array>

struct cCornerPos {
    enum cRelPos { centreSpot, penaltySpot, frontPost, backPost };
    enum cRelDir { towardRight, awayFromBall, towardLeft, towardBall };

    float x; // from the place back towards the halfway line
    float y;
    cRelPos rel;
    cRelDir plusYDir = awayFromBall;

    // On the pitch, for the attacked end (1: x = 52) and the direction in which the walking side plays
    v3d target(int attackedEnd, const v3d& ball, int goalDirection) const;
};

// Before the corner, while the taker runs up, when the ball is in play
using CornerSpots = std::array<cCornerPos, 3>;

struct cCorner {
    int takerL; // team positions
    int takerR;
    std::array<CornerSpots, 10> players; // team positions 2 to 11

    const CornerSpots& of(int teamPosition) const { return players[teamPosition - 2]; }
};

extern const std::array<cCorner, 3> corners;
extern const std::array<cCornerPos, 11> cornerDefencePos; // in the order in which they are given out
