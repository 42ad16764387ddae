// The manager as he is known in every career: experience, traits and trophies, kept with the account.
#pragma once

#include <string>

enum class ManagerType { SuitManager, TacticalManager, TrainingManager, Unselected };

enum class ManagerTraitArea {
    StadiumFacilitiesCost,
    SponsorshipTicketPrice,
    PlayerWages,
    StartingBalance,
    TransferSigning,
    SetPieceRating,
    PreMatchBoost,
    CohesionIncrease,
    IncreaseFitnessAfterMatch,
    MatchEngineSubRating,
    TrainingSlot,
    TrainingDiscount,
    TrainingInjury,
    TrainingPlayerCap,
    YouthTraining,
    Scouting,
    Media,
    PlayerStats,
    PlayerMorale,
    CauseForConcern,
    MatchTactics,
    NewPlayerPosition,
    YouthPlayersStats
};

namespace UserManagerProfileController {
enum class ManagerPointAwardType { WonMatch, WonComp };

void ReadProfile();  // from the account, whenever it has arrived
bool NeedsProfile(); // he has no name or no type yet
bool IsAdult();
// With the traits that his type brings; saves the profile.
void SetNewUserProfile(const std::string& name, ManagerType type, bool isOver18);
std::string DescribeBaseTrait(ManagerType type); // "Set pieces +2%"

// He rises by winning matches, one level at a time.
constexpr int HighestLevel = 50;
int GetManagerXP();     // gathered towards the next level
int GetNextLevelXP();   // what that level asks for
int GetManagerPoints(); // to spend on traits

bool UserHasTrait(ManagerTraitArea area);
double ApplyTrait(ManagerTraitArea area, double value); // unchanged without the trait
void AddManagerXPAfterMatch(ManagerPointAwardType award);
bool CanLevelUp();
} // namespace UserManagerProfileController
