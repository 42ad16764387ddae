// The four facilities of the club by level, 0 to 10. A model stands on the middle of its area, its front
// towards +z.
#pragma once

#include "Builder.h"

namespace place {

constexpr const char* FacilityNames[] = {"Training", "Youth", "Scouting", "ClubZone"};

Model facility(int which, int level);
Model facilityWorks(int which); // stands beside it while the next level is built
Model stadiumExtra(int number); // 1 to 7: what grows round the stadium
Model stadiumTrees(int number); // 1 to 3: what has to go for it

} // namespace place
