// What training does to the players of the user's club.
#pragma once

#include "core/FacilitiesConstants.h"
#include "development/TrainingDrills.h"
#include "development/TrainingManager.h"

#include <array>
#include <string>
#include <vector>

namespace Training {
constexpr int DAYS_BETWEEN_TRAINING = 7;

// What the workshop takes for the time that the young have played
enum class YouthGameTime { AsPlayed, Low, High };
inline YouthGameTime debugYouthTraining = YouthGameTime::AsPlayed;

// A run of the week's sessions: every fit player of the squad develops. The weekly one also makes them
// fitter. Screens and the driver start it through TrainingRun.h, which tells what it has done.
void Process();

// What one run gives a player
float GetTrainingIncrease(int playerID, const TrainingManager::SessionAmounts& sessions); // days
float GetCapacityDecrease(); // percent that a squad beyond the capacity of the ground loses, 0 to 50
float GetChemistryFactor(const TrainingManager::SessionAmounts& sessions); // 1 without tactics
int GetPlayerTrainingChemistryIncrease(float factor, int playerID);        // 1 to 20

// The types of session
std::string GetSessionName(TrainingSession session);
int GetSessionFitnessIncrease(TrainingSession session);                   // percent
FacilitiesConstants::Upgrade GetSessionConstant(TrainingSession session); // which makes it stronger
float GetSessionIncrease(TrainingSession session);                        // percent, for each session

// The records of the players
void AddTrainingPlayer(int playerID); // who has joined the user's squad; nothing when he has a record
void ApplyTeamChemistryDecrease(int playerID); // these: once a week
void ApplyLoanedOutPlayerIncrease(int playerID);
void ApplyFormerPlayersIncrease(); // whoever has left the club goes on at the pace of the calendar

constexpr int QuietDays = 92;                 // percent of all days: nobody gets hurt on the training ground
float GetTrainingInjuryPronePercentage();     // that somebody does on one of the others
float GetDailyInjuryRisk();                   // both in one
void AddPlayerToRest(int playerID, int days); // from today; in place of a rest that he has
void ResetTraining();                         // after the facilities were reset

// What the drills of the week still bring until the end of the month, by attribute id
using AttributeIncreases = std::array<float, TrainingPlayer::NumAttributes>;
std::vector<int> GetTrainedAttributes();
AttributeIncreases GetEndOfMonthIncrease(bool forKeepers);
AttributeIncreases GetEndOfMonthIncreaseForPlayer(int playerID);

// What the end of the month will find changed in a player, by his years and by the drills
struct MonthProjection {
    float Technical = 0; // these: sums over the attributes as they are shown
    float Physical = 0;
    float Mental = 0;
    AttributeIncreases Increases{}; // by drills alone
};
MonthProjection ProjectMonth(int playerID);
} // namespace Training
