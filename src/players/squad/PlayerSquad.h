// A club's registered players, kept in order of their cached rating, the best last.
#pragma once

#include "platform/Fields.h"

#include <vector>

class PlayerSquad {
  public:
    std::vector<int> players;          // also those who are here on loan
    std::vector<int> loanedoutplayers; // own players who are on loan elsewhere
    FIELDS(players, loanedoutplayers)

    int Count() const { return static_cast<int>(players.size()); }
    int Item(int index) const { return players.at(index); }
    int IndexOf(int playerId) const;                // -1 for none
    int CountPlayersInPosition(int position) const; // whose natural position is exactly this
    void PlayerRetired(int playerID, short clubID);
    void Sort();

    static std::vector<int> AllPlayers(short clubID);                   // those on loan elsewhere come last
    static std::vector<int> PlayersOf(const std::vector<short>& clubs); // squad by squad
    static void AddPlayer(short clubid, int playerid);
    static void RemovePlayer(short clubid, int playerid);
    static void AddLoanedOutPlayer(short parentClubId, int playerId);
    static void RemoveLoanedOutPlayer(short parentClubId, int playerId);
    static int GetClubNumberOfLoanedInPlayers(short clubId);
    static bool HasEnoughPlayers(short clubID, int playerID); // true: too few, he can't leave
    static void Refresh();                                    // every squad, then every status
};
