#include "transfers/UnattachedPlayerManager.h"

#include "career/Game.h"
#include "players/Player.h"
#include "players/newcomers/PlayerRespawn.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferPlayer.h"
#include "transfers/Transfers.h"
#include "world/Club.h"

#include <algorithm>

namespace {

constexpr int SmallSquad = 22;

// Free agents who are of the club's class, its missing goalkeepers first.
std::vector<int> UnattachedPlayersForClub(short clubId) {
    const Transfers& market = Transfers::GetInstance();
    const TransferTier* tier =
        market.transferTierList.GetTier(Game::instance->g_ClubData.at(clubId).transferTier);
    std::vector<int> suitable;
    if (!tier) return suitable;
    for (const auto& [id, agent] : market.unattachedPlayerManager.freeAgentManager.allFreeAgentsList) {
        if (tier->PlayerIsSuitable(Player::Get(id))) suitable.push_back(id);
    }
    const auto isKeeper = [](int id) { return Player::Get(id).IsGoalKeeper(); };
    int missing = Club::MIN_NUM_GOALKEEPERS
                  - static_cast<int>(std::ranges::count_if(Club::GetPlayers(clubId)->players, isKeeper));
    std::ranges::stable_partition(suitable, [&](int id) { return isKeeper(id) && missing-- > 0; });
    return suitable;
}

} // namespace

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

void UnattachedPlayerManager::TrySignFromList(const std::vector<int>& players, short clubId, int bidAmount) {
    for (int id : players) {
        const int years = toInt(Player::Get(id).GenerateNewContractLengthForUnmanagedClub(1));
        const int wages = Player::GenerateNewContractWages(id, clubId, years);
        TransferPlayer::transferPlayer(
            id, 0, clubId, bidAmount, wages,
            Player::ConvertContractYearsToDate(years, Club::GetLeagueDataId(clubId)),
            ePlayerSquadStatus::None, true);
        if (Club::GetNumPlayers(clubId) > SmallSquad) return;
    }
}

void UnattachedPlayerManager::givePlayersToSmallSquads(short clubId) {
    if (Club::GetNumPlayers(clubId) > SmallSquad) return;
    TrySignFromList(UnattachedPlayersForClub(clubId), clubId, TransferBid::FREE_AGENT_AMOUNT);
    if (Club::GetNumPlayers(clubId) > SmallSquad) return;
    TrySignFromList(RespawnPlayerManager::PlayersForClub(clubId), clubId, TransferBid::RESPAWN_AMOUNT);
}
