// How positions and playing styles are written and coloured.
#pragma once

#include "core/Colour.h"

#include <string>

namespace Helpers {
int GetPlayerBasicPosition(int position);          // CONST_BASIC_POSITION_...; defensive midfield is defence
int GetPlayerBasicPositionMask(int position);      // the mask of that line
std::string GetPlayerPositionString(int position); // "D,DMC", "GK"
std::string GetPlayerDescriptionString(int description);
std::string GetPreferredFootString(int foot);
int IsPlayerAttackingDefendingOrBoth(int description); // Attack, Defensive, Both or GoalKeeper
Colour GetPositionColour(int position);
} // namespace Helpers
