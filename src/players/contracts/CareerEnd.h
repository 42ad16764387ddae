// Whether a player of a club ends his career, which he does between two seasons.
#pragma once

#include "core/DateTime.h"

namespace CareerEnd {
bool StopsOn(int playerID, DateTime firstDayOfSeason);                  // whatever he signs until then
bool StopsOn(int playerID, DateTime firstDayOfSeason, DateTime joined); // if he joins a club on that day
bool IsInLastSeason(int playerID);                                      // of his club: then he stops
DateTime AnnouncedUntil(); // who stops on that day or before has said so to the user
} // namespace CareerEnd
