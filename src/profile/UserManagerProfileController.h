// The manager as he is known in every career: experience, traits and trophies, kept with the account.
#pragma once

#include "platform/Fields.h"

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

void ReadProfile(); // from the account, whenever it has arrived
ManagerType GetManagerType();
bool NeedsProfile(); // he has no name or no type yet
bool IsAdult();
// With the traits that his type brings; saves the profile.
void SetNewUserProfile(const std::string& name, ManagerType type, bool isOver18);
std::string DescribeBaseTrait(ManagerType type); // "Set pieces +2%"

// He rises by winning matches, one level at a time. The server grants a level and its rewards.
struct LevelReward {
    int ManagerPoints = 0;
    int Cash = 0;
    int Credits = 0;
    int Boosts = 0;
    FIELDS(ManagerPoints, Cash, Credits, Boosts)
};
constexpr int HighestLevel = 50;
constexpr int ExperienceOfWin = 25;
int GetManagerXP();     // gathered towards the next level
int GetNextLevelXP();   // what that level asks for
int GetManagerPoints(); // to spend on traits
LevelReward GetLevelReward(int level);
int AddManagerXPAfterMatch(ManagerPointAwardType award); // what he got: members get the double
bool CanLevelUp();
void SaveAfterMatch(); // and rises, if he can

bool UserHasTrait(ManagerTraitArea area);
int GetCurrentTraitLevel(ManagerTraitArea area);        // from 0, of a trait that he has
double ApplyTrait(ManagerTraitArea area, double value); // unchanged without the trait
} // namespace UserManagerProfileController
