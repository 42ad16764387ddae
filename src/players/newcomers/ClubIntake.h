// Once a year, before its new season, every computer club that has room for them takes in young players.
#pragma once

#include <vector>

namespace ClubIntake {
void Process(const std::vector<int>& associations); // whose seasons begin now
} // namespace ClubIntake
