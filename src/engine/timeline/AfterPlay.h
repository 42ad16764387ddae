// What the states after a goal, a period or a shot from the spot have in common
#pragma once

#include "engine/timeline/InfoKeys.h"

inline constexpr float BRAKING = 9; // m/s^2, of who has arrived

inline Info untyped() {
    return {{key::type, ""}};
}
