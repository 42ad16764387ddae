// Turns the numbers that balance the game while it runs, and keeps them for the next start.
#pragma once

#include "tools/Finding.h"

#include <filesystem>
#include <string>

namespace BalanceEditor {
Finding Show(const std::string& table, const std::string& part = ""); // all, or whose names hold this part
// In force at once. All values that were changed stand in the table's file: copy it into the game's resources
// to make them everybody's.
Finding Change(const std::string& table, const std::string& name, const std::string& value);
std::filesystem::path FileOf(const std::string& table);
} // namespace BalanceEditor
