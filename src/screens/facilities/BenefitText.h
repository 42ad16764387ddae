// What an upgrade of a facility brings, in words.
#pragma once

#include "core/FacilitiesConstants.h"

#include <string>

std::string GetCountText(FacilitiesConstants::Upgrade upgrade, int level); // of what is counted: "26 weeks"
std::string GetIncreaseText(FacilitiesConstants::Upgrade upgrade, int level); // that this level adds
