// What one looks for first at a facility: who finds room there, and what is to come.
#pragma once

#include <string>
#include <vector>

struct FacilityFact {
    std::string title;
    std::string value;
    bool isTooMany = false; // more than there is room for
};
std::vector<FacilityFact> GetFacilityFacts(int facility); // of FacilityManager::Facility
