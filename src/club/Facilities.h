// What the facilities of the user's club do for it, by their levels.
#pragma once

#include "core/FacilitiesConstants.h"

#include <string>

namespace Facilities {
using FacilitiesConstants::Upgrade;

int GetFacilityLevel(int facility);                 // 0 to 10, by FacilityManager::Facility
int GetUpgradeLevel(Upgrade upgrade);               // stars; 0 for what is counted and not rated
int GetUpgradeIncrease(Upgrade upgrade, int level); // of what is counted, on top of what every club has
std::string GetUpgradeName(Upgrade upgrade);

int GetTrainingCapacity(int level);      // players
float GetDrillIncrease(Upgrade upgrade); // percent that each session of this kind brings

// What the club zone adds to ticket price, television, merchandise and hospitality; 0.1 is 10 %.
float GetClubzoneRevenueIncrease(Upgrade upgrade);
float GetNextLevelClubzoneRevenueIncrease(Upgrade upgrade);
float GetClubzoneInjuryPrevention(); // percent
float GetClubzoneInjuryRecovery();

void ProcessUpgrades(); // every hour
void ResetFacilities(); // for a new job
} // namespace Facilities
