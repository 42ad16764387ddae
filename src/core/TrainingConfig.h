// What a training session does to a player.
#pragma once

#include "core/Balance.h"

namespace TrainingConfig {
constexpr const char* BalanceTable = "TrainingConfig";

// Low, middle and high intensity
BALANCE(float, AttributeIncreaseLow, 0.02f);
BALANCE(float, AttributeIncreaseMid, 0.04f);
BALANCE(float, AttributeIncreaseHigh, 0.06f);

BALANCE(float, RestIncreaseAmount, 16); // fitness, in percent
BALANCE(float, UntrainDecreaseAmount, 0.01f);
BALANCE_GONE(FacilityBoostAmount, 1);

// Low, middle and high intensity
BALANCE(float, InjuryChanceLow, 1);
BALANCE(float, InjuryChangeMid, 1.5f);
BALANCE(float, InjuryChangeHigh, 2.5f);
BALANCE(float, FitnessDecreaseLow, -3);
BALANCE(float, FitnessDecreaseMid, -5);
BALANCE(float, FitnessDecreaseHigh, -10);

BALANCE(int, AttributeCap, 10); // most that training changes one attribute
BALANCE(int, AttributeTotalCap, 100);
BALANCE(float, IncreaseDaysAmount, 8);    // days of development that a session brings the young,
BALANCE(float, DeclineDelayAmount, 8);    // players at their peak
BALANCE(float, DeclineDecreaseAmount, 8); // and those beyond it
BALANCE(int, MoraleDecreasePerc, 25);     // of it, which the unhappy lose:
BALANCE(int, MoraleLevelDecrease, 3);     // those with this morale or less
BALANCE(int, SessionLimit, 2);            // sessions of one kind a week
BALANCE(float, CapacityPenaltyPerc, 2);   // of the effect, for each player beyond the capacity
BALANCE(float, PhysicalAttrIncrease, 0.05f);
BALANCE(float, InjuryChance, 70); // percent that no facility has to prevent

// Young players learn more who play this share of all minutes, in percent
BALANCE(int, YouthGameTimeHighAmount, 30);
BALANCE(int, YouthGameTimeLowAmount, 10);
BALANCE(float, YouthGameTimeHighBoost, 1.5f);
BALANCE(float, YouthGameTimeLowBoost, 1.2f);
} // namespace TrainingConfig
