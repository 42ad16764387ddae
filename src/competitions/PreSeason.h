// What comes before the season: three weeks of friendlies, and the list of its matches.
#pragma once

#include "core/DateTime.h"

#include <vector>

namespace PreSeason {
void GenerateFriendlies();
void CreateFixture(int associationId, short clubOneId, short clubTwoId, DateTime friendlyDate);
void CancelFriendliesNearCupShield(const std::vector<short>& clubList, DateTime shieldDate);
void CancelFriendlyNearCupShieldForClub(short clubId, DateTime cancelAfterDate);
void AnnounceFixtures(); // of the user's new season: its list, and the first rounds of his cups
} // namespace PreSeason
