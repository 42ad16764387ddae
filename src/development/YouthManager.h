// The youth academy of the user's club. A few young players come at each intake: some may be signed for
// nothing, the others for credits.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "platform/Fields.h"

#include <functional>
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

    const YouthPredictedRatings* GetYouthPredictions(int playerID) const { // null for none
        return YouthPlayerPredictions.find(playerID);
    }
    void RemoveOldPlayers(); // who have left the club or grown up
};

namespace YouthAcademy {
constexpr int GrownUpAge = 23;

// By the level of the academy
int GetIntakeSize(int level);
int GetYouthIntakeWeeks(int level); // from one intake to the next
int GetPerIntakeAmount(int level);  // who may be signed for nothing
int GetCapacity(int level);

void ProcessYouthIntake(); // once a day
void ClearYouthAcademy();  // for a new job
int GetFreeSignings();     // that are left of this intake
int GetPlacesTaken();      // by those who were signed and haven't been promoted to the first team yet
bool IsFull();

// Signs a player of the intake for a youth contract; false when the academy is full, none is free any more,
// or he isn't of it.
bool SignPlayer(int playerID);
void SignPlayerForCredits(int playerID, std::function<void()> whenSigned);
bool IsInIntake(int playerID);             // and can be signed in the academy only
bool IsPlayerInYouthAcademy(int playerID); // signed from it, and neither grown up nor gone

// Internal ratings of a new young player
byte GenerateYouthRating(int mostStars = 5);
byte GenerateYouthPotential();
} // namespace YouthAcademy
