// The players of whole leagues, club by club in the order of the tables.
#pragma once

#include <vector>

namespace Helpers {
std::vector<int> GetPlayersListForManagedLeague();
// Of the top divisions in the career; in Europe only those of the great football nations.
std::vector<int> GetPlayersListForTopLoadedDivisions();
std::vector<int> GetPlayersListForTopLoadedLeagueDivisions(const std::vector<int>& omittedCountries = {});
} // namespace Helpers
