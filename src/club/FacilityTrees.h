// The ten levels of each facility, and what each of them improves.
#pragma once

#include "club/FacilityManager.h"

#include <string>
#include <string_view>

struct FacilityLevel {
    int Level = 0;                   // from 1
    Dictionary<int, float> Benefits; // upgrade -> amount
};
struct FacilityTree {
    std::vector<FacilityLevel> Levels;
};

namespace FacilitiesConstants {
extern const Dictionary<int, std::vector<int>> UpgradeGroups; // facility -> its upgrades, as they are shown
extern Dictionary<int, FacilityTree> CONST_FACILITY_TECH_TREES;
} // namespace FacilitiesConstants

namespace Balance {
// Replaces the levels of a facility by those of a JSON text. One that is no such list changes nothing and
// gives false.
bool OverrideLevels(FacilityManager::Facility facility, std::string_view json);

// Once at the start: a designer's levels, from "DataConfig/Facilities...Config.json" of the resources.
void ReadFacilityLevels();
std::string WriteLevels(FacilityManager::Facility facility); // for the next start; tells the file
} // namespace Balance
