// The players without a club: those who were released, and new ones whom no club has signed yet.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <vector>

struct FreeAgent {
    int PlayerId = 0;
    int Rating = 0; // when he became a free agent
    int AssocId = 0;
    DateTime DateAdded;
    FIELDS(PlayerId, Rating, AssocId, DateAdded)
};

class FreeAgentManager {
  public:
    static constexpr short ClubId = -1; // how the free agents appear in a list of selling clubs

    Dictionary<int, FreeAgent> allFreeAgentsList; // by player id
    std::vector<int> AvailablePlayersList;        // whom an association's clubs look at today
    FIELDS(allFreeAgentsList, AvailablePlayersList)

    void Add(int playerId);
    void Remove(int playerId) { allFreeAgentsList.removeUnordered(playerId); }
    void Buildlist(int assocId);
};

class UnattachedPlayerManager {
  public:
    FreeAgentManager freeAgentManager;
    std::vector<int> allRespawnedPlayersList; // clubless new players
    FIELDS(freeAgentManager, allRespawnedPlayersList)

    void AddToRespawnList(int playerId) { allRespawnedPlayersList.push_back(playerId); }
    void RemovePlayer(int playerId);

    // Puts the free agents among the clubs that sell to an association today.
    void RebuildAssociationList(std::vector<short>& partnerClubs, int assocId);
    void givePlayersToSmallSquads(short clubId);
    void GiveMissingKeepers(short clubId);
    void TrySignRespawn(short clubId);
    void FindClubs(); // once a day: each free agent looks for one once a month

  private:
    static std::vector<int> UnattachedPlayersForClub(short clubId);
    static void Sign(int playerId, short clubId, int bidAmount);
    static void TrySignFromList(const std::vector<int>& players, short clubId, int bidAmount);
};
