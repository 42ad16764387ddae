// What the facilities of the user's club cost and give. Those marked "unused" keep their place in the table.
#pragma once

#include "core/Balance.h"

namespace FacilitiesConfig {
constexpr const char* BalanceTable = "FacilitiesConfig";
template <int Count>
using Steps = Balance::Steps<Count>;

BALANCE(int, FACILITY_UPGRADE_COST, 4'000'000); // base of the price, in pounds

// What there is before any upgrade
BALANCE(int, TRAINING_DRILLS_BASE_AMOUNT, 2);
BALANCE(int, TRAINING_CAPACITY_BASE_AMOUNT, 24); // players
BALANCE(int, YOUTH_INTAKE_SIZE_BASE_AMOUNT, 3);
BALANCE(int, YOUTH_INTAKE_FREQ_BASE_AMOUNT, 26); // weeks from one intake to the next
BALANCE(int, YOUTH_PER_INTAKE_BASE_AMOUNT, 1);
BALANCE(int, YOUTH_CAPACITY_BASE_AMOUNT, 5);
BALANCE(int, SCOUT_REPORT_RETURN_TIME_BASE_AMOUNT, 14); // days
BALANCE(int, SCOUT_NO_OF_SCOUTS_BASE_AMOUNT, 1);
BALANCE(int, SCOUT_NATION_BASE_AMOUNT, 1);
BALANCE(int, SCOUT_POSITION_BASE_AMOUNT, 1);
BALANCE(int, SCOUT_RESULTS_RETURNED, 2);

// The levels of a facility that give the next step of a benefit
BALANCE(Steps<5>, TRAINING_DRILL_LEVEL_BENEFIT, {2, 4, 6, 8, 10});      // unused
BALANCE(Steps<3>, TRAINING_CAPACITY_LEVEL_BENEFIT, {3, 6, 10});         // unused
BALANCE(Steps<5>, YOUTH_INTAKE_SIZE_LEVEL_BENEFIT, {2, 4, 6, 8, 10});   // unused
BALANCE(Steps<3>, YOUTH_INTAKE_FREQ_LEVEL_BENEFIT, {3, 6, 9});          // unused
BALANCE(Steps<5>, YOUTH_INTAKE_PER_LEVEL_BENEFIT, {1, 3, 5, 7, 10});    // unused
BALANCE(Steps<5>, YOUTH_CAPACITY_LEVEL_BENEFIT, {1, 3, 5, 7, 9});       // unused
BALANCE(Steps<5>, SCOUT_REPORT_RETURN_LEVEL_BENEFIT, {3, 5, 7, 9, 10}); // unused
BALANCE(Steps<5>, SCOUT_NUMBER_LEVEL_BENEFIT, {1, 4, 6, 8, 10});        // unused
BALANCE(Steps<4>, SCOUT_NATION_LEVEL_BENEFIT, {2, 4, 6, 8});            // unused
BALANCE(Steps<4>, SCOUT_POSITION_LEVEL_BENEFIT, {3, 5, 7, 9});          // unused
BALANCE(Steps<5>, SCOUT_RESULTS_LEVEL_BENEFIT, {2, 4, 6, 8, 10});       // unused

BALANCE(float, TRAINING_DRILL_EFFECT, 5);
BALANCE(float, TRAINING_FATIGUE_EFFECT, -2.5f); // unused
BALANCE(float, TRAINING_INJURY_EFFECT, 2.5f);   // unused

// For each level of the club zone
BALANCE(float, CLUB_REVENUE_INCREASE, 0.025f);
BALANCE(float, CLUB_INJURY_PREVENTION_EFFECT, 2.5f); // percent, as the next
BALANCE(float, CLUB_INJURY_RECOVERY_EFFECT, 5);

// How wide the ratings of a report are
BALANCE(int, YOUTH_REPORT_RANGE, 10);
BALANCE(int, SCOUTING_REPORT_RANGE, 10);
BALANCE(int, SCOUTING_COACH_EFFECT, 5);  // unused
BALANCE(int, RANGE_DECREASE_AMOUNT, -1); // for each upgrade

BALANCE(int, YOUTH_COMPATIBLITY_EFFECT, 5); // unused
BALANCE(int, YOUTH_ABILITY_INCREASE, 10);   // unused
BALANCE(int, YOUTH_POTENTIAL_INCREASE, 15); // unused
BALANCE(int, YOUTH_TRAINING_EFFECT, 5);     // unused

// Percent of young players with the colour of the club, a neighbour's or the opposite one, by the level of
// the upgrade from 0
BALANCE(const Steps<6>, YOUTH_COMPATIBILITY_CHANCE_SAME, {35, 40, 45, 50, 55, 60});
BALANCE(int, YOUTH_COMPATIBILITY_CHANCE_ADJ, 40);
BALANCE(const Steps<6>, YOUTH_COMPATIBILITY_CHANCE_OPP, {25, 20, 15, 10, 5, 0}); // unused

// Credits for what is done at once
BALANCE(int, YOUTH_SIGN_CREDITS_AMOUNT, 50);
BALANCE(int, SCOUTING_CREDITS_AMOUNT, 50);
BALANCE(int, SCOUTING_PLAYER_CREDITS_AMOUNTS, 100);
} // namespace FacilitiesConfig
