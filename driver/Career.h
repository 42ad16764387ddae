// Plays a career as a sensible manager would who has no window: he picks a valid side, gives out the shirt
// numbers, looks after his squad once a week, and presses Continue. Everything else is the game's own code.
#pragma once

#include "game/Game.h"

#include <string_view>

namespace driver {

// A fresh world without a career.
void LoadWorld();

// The strongest club of a country's top division; a country is named by its code, "ENG".
short StrongestClub(std::string_view countryCode);

void StartCareer(short clubID, int seed);     // in all countries that a person plays in with this club
void StartHomeCareer(short clubID, int seed); // in the club's country alone, which is quick
void Continue();                              // one press
double ContinueByFrames();    // the same as a window does it; the longest frame in milliseconds
int PlayUntil(DateTime date); // how often he presses
void PlaySeason();            // until the user's next season has begun

} // namespace driver
