// What an upgrade of a facility brings, in words.
#pragma once

#include "core/FacilitiesConstants.h"

#include <string>

int GetValueForNonStarUpgrade(FacilitiesConstants::Upgrade upgrade, int level); // of what is counted
std::string GetIncreaseText(FacilitiesConstants::Upgrade upgrade, int level);   // that this level adds
