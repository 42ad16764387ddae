// Tables of the running career for a spreadsheet. Each function writes into a folder.
#pragma once

#include "tools/Finding.h"

#include <filesystem>

namespace CareerTables {
// Who is troubled by what in the English leagues: every player, every club, and the squad roles.
std::filesystem::path CreateConcernsSnapshot(const std::filesystem::path& folder);
// The thousand most valuable players, the best first, with their attributes.
std::filesystem::path CreateMostExpensivePlayersTSV(const std::filesystem::path& folder);
// What a season brings and costs each club of a league, the strongest first.
Finding Finances(const std::filesystem::path& folder, int leagueID);
} // namespace CareerTables
