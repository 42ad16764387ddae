// What the user gets when he reaches a manager level, 1 to 10.
#pragma once

#include "core/Balance.h"

namespace ManagerLevelConfig {
constexpr const char* BalanceTable = "ManagerLevelConfig";
using Levels = Balance::Steps<10>;

BALANCE(Levels, PointsReq, {0, 100, 250, 500, 750, 1000, 1500, 2000, 2500, 3000}); // unused
BALANCE(Levels, CreditReward, {0, 10, 10, 10, 20, 20, 20, 25, 25, 25});            // unused
BALANCE(Levels, FitnessBoostReward, {0, 1, 1, 1, 2, 2, 2, 3, 3, 3});               // unused
BALANCE(Levels, MoraleBoostReward, {0, 0, 0, 0, 1, 1, 1, 2, 2, 2});                // unused
BALANCE(Levels, HealBoostReward, {0, 1, 1, 1, 2, 2, 2, 3, 3, 3});                  // unused
BALANCE(Levels, SuspensionReward, {0, 0, 0, 0, 1, 1, 1, 2, 2, 2});                 // unused
} // namespace ManagerLevelConfig
