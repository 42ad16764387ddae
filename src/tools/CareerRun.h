// Runs the career without a person, in the game's window or without one.
#pragma once

#include "core/DateTime.h"
#include "platform/Routine.h"
#include "tools/Checkpoints.h"

#include <string>
#include <vector>

namespace CareerRun {
struct Wishes {
    DateTime until;
    Checkpoints::Period checkpoints = Checkpoints::Period::Never;
    bool playsOwnMatches = false; // by the match engine, unseen
};

// As a line says them: run_to 2021-07-31 monthly played. Throws for a word that isn't what it should be.
Wishes Read(const std::vector<std::string>& line);

// Presses Continue until that day: the computer picks the side, no screen asks for anything. Whatever ends
// it, the career is its manager's again afterwards.
Routine DoContinue(Wishes wishes);
bool IsRunning();
} // namespace CareerRun
