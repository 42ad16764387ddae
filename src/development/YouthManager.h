// The youth academy of the user's club.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "platform/Fields.h"

#include <vector>

// What the academy expects of a young player, as shown ratings.
struct YouthPredictedRatings {
    int LowerPotential = 0;
    int UpperPotential = 0;
    int LowerRating = 0;
    int UpperRating = 0;
    FIELDS(LowerPotential, UpperPotential, LowerRating, UpperRating)
};

class YouthManager {
  public:
    std::vector<int> CurrentIntakePlayers; // not signed yet
    std::vector<int> YouthPlayers;         // signed from the academy
    int YouthThisIntake = 0;               // signed from this intake
    DateTime NextYouthIntakeDate;
    Dictionary<int, YouthPredictedRatings> YouthPlayerPredictions; // by player id
    FIELDS(CurrentIntakePlayers, YouthPlayers, YouthThisIntake, NextYouthIntakeDate, YouthPlayerPredictions)
};

namespace YouthAcademy {
bool IsPlayerInYouthAcademy(int playerID);
byte GenerateYouthRating();
byte GenerateYouthPotential();
void ProcessYouthIntake(); // once a day
void ClearYouthAcademy();  // for a new job
} // namespace YouthAcademy
