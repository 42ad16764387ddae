// Who is injured, and who was.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <vector>

struct InjuredPlayer {
    DateTime Start;
    DateTime End; // fit again on this day
    int Type = 0; // an id of InjuriesData
    FIELDS(Start, End, Type)

    bool HasEnded(DateTime now) const { return now >= End.date(); } // in the morning of that day
};

class InjuredPlayers {
  public:
    Dictionary<int, InjuredPlayer> Injuries;                        // by player id
    Dictionary<int, std::vector<InjuredPlayer>> InjuriesThisSeason; // ended ones, the oldest first
    FIELDS(Injuries, InjuriesThisSeason)

    void AddPlayerInjury(int playerID, DateTime start, DateTime end, int type);
    bool ReduceInjuryLength(int playerID, int days); // negative shortens; true when he is fit again
    void Recovered(int playerID);
    void Process();                     // once a day
    void RecoverAll(int associationID); // over the summer
    void ClearSeasonHistory() { InjuriesThisSeason.clear(); }
};
