// How positions and playing styles are written and coloured.
#pragma once

#include "core/Colour.h"

#include <string>
#include <vector>

namespace Constants {
std::vector<int> GetAllPlayerPositions();    // the sixteen single ones, from the keeper forward
std::vector<int> GetAllPlayerDescriptions(); // CONST_POSITION_DESC_...
} // namespace Constants

namespace Helpers {
int GetPlayerBasicPosition(int position);     // CONST_BASIC_POSITION_...; defensive midfield is defence
int GetPlayerBasicPositionMask(int position); // the mask of that line
std::string GetBasicPositionAnalyticString(int position); // "GK", "D", "M" or "F" in every language
std::string GetPlayerPositionString(int position);        // "D,DMC", "GK"
std::string GetPlayerDescriptionString(int description);
std::string GetPreferredFootString(int foot);
std::string GetScoutForString(int scoutfor); // for the side, the squad or the youth
Colour GetPositionColour(int position);
} // namespace Helpers
