#include "players/squad/PlayerSquad.h"

#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "core/PositionText.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/newcomers/PlayerRespawn.h"
#include "world/Club.h"

#include <algorithm>

using namespace Constants;

namespace {

PlayerSquad* Find(short club) {
    return Game::instance->g_ClubPlayer.find(club);
}

} // namespace

int PlayerSquad::IndexOf(int playerId) const {
    const auto found = std::ranges::find(players, playerId);
    return found == players.end() ? -1 : static_cast<int>(found - players.begin());
}

int PlayerSquad::CountPlayersInPosition(int position) const {
    return static_cast<int>(
        std::ranges::count_if(players, [&](int id) { return Player::Get(id).Position == position; }));
}

void PlayerSquad::Sort() {
    std::vector<std::pair<int, int>> order; // cached rating, then the higher id first
    order.reserve(players.size());
    for (int id : players) order.emplace_back(Player::Get(id).CacheRating, -id);
    std::ranges::sort(order);
    for (std::size_t i = 0; i < players.size(); ++i) players[i] = -order[i].second;
}

void PlayerSquad::PlayerRetired(int playerID, short clubID) {
    const PlayerData& player = Player::Get(playerID);
    if (player.IsGoalKeeper() && CountPlayersInPosition(PLAYER_POS_GK) <= 1) {
        PlayerRespawn::giveRespawnToManagedClub(clubID, PLAYER_POS_GK);
    } else if (Count() < CONST_MIN_SQUADSIZE) {
        PlayerRespawn::giveRespawnToManagedClub(
            clubID, Helpers::GetPlayerBasicPositionMask(player.GetPosition(true)));
    }
}

std::vector<int> PlayerSquad::AllPlayers(short clubID) {
    const PlayerSquad* squad = Find(clubID);
    if (!squad) return {};
    std::vector<int> all = squad->players;
    all.insert(all.end(), squad->loanedoutplayers.begin(), squad->loanedoutplayers.end());
    return all;
}

std::vector<int> PlayerSquad::PlayersOf(const std::vector<short>& clubs) {
    std::vector<int> all;
    for (short club : clubs) {
        const PlayerSquad* squad = Club::GetPlayers(club);
        if (squad) all.insert(all.end(), squad->players.begin(), squad->players.end());
    }
    return all;
}

void PlayerSquad::AddPlayer(short clubid, int playerid) {
    PlayerSquad* squad = Find(clubid);
    if (!squad || squad->IndexOf(playerid) >= 0) return;
    squad->players.push_back(playerid);
    squad->Sort();
}

void PlayerSquad::RemovePlayer(short clubid, int playerid) {
    PlayerSquad& squad = Game::instance->g_ClubPlayer.at(clubid);
    std::erase(squad.players, playerid);
    squad.Sort();
}

void PlayerSquad::AddLoanedOutPlayer(short parentClubId, int playerId) {
    PlayerSquad* squad = Find(parentClubId);
    if (squad && !std::ranges::count(squad->loanedoutplayers, playerId))
        squad->loanedoutplayers.push_back(playerId);
}

void PlayerSquad::RemoveLoanedOutPlayer(short parentClubId, int playerId) {
    if (PlayerSquad* squad = Find(parentClubId)) std::erase(squad->loanedoutplayers, playerId);
}

int PlayerSquad::GetClubNumberOfLoanedInPlayers(short clubId) {
    const PlayerSquad* squad = Find(clubId);
    if (!squad) return 0;
    return static_cast<int>(
        std::ranges::count_if(squad->players, [](int id) { return Player::Get(id).IsLoanedToClub(); }));
}

bool PlayerSquad::HasEnoughPlayers(short clubID, int playerID) {
    struct Minimum {
        int line;
        int players;
    };
    static constexpr Minimum minimums[] = {
        {PLAYER_POS_GK, 3}, {PLAYER_POS_ANY_DEF, 6}, {PLAYER_POS_ANY_MID, 8}, {PLAYER_POS_F, 5}};
    const PlayerSquad& squad = Game::instance->g_ClubPlayer.at(clubID);
    if (squad.Count() < CONST_MIN_SQUADSIZE) return true;
    const int position = Player::Get(playerID).GetPosition(true);
    for (const auto& [line, minimum] : minimums) {
        if (!(position & line)) continue;
        return std::ranges::count_if(squad.players, [&](int id) { return Player::Get(id).Position & line; })
               < minimum;
    }
    return false;
}

void PlayerSquad::Refresh() {
    for (auto& [club, squad] : Game::instance->g_ClubPlayer) squad.Sort();
    SquadStatusManager::RefreshAllClubs();
}
