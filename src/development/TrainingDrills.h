// The drills that a week can be planned with, day by day, and what training has done to each player.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <array>
#include <string>
#include <vector>

// What training has done to one player. A rising player who has a record grows by these days, not by the
// calendar.
struct TrainingPlayer {
    static constexpr int NumAttributes = 30;

    std::array<float, NumAttributes> attributeAlterations{}; // by attribute id
    std::array<float, NumAttributes> youthAcademyBoosts{};
    float DaysIncrease = 0;
    float DeclineDecrease = 0; // days taken off his decline
    float DeclineDelay = 0;    // days by which his decline starts later
    FIELDS(attributeAlterations, youthAcademyBoosts, DaysIncrease, DeclineDecrease, DeclineDelay)
};

namespace TrainingDrills {
enum Drill { // saves keep the numbers
    BASIC_ATTACKING,
    SET_PIECES,
    TECHNICAL_TRAINING,
    SHOOTING,
    PASSING,
    DRIBBLING,
    BASIC_DEFENDING,
    BASIC_GOALKEEPING,
    POSITIONING,
    TACKLING,
    ART_OF_DEFENDING,
    DEFENDING_CHARACTERISTICS,
    ADVANCED_GOALKEEPING,
    BASIC_PHYSICAL,
    LAPS_OF_THE_PITCH,
    BLEEP_TEST,
    WEIGHTS,
    JUMPING,
    SHUTTLE_RUNS,
    REST
};
constexpr int NumDrills = 20;
enum class Group { Attacking, Defending, Physical, None };
enum Intensity { Low, Medium, High };

Group GetGroup(int drill);
const std::vector<int>& GetAttributes(int drill); // attribute ids
std::string getDrillNameUntranslated(int drill);  // empty for an unknown one, as the next
std::string getDrillName(int drill);
float getDrillInjuryChance(int drill, int intensity); // percent
float getDrillFitnessMod(int drill, int intensity);   // percent
float getAttributeIncrease(int intensity);            // of each of its attributes
bool IsGoalKeeperDrill(int drill);
} // namespace TrainingDrills

// One half of a day
struct TrainingDrillItem {
    int Drill = TrainingDrills::REST;
    int Intensity = TrainingDrills::Low;
    FIELDS(Drill, Intensity)
};

class TrainingDrillManager {
  public:
    static constexpr int NumPeriods = 2; // morning and afternoon
    static constexpr int NumDays = 7;    // from Monday

    Dictionary<int, ::TrainingPlayer> TrainingPlayer; // by player id: whoever has been in the user's squad
    Dictionary<int, DateTime> RestingPlayers;         // player id -> the day he returns
    std::array<std::array<TrainingDrillItem, NumDays>, NumPeriods> TrainingPeriods;
    FIELDS(TrainingPlayer, RestingPlayers, TrainingPeriods)

    void ClearWeek(); // everybody rests
    float getFitnessModPerDay(int day) const;
};
