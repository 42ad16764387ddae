// Turns the numbers that balance the game while it runs, and keeps them for the next start: a file in the
// data folder takes the place of the game's own. Copy it into the game's resources to make it everybody's.
#pragma once

#include "club/FacilityManager.h"
#include "tools/Finding.h"

#include <filesystem>
#include <string>

namespace BalanceEditor {
Finding Show(const std::string& table, const std::string& part = ""); // all, or whose names hold this part
Finding Change(const std::string& table, const std::string& name, const std::string& value);

// What is counted of what the levels of a facility give; `name` is what the console calls it
Finding ShowLevels(FacilityManager::Facility facility, const std::string& name);
Finding ChangeLevel(FacilityManager::Facility facility, int level, int upgrade, int amount);

// What a manager can learn. A member is one of the trait's own, or "LevelCost_2", "AffectAmount_2".
Finding ShowTraits();
Finding ShowTrait(int id);
Finding ChangeTrait(int id, const std::string& member, const std::string& value);

std::filesystem::path FileOf(const std::string& table);
} // namespace BalanceEditor
