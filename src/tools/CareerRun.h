// Runs the career without a person, in the game's window or without one.
#pragma once

#include "core/DateTime.h"
#include "platform/Routine.h"
#include "tools/Checkpoints.h"

namespace CareerRun {
struct Wishes {
    Checkpoints::Period checkpoints = Checkpoints::Period::Never;
    bool playsOwnMatches = false; // by the match engine, unseen
};

// Presses Continue until that day: the computer picks the side, no screen asks for anything. Whatever ends
// it, the career is its manager's again afterwards.
Routine DoContinue(DateTime until, Wishes wishes = {});
bool IsRunning();
} // namespace CareerRun
