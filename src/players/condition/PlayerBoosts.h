// Boosts of the account do a player of the user's club good at once. None is taken for a player who has no
// use for it.
#pragma once

#include <functional>

enum class BoostType { None, Fitness, Morale, Chemistry, Suspension, Injury };

namespace PlayerBoosts {
constexpr int CohesionPoints = 10, DaysOfInjury = 7; // these: what one boost does
int GetFitnessPoints();

int GetNumberNeeded(int playerID, BoostType boost); // more would change nothing

// The account pays. What he gets is saved at once.
void Buy(int playerID, BoostType boost, int amount, std::function<void()> whenGiven);

// A single one, given on the pitch or earned with a video: an injury gets shorter but leaves him as tired as
// he is, and a ban only where the club plays next.
void BuyOne(int playerID, BoostType boost, std::function<void()> whenGiven);
void EarnOne(int playerID, BoostType boost, std::function<void()> whenGiven);
} // namespace PlayerBoosts
