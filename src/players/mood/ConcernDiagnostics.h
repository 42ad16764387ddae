// Why a player is content or not, for the developers' log: one line with colour tags for each change.
#pragma once

#include "players/mood/PlayerConcerns.h"

#include <string>

namespace ConcernDiagnostics {
extern int loggedPlayer; // his changes go to the log; 0 for nobody's

std::string Describe(const PlayerConcern& concern, int playerID, int change = 0); // 0 tells the present state
} // namespace ConcernDiagnostics
