// The facilities of the user's club: their levels, and what is being built.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <vector>

struct FacilityUnlock {
    int Level = 0; // that the facility reaches
    int FacilityID = 0;
    DateTime UnlockDate;
    FIELDS(Level, FacilityID, UnlockDate)
};

class FacilityManager {
  public:
    enum Facility { ClubZone = 0, YouthAcademy = 1, Training = 2, ScoutingNetwork = 4 };

    std::vector<FacilityUnlock> FacilityUnlocksInProgress; // in the order in which they were started
    Dictionary<int, int> FacilityLevels = {
        {Training, 0}, {YouthAcademy, 0}, {ScoutingNetwork, 0}, {ClubZone, 0}};
    FacilityUnlock RewardAdUnlock; // the one that the last rewarded video was started for
    FIELDS(FacilityUnlocksInProgress, FacilityLevels, RewardAdUnlock)
};
