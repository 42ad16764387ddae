// Which clubs have come into a cup or a continental competition this season, in the order of its matches.
#pragma once

#include <vector>

class ContinentalComp;
class Cup;

namespace Helpers {
std::vector<short> GetAllCupClubs(const Cup& cup); // 0 stands for clubs that aren't drawn yet
std::vector<short> GetAllContinentalClubs(const ContinentalComp& competition);
} // namespace Helpers
