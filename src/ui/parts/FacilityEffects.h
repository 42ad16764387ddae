// What a facility does for the club today: a panel beside the matters of its screens.
#pragma once

#include "core/FacilitiesConstants.h"
#include "ui/Element.h"

#include <string>
#include <vector>

struct FacilityEffect {
    FacilitiesConstants::Upgrade upgrade;
    std::string value; // of what is counted; the others show their stars
};

// Fills the kit's FacilityEffects.
void FillFacilityEffects(ui::Element& panel, int facility, const std::vector<FacilityEffect>& effects);
