// What a side's instructions bring and cost beyond the shape that they give it. The usual ones change
// nothing.
#pragma once

#include "engine/cMatchSetup.h"
#include "engine/shape/Formations.h"
#include "engine/team/cTactics.h"

#include <span>

struct Orders {
    float waitsBack = 0; // metres: so much deeper its front line stands without the ball
    // How much more a man on the ball thinks of
    float spaceBall = 1;
    float backPass = 1;
    float pass = 1;
    float longBall = 1;

    static Orders of(const cInstructions& inst, std::span<const FormationPosData> cells);
    void shift(DecisionWeights& weights) const;
};

// Without the ball everybody hurries back behind it, and they close the middle: that is what parking the bus
// brings.
inline bool closesRanks(const cInstructions& inst) {
    constexpr int veryDefensive = 1;
    return inst.menbehindball || inst.mentality == veryDefensive;
}

// What a mentality changes of a side's shape and haste
struct Mentality {
    float front = 0;        // metres: so much farther up its foremost line stands near the other goal
    float middle = 0;       // a share of its length: so much farther up the middle of the shape
    float widePush = 0;     // metres: so much sooner wide players go forwards,
    float others = 0;       // and whoever isn't the foremost of his flank: 1 as far as he, -1 not at all
    float trackBack = 0.8f; // to this share of their depth attackers come back
    float impatience = 1;

    static const Mentality& of(const cInstructions& inst);
};

// Everything that a passing style changes
struct PassingStyle {
    std::span<const float> lengths; // what a pass counts, by distance
    float lengthCounts;             // against the room around a receiver, which counts up to 22
    float longBalls;                // how much a long ball counts
    float lengthIntoSpace = 1;      // and the length of a ball into space
    float longGoalKicks;            // the share of those that aren't short
    bool clears = false;            // rather than plays out from the back
    bool countsEveryMetre = false;  // of a pass that goes forwards
    float misses = 1;               // a pass by so much farther,
    float missesLong = 1;           // and a long ball

    static const PassingStyle& of(const cInstructions& inst);
};
