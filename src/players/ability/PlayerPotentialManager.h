// How good the young players of a new career can become: different in every career, with few places at the
// top.
#pragma once

#include "core/Numbers.h"

namespace PlayerPotentialManager {
void GenerateAllPlayersPotential();
byte GeneratePlayerPotential(int playerID);
} // namespace PlayerPotentialManager
