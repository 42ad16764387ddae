#include "transfers/UnattachedPlayerManager.h"

#include "career/Game.h"
#include "players/Player.h"

void FreeAgentManager::Add(int playerId) {
    if (allFreeAgentsList.contains(playerId)) return;
    allFreeAgentsList[playerId] = {.PlayerId = playerId,
                                   .Rating = Player::GetRatingQuick(playerId),
                                   .AssocId = Player::GetCountryDataID(playerId),
                                   .DateAdded = Game::instance->CurrentDate};
}

void UnattachedPlayerManager::RemovePlayer(int playerId) {
    std::erase(allRespawnedPlayersList, playerId);
    freeAgentManager.Remove(playerId);
}

void UnattachedPlayerManager::RebuildLists() {
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (player.Status == ePlayerStatus::RESPAWNED) AddToRespawnList(id);
        if (player.Status == ePlayerStatus::NORMAL && player.ClubId == 0) freeAgentManager.Add(id);
    }
}
