// The user's match day, step by step: the day's fixtures, tactics, preview, the match, its consequences,
// results.
#pragma once

#include "core/DateTime.h"
#include "game/FixtureRef.h"
#include "platform/Routine.h"

#include <cstdint>
#include <string>

enum class MatchResult { Win, Lose, Draw };

namespace Matchday {
struct TacticsValid {
    bool success = false;
    std::string reason; // for the person, or "squad-number-not-set"
};

std::int32_t MatchSeed(const Fixture& match, DateTime date); // a career plays the same match in the same way

void Foresee(FixtureRef match,
             DateTime kickOff); // sides and spectators for its preview; nothing is booked yet
Routine Process(bool& isBusy);  // one step; the match itself lasts as long as whoever plays it wants
TacticsValid ValidateTactics();
void ProcessAfterMatchDay();
void RunMissedFixtures();
void ScheduleNextMatchReminders();
void CheckManagedPlayerAvailability(FixtureRef nextFix);
bool BuildUpProcess(); // once a day; true stops the clock
void CreatePreviewMatchMessageIfMatchToday();
void UpdateManagerProfile(short usersClubID, short oppClubID, MatchResult result);
void AddFixtureClubMessages(FixtureRef fixture, DateTime fixturetime);
} // namespace Matchday
