// What a sensible manager does for the players of tomorrow: he trains the squad every week, keeps his scouts
// busy and signs the best of the academy. He has no other ways than a person has.
#pragma once

namespace driver {
void DevelopPlayers(); // before each press of Continue; does what is due

inline bool LeavesSquadUntrained = false; // to measure what training is worth
} // namespace driver
