// What the facilities of the user's club do for it, by their levels.
#pragma once

#include "core/Numbers.h"

namespace Facilities {
int GetFacilityLevel(int facility); // 0 to 10, by FacilityManager::Facility
int GetUpgradeLevel(byte upgrade);  // stars of one benefit, FacilitiesConstants

// The club zone earns on top of ticket price, television, merchandise and hospitality; 0.1 is 10 %.
float GetClubzoneRevenueIncrease(byte upgrade);
float GetNextLevelClubzoneRevenueIncrease(byte upgrade);
float GetClubzoneInjuryPrevention(); // percent
float GetClubzoneInjuryRecovery();

void ProcessUpgrades(); // every hour
void ResetFacilities(); // for a new job
} // namespace Facilities
