// The pieces of a player's career curve that ages and ratings share.
#pragma once

#include "core/DateTime.h"
#include "players/PlayerData.h"

namespace PlayerCurve {
constexpr int EarliestDecline = 28; // years old: whoever is younger needs no draw

// From which his start rating counts: the start of the career, or the day he was made.
DateTime ReferenceDate(const PlayerData& player);
DateTime Anniversary(DateTime reference, int years); // never after the 28th
// Takes the next draw; the generator must hold the seed of the career and the player.
int DrawDeclineAge(const PlayerData& player, int potentialAge, int ageThen);
} // namespace PlayerCurve
