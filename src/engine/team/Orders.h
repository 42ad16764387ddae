// What a side's instructions bring and cost beyond the shape that they give it. The usual ones change
// nothing.
#pragma once

#include "engine/cMatchSetup.h"
#include "engine/team/cTactics.h"

struct Orders {
    float waitsBack = 0; // metres: so much deeper its front line stands without the ball
    // How much more a man on the ball thinks of
    float spaceBall = 1;
    float backPass = 1;
    float pass = 1;
    float longBall = 1;

    static Orders of(const cInstructions& inst);
    void shift(DecisionWeights& weights) const;
};
