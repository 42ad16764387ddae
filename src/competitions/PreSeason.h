// Three weeks of friendlies before the season.
#pragma once

#include "core/DateTime.h"

#include <vector>

namespace PreSeason {
void GenerateFriendlies();
void CreateFixture(int associationId, short clubOneId, short clubTwoId, DateTime friendlyDate);
void CancelFriendliesNearCupShield(const std::vector<short>& clubList, DateTime shieldDate);
void CancelFriendlyNearCupShieldForClub(short clubId, DateTime cancelAfterDate);
} // namespace PreSeason
