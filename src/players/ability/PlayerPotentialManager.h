// How good the young players of a new career can become: different in every career, with few places at the
// top.
#pragma once

#include "core/Numbers.h"

struct PlayerData;

namespace PlayerPotentialManager {
void GenerateAllPlayersPotential();
byte GeneratePlayerPotential(int playerID);

// What the potential of such a player may come to around this value
struct Range {
    int lowest, highest;
};
Range GetRange(const PlayerData& player, int middle);
} // namespace PlayerPotentialManager
