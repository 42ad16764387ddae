// Runs the career without a person, in the game's window or without one.
#pragma once

#include "core/DateTime.h"
#include "platform/Routine.h"

namespace CareerRun {
// Presses Continue until that day: the computer picks the side, matches are drawn, no screen asks for
// anything. Whatever ends it, the career is its manager's again afterwards.
Routine DoContinue(DateTime until);
bool IsRunning();
} // namespace CareerRun
