// What the states after a goal, a period or a shot from the spot have in common
#pragma once

#include "engine/timeline/InfoKeys.h"

class cMatch;

inline constexpr float BRAKING = 9; // m/s^2, of who has arrived

inline Info untyped() {
    return {{key::type, ""}};
}

// The ball goes on from the goal line, and what the net sends back lies down in it.
void flyIntoNet(cMatch& match, const v3d& pos, const v3d& vel);
