// What turns up on a day by chance: the papers before a big game, a warning when money runs low. At most one
// counts for each press of Continue.
#pragma once

#include "game/FixtureRef.h"

namespace RandomEvent {
inline bool MEDIA_QUESTIONS_ON = true;
inline bool MEDIA_QUESTION_SENT_TODAY = false; // since Continue was last pressed

void OnEveryDay(); // money that runs low, a player in high spirits
void OnCupDraw(short userClub, short opponent);
bool OnMatchDay(FixtureRef match); // true when something has been sent since Continue was pressed
} // namespace RandomEvent
