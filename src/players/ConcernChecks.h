// What the players of a club think of each matter.
#pragma once

#include "players/PlayerConcerns.h"

namespace ConcernChecks {
void RunForClub(ConcernType type, short clubID);

// Wages; a contract length of -1 is what is left of the present one.
int GetExpectedWage(int playerID, int contractLength);
void CheckContractWage(int playerID); // also when he has signed a new contract
} // namespace ConcernChecks
