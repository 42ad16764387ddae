// What a sensible manager builds: money that the squad doesn't need becomes seats that will be filled, and
// facilities. He has no other ways than a person has.
#pragma once

namespace driver {
void ManageGrounds(); // once a week

inline bool LeavesGroundsAsTheyAre = false; // to measure what building is worth
} // namespace driver
