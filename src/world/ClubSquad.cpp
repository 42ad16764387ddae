// A club's players and staff, and how a squad that runs short is filled up.
#include "competitions/Fixture.h"
#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "platform/Log.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/newcomers/PlayerRespawn.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/TransferBid.h"
#include "world/Club.h"
#include "world/Staff.h"

#include <algorithm>

using namespace Constants;

namespace {

constexpr int SmallSquad = 17;
constexpr int PlayersForMatch = 20;
constexpr int OutfieldersForMatch = 18;
constexpr int GiftPotential = 75;

int FirstTeamSize(short club) {
    const PlayerSquad* squad = Club::GetPlayers(club);
    if (!squad) return 0;
    return static_cast<int>(std::ranges::count_if(squad->players, [](int id) {
        const PlayerStatusInfo* status = Player::GetStatus(id);
        return status && status->firstTeam;
    }));
}

} // namespace

PlayerSquad* Club::GetPlayers(short clubid) {
    Game& game = *Game::instance;
    if (PlayerSquad* squad = game.g_ClubPlayer.find(clubid)) return squad;
    if (clubid == 0) return &game.g_ClubPlayer[0];
    if (!game.g_ClubData.contains(clubid))
        Debug::LogError("Club.GetPlayers(): clubid not in g_ClubData: ID: " + std::to_string(clubid));
    return nullptr;
}

int Club::GetNumPlayers(short ID) {
    const PlayerSquad* squad = GetPlayers(ID);
    return squad ? squad->Count() : 0;
}
std::vector<int> Club::GetPlayersInclLoanedOut(short clubid) {
    return PlayerSquad::AllPlayers(clubid);
}
std::vector<int> Club::GetLoanedOutPlayers(short clubId) {
    const PlayerSquad* squad = GetPlayers(clubId);
    return squad ? squad->loanedoutplayers : std::vector<int>{};
}

std::vector<int> Club::GetUnassignedPlayers(short clubid) {
    std::vector<int> players = GetPlayers(clubid)->players;
    std::erase_if(players, [](int id) { return Player::GetSquadNo(id) != 0; });
    return players;
}

std::vector<int> Club::GetTopPlayers(short clubid, short numTopPlayers) {
    std::vector<std::pair<int, int>> rated;
    for (int id : GetPlayers(clubid)->players) rated.emplace_back(Player::GetRating(id), id);
    std::ranges::stable_sort(rated, std::greater{}, &std::pair<int, int>::first);
    std::vector<int> top;
    for (const auto& [rating, id] : rated) {
        if (static_cast<int>(top.size()) < numTopPlayers) top.push_back(id);
    }
    return top;
}

int Club::GetCurrentInjuryCount(short clubId) {
    return static_cast<int>(std::ranges::count_if(GetPlayers(clubId)->players, Player::IsInjured));
}
bool Club::CheckMaxFirstTeam(short clubID) {
    return FirstTeamSize(clubID) < CONST_NUM_FIRST_TEAM_PLAYERS;
}
bool Club::CheckMinFirstTeam(short clubID) {
    return FirstTeamSize(clubID) > CONST_MIN_NUM_FIRST_TEAM_PLAYERS;
}

// --- The market's questions

bool Club::WillBuyPlayers(short clubId, DateTime oneWeekAgo) {
    return Game::instance->g_ClubData.at(clubId).LastTransferInDate <= oneWeekAgo
           && GetNumPlayers(clubId) <= CONST_SQUAD_CAP;
}
bool Club::WillSellPlayers(short clubId) {
    return GetNumPlayers(clubId) > CONST_MIN_SQUADSIZE;
}

int Club::numberOfPlayersrequiredForPosition(short clubid, int position) {
    constexpr int Nobody = 999999;
    const int reputation = GetReputation(clubid);
    const bool top = reputation == 20, good = reputation >= 13;
    if (position & PLAYER_POS_GK) return top ? 3 : good ? 2 : 1;
    if (position & PLAYER_POS_ANY_DEF) return top ? 8 : good ? 7 : 4;
    if (position & PLAYER_POS_ANY_MID) return top ? 9 : good ? 7 : 4;
    if (position & PLAYER_POS_F) return top ? 6 : good ? 4 : 2;
    return Nobody;
}

// --- Filling up

void Club::EnsureSquadAdequatePosition(short clubId, int playerPos) {
    if (GetNumPlayers(clubId) <= SmallSquad) PlayerRespawn::RespawnPlayerForClub(clubId, playerPos);
    const int line = Player::GetGenericPositionMask(playerPos);
    const auto inLine = std::ranges::count_if(GetPlayers(clubId)->players,
                                              [&](int id) { return (Player::GetPosition(id) & line) != 0; });
    const int minimum = line == PLAYER_POS_GK  ? MIN_NUM_GOALKEEPERS
                        : line == PLAYER_POS_D ? MIN_NUM_DEFENDERS
                        : line == PLAYER_POS_F ? MIN_NUM_FORWARDS
                                               : MIN_NUM_MIDFIELDERS;
    if (inLine < minimum) PlayerRespawn::RespawnPlayerForClub(clubId, line);
}

static void GiveNewcomer(short clubId, int positions) {
    const int player = PlayerRespawn::giveRespawnToClub(clubId, positions, GiftPotential);
    if (player != 0 && clubId == Game::GetCurrentUserClubID()) MessageManager::ChairmanSignsPlayer(player);
}

void Club::SquadHealthCheck(short clubId, FixtureRef fixture, bool isPlayed) {
    const PlayerSquad* squad = GetPlayers(clubId);
    if (!squad) return;
    const int association = fixture ? GetAssociationID(fixture->homeClubId()) : -1;
    const int type = fixture ? fixture->competitiontype : -1;
    const int competition = fixture ? fixture->competitionid : -1;
    int keepers = 0, outfielders = 0;
    for (PlayerData* player : Player::GetAll(squad->players)) {
        if (player->IsInjured() || player->IsSuspended(association, type, competition)) {
            if (isPlayed) player->NotAvailableForMatch(association, type, competition);
        } else {
            ++(player->IsGoalKeeper() ? keepers : outfielders);
        }
    }
    if (keepers == 0) {
        GiveNewcomer(clubId, PLAYER_POS_GK);
        ++keepers;
    }
    // A player who can't be made counts all the same: the club has to do without him.
    for (; keepers + outfielders < PlayersForMatch || outfielders < OutfieldersForMatch; ++outfielders) {
        const int line = Constants::outfieldPos[Game::instance->Random.GetRand() % 3];
        GiveNewcomer(clubId, line);
    }
}

// --- Staff

std::vector<int> Club::GetStaff(short clubid, int stafftype) {
    const Game& game = *Game::instance;
    const auto wanted = [&](int id) {
        return stafftype == Staff::TYPE_ALL || Staff::GetType(id) == stafftype;
    };
    std::vector<int> staff;
    for (const auto& [id, member] : game.g_staffdata) {
        if (member.ClubID == clubid && wanted(id)) staff.push_back(id);
    }
    // Moves that are agreed but not yet due show the staff as it still is.
    for (auto bid = game.g_stafftransferbids.rbegin();
         bid != game.g_stafftransferbids.rend() && bid->date > game.CurrentDate; ++bid) {
        if (!wanted(bid->playerId)) continue;
        const bool moved = bid->processed == eBidStatus::FINALISED;
        if (moved && bid->clubIdFrom == clubid) {
            std::erase(staff, bid->playerId);
        } else if ((moved || bid->processed == eBidStatus::RELEASED) && bid->clubIdTo == clubid
                   && !std::ranges::count(staff, bid->playerId)) {
            staff.push_back(bid->playerId);
        }
    }
    return staff;
}
