// Who is what in a club's squad, from the key players down to those whom nobody needs.
#pragma once

#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "players/squad/PlayerSquadStatus.h"

#include <array>

class ClubSquadStatusProfile {
  public:
    explicit ClubSquadStatusProfile(short clubID);

    Dictionary<int, ePlayerSquadStatus> PlayerSquadStatus; // by player id

    ePlayerSquadStatus ForNewPlayer(int playerID) const; // what he would be in this squad

  private:
    // A status with few places: beyond the minimum only those who are as good as its weakest.
    struct Places {
        int minimum, maximum;
        int squadLimit; // until the squad has so many players, equals may exceed the maximum
        int Count = 0;
        int MinRating = 99;
    };
    Places KeyPlayers{3, 4, 0};
    Places FirstTeamPlayers{4, 5, 11};
    Places RotationPlayers{6, 8, 25};
    int SquadCount = 0; // these: players with a status
    int GoalKeeperCount = 0;
    int LastAddedPlayerRating = 0;

    void Add(int playerID, ePlayerSquadStatus status);
    bool Has(int playerID) const { return PlayerSquadStatus.contains(playerID); }
    bool Qualifies(int playerID, const Places& places) const;
    ePlayerSquadStatus YoungsterStatus(int playerID) const;
    void AddRotation(int playerID);
};
