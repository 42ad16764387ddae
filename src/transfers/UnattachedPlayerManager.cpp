#include "transfers/UnattachedPlayerManager.h"

#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/newcomers/PlayerRespawn.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/PlayerSquadStatus.h"
#include "transfers/BidTalks.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferPlayer.h"
#include "transfers/TransferProfile.h"
#include "transfers/Transfers.h"
#include "world/Club.h"

#include <algorithm>

namespace {

constexpr int SmallSquad = TransferProfile::SmallSquad, FullSquad = TransferProfile::FullSquad;

bool IsKeeper(int id) {
    return Player::Get(id).IsGoalKeeper();
}

int MissingKeepers(short clubId) {
    int missing = Club::MIN_NUM_GOALKEEPERS;
    for (const int id : Club::GetPlayers(clubId)->players) {
        if (IsKeeper(id) && --missing == 0) break;
    }
    return missing;
}

// Goalkeepers go where they are missing, and nowhere else.
std::vector<int> KeepersByNeed(std::vector<int> players, short clubId) {
    const int missing = MissingKeepers(clubId);
    const auto others =
        std::stable_partition(players.begin(), players.end(), [&](int id) { return IsKeeper(id); });
    const auto keepers = others - players.begin();
    if (missing < keepers) players.erase(players.begin() + missing, others);
    return players;
}

// --- Where a free agent could play

int WorthOf(const PlayerData& player) {
    const int rating = player.GetRatingQuick();
    return player.Age() <= PlayerData::YouthPlayerMaxAge ? (rating + player.Potential) / 2 : rating;
}

struct Host {
    short club;
    int country;
    int level;
    bool takesForeigners;
};

// A foreigner must be a star to be worth it.
bool MayGoAbroad(const PlayerData& player) {
    constexpr int star = 80;
    return WorthOf(player) >= star;
}

// To count a squad's foreigners takes long: only when `foreigners` look for a club.
std::vector<Host> ClubsWithRoom(bool foreigners) {
    std::vector<Host> hosts;
    for (const auto& [id, club] : Game::instance->g_ClubData) {
        if (id != Game::GetCurrentUserClubID() && club.LeagueID != 0 && Club::GetPlayers(id)
            && Club::GetNumPlayers(id) < FullSquad) {
            hosts.push_back({id, Club::GetCountryDataID(id), Club::GetAmbition(id),
                             foreigners && TransferProfile::HasPlaceForForeigner(id)});
        }
    }
    return hosts;
}

// He agrees to clubs of his class, and they take him if he can help. With every month both ask for less.
std::vector<short> ClubsFor(const PlayerData& player, int months, const std::vector<Host>& hosts) {
    constexpr int below = 5, above = 4;
    const int worth = WorthOf(player);
    const bool mayGoAbroad = MayGoAbroad(player);
    std::vector<short> clubs;
    for (const Host& host : hosts) {
        if (host.level > worth - below - months && host.level <= worth + above + months
            && (host.country == player.CountryDataID || (mayGoAbroad && host.takesForeigners))) {
            clubs.push_back(host.club);
        }
    }
    return clubs;
}

} // namespace

void FreeAgentManager::Add(int playerId) {
    if (allFreeAgentsList.contains(playerId)) return;
    allFreeAgentsList[playerId] = {.PlayerId = playerId,
                                   .Rating = Player::GetRatingQuick(playerId),
                                   .AssocId = Player::GetCountryDataID(playerId),
                                   .DateAdded = Game::instance->CurrentDate};
}

void FreeAgentManager::Buildlist(int assocId) {
    constexpr int star = 88;
    constexpr std::size_t most = 100;
    AvailablePlayersList.clear();
    for (const auto& [id, agent] : allFreeAgentsList) {
        if (agent.AssocId == assocId || Player::GetRatingQuick(id) > star) AvailablePlayersList.push_back(id);
    }
    Shuffle(AvailablePlayersList, Game::instance->Random);
    if (AvailablePlayersList.size() > most) AvailablePlayersList.resize(most);
}

void UnattachedPlayerManager::RemovePlayer(int playerId) {
    std::erase(allRespawnedPlayersList, playerId);
    freeAgentManager.Remove(playerId);
}

void UnattachedPlayerManager::RebuildAssociationList(std::vector<short>& partnerClubs, int assocId) {
    constexpr int lastPlace = 9;
    freeAgentManager.Buildlist(assocId);
    if (!freeAgentManager.allFreeAgentsList.empty()) {
        const int clubs = static_cast<int>(partnerClubs.size());
        const int place = Game::instance->Random.GetRand(1, std::min(lastPlace, clubs));
        partnerClubs.insert(partnerClubs.begin() + std::min(place, clubs), FreeAgentManager::ClubId);
    }
}

std::vector<int> UnattachedPlayerManager::UnattachedPlayersForClub(short clubId) {
    const Transfers& market = Transfers::GetInstance();
    const TransferTier& tier = market.transferTierList.TierOf(clubId);
    std::vector<int> suitable;
    for (const auto& [id, agent] : market.unattachedPlayerManager.freeAgentManager.allFreeAgentsList) {
        if (tier.PlayerIsSuitable(Player::Get(id))) suitable.push_back(id);
    }
    std::ranges::stable_partition(suitable, [country = Club::GetCountryDataID(clubId)](int id) {
        return Player::GetCountryDataID(id) == country;
    });
    return suitable;
}

void UnattachedPlayerManager::Sign(int playerId, short clubId, int bidAmount) {
    const ContractInfo terms = BidTalks::DrawTerms(playerId, clubId);
    BidTalks::TellOfMove({.clubIdFrom = clubId, .playerId = playerId, .amount = bidAmount});
    TransferPlayer::transferPlayer(playerId, 0, clubId, bidAmount, terms.wagesPerWeek, terms.contractExpiry,
                                   ePlayerSquadStatus::None, true);
}

void UnattachedPlayerManager::TrySignFromList(const std::vector<int>& players, short clubId, int bidAmount) {
    for (int id : KeepersByNeed(players, clubId)) {
        Sign(id, clubId, bidAmount);
        if (Club::GetNumPlayers(clubId) > SmallSquad) return;
    }
}

void UnattachedPlayerManager::givePlayersToSmallSquads(short clubId) {
    if (Club::GetNumPlayers(clubId) > SmallSquad) return;
    TrySignFromList(UnattachedPlayersForClub(clubId), clubId, TransferBid::FREE_AGENT_AMOUNT);
    if (Club::GetNumPlayers(clubId) <= SmallSquad) TrySignRespawn(clubId);
}

void UnattachedPlayerManager::GiveMissingKeepers(short clubId) {
    for (int missing = MissingKeepers(clubId); missing > 0; --missing) {
        std::vector<int> players = RespawnPlayerManager::PlayersForClub(clubId);
        std::erase_if(players, [](int id) { return !IsKeeper(id); });
        if (players.empty()) {
            PlayerRespawn::RespawnPlayerForClub(clubId, Constants::PLAYER_POS_GK);
        } else {
            Sign(players.front(), clubId, TransferBid::RESPAWN_AMOUNT);
        }
    }
}

void UnattachedPlayerManager::TrySignRespawn(short clubId) {
    if (Club::GetNumPlayers(clubId) >= FullSquad) return;
    std::vector<int> players = RespawnPlayerManager::PlayersForClub(clubId);
    if (Club::GetNumPlayers(clubId) > SmallSquad && !TransferProfile::HasPlaceForForeigner(clubId))
        std::erase_if(players, [country = Club::GetCountryDataID(clubId)](int id) {
            return Player::GetCountryDataID(id) != country;
        });
    TrySignFromList(players, clubId, TransferBid::RESPAWN_AMOUNT);
}

void UnattachedPlayerManager::FindClubs() {
    constexpr int month = 28;
    Game& game = *Game::instance;
    std::vector<FreeAgent> looking;
    for (const auto& [id, agent] : freeAgentManager.allFreeAgentsList) {
        if (id % month == game.CurrentDate.day() % month) looking.push_back(agent);
    }
    if (looking.empty()) return;
    const std::vector<Host> hosts = ClubsWithRoom(std::ranges::any_of(
        looking, [](const FreeAgent& agent) { return MayGoAbroad(Player::Get(agent.PlayerId)); }));
    const TransferBidManager& bids = Transfers::GetInstance().bidManager;
    for (const FreeAgent& agent : looking) {
        const PlayerData& player = Player::Get(agent.PlayerId);
        const int months = (game.CurrentDate - agent.DateAdded).days() / month;
        const std::vector<short> clubs = ClubsFor(player, months, hosts);
        if (clubs.empty() || bids.HasUnprocessedBid(agent.PlayerId)) continue;
        const short club = clubs[game.Random.GetRand(static_cast<int>(clubs.size()))];
        Sign(agent.PlayerId, club, TransferBid::FREE_AGENT_AMOUNT);
    }
}
