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
    DateTime DateLastOffer;
    int OffersRefused = 0;
    FIELDS(PlayerId, Rating, AssocId, DateAdded, DateLastOffer, OffersRefused)
};

class FreeAgentManager {
  public:
    static constexpr short ClubId = -1; // how the free agents appear in a list of selling clubs

    Dictionary<int, FreeAgent> allFreeAgentsList; // by player id
    FIELDS(allFreeAgentsList)

    void Add(int playerId);
    void Remove(int playerId) { allFreeAgentsList.remove(playerId); }
};

class UnattachedPlayerManager {
  public:
    FreeAgentManager freeAgentManager;
    std::vector<int> allRespawnedPlayersList; // clubless new players
    FIELDS(freeAgentManager, allRespawnedPlayersList)

    void AddToRespawnList(int playerId) { allRespawnedPlayersList.push_back(playerId); }
    void RemovePlayer(int playerId);
    void givePlayersToSmallSquads(short clubId);

  private:
    static void TrySignFromList(const std::vector<int>& players, short clubId, int bidAmount);
};
