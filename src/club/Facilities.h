// The facilities of the user's club: what they do for it, by their levels, and how they grow.
#pragma once

#include "core/FacilitiesConstants.h"

#include <functional>
#include <string>

struct FacilityLevel;
struct FacilityUnlock;

namespace Facilities {
using FacilitiesConstants::Upgrade;

int GetFacilityLevel(int facility);                 // 0 to 10, by FacilityManager::Facility
int GetUpgradeLevel(Upgrade upgrade);               // stars; 0 for what is counted and not rated
int GetUpgradeIncrease(Upgrade upgrade, int level); // of what is counted, on top of what every club has
bool ShouldUpgradeShowStarRating(Upgrade upgrade);  // else it is counted
std::string GetUpgradeName(Upgrade upgrade);
std::string GetFacilityName(int facility);

int GetTrainingCapacity(int level);      // players
float GetDrillIncrease(Upgrade upgrade); // percent that each session of this kind brings

// What the club zone adds to ticket price, television, merchandise and hospitality; 0.1 is 10 %.
float GetClubzoneRevenueIncrease(Upgrade upgrade);
float GetNextLevelClubzoneRevenueIncrease(Upgrade upgrade);
float GetClubzoneInjuryPrevention(); // percent
float GetClubzoneInjuryRecovery();

// The training ground prevents injuries, too. Percent, of both
float GetInjuryPrevention();
// Days for which a player is out, where the medics have a facility of this level
int GetHealingTime(int level, int days);

// --- Building. Each facility is raised by one level at a time.
const FacilityLevel* GetNextLevel(int facility);         // null at the top
const FacilityUnlock* GetUnlockInProgress(int facility); // null for none
int GetDaysToComplete(int level);
double GetUpgradeCost(int facility); // of the next level

// Pays and begins. False when the club has no money for it, or nothing is left to build.
bool StartUpgrade(int facility);
int GetUnlockCost(int facility);                              // credits for having it today
void FinishNow(int facility, std::function<void()> whenDone); // asks the server for them first
void EarnWeek(int facility, std::function<void()> whenDone);  // a video brings it a week closer

void ProcessUpgrades();                        // every hour
void ResetFacilities();                        // for a new job
constexpr int ResetPrice = 500;                // credits
void BuyReset(std::function<void()> whenDone); // scouts and training start anew with them
} // namespace Facilities
