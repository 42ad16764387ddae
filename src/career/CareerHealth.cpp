// Repairs that keep a career playable: a squad that can field a side, and a season log for everybody.
#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "platform/Log.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/newcomers/PlayerRespawn.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>

using namespace Constants;

namespace {

struct Availability {
    int firstTeam = 0;
    int firstTeamKeepers = 0;
    int keepers = 0;
    int loaned = 0;
    int loanedKeepers = 0;
    std::vector<int> reserves; // the best first
};

Availability LookOver(const PlayerSquad& squad, const std::optional<NextFixtureInfo>& next) {
    Availability found;
    for (int id : squad.players) {
        const PlayerData& player = Player::Get(id);
        const bool keeper = player.IsGoalKeeper();
        if (player.IsLoanedToClub()) {
            ++found.loaned;
            found.loanedKeepers += keeper;
        }
        if (!Player::CanPlay(id, next ? next->fixture : FixtureRef())) continue;
        found.keepers += keeper;
        const PlayerStatusInfo* status = Player::GetStatus(id);
        if (status && status->firstTeam) {
            ++found.firstTeam;
            found.firstTeamKeepers += keeper;
        } else {
            found.reserves.push_back(id);
        }
    }
    std::ranges::stable_sort(found.reserves, std::greater(), Player::GetRatingQuick);
    return found;
}

void AddNewPlayer(Availability& squad, short club, int positionMask) {
    if (const int id = PlayerRespawn::giveRespawnToManagedClub(club, positionMask))
        squad.reserves.push_back(id);
}

} // namespace

void Game::SquadHealthCheck() {
    const short club = GetCurrentUserClubID();
    const PlayerSquad* players = Club::GetPlayers(club);
    if (club == 0 || !players) return;
    int count = players->Count();
    Availability squad = LookOver(*players, GetNextFixture(club));

    if (squad.keepers - squad.loanedKeepers <= 1) {
        AddNewPlayer(squad, club, PLAYER_POS_GK);
        ++count;
    }
    if (squad.firstTeamKeepers <= 1) {
        const auto keeper =
            std::ranges::find_if(squad.reserves, [](int id) { return Player::Get(id).IsGoalKeeper(); });
        if (keeper != squad.reserves.end()) {
            Player::SetFirstTeam(*keeper);
            squad.reserves.erase(keeper);
            ++squad.firstTeam;
        }
    }
    for (int missing = CONST_MIN_SQUADSIZE - (count - squad.loaned); missing > 0; --missing) {
        const int line = Random.GetRand() % 3;
        AddNewPlayer(squad, club, outfieldPos[line]);
    }
    const int wanted = std::max(0, CONST_MIN_NUM_FIRST_TEAM_PLAYERS - squad.firstTeam);
    const int promoted = std::min(wanted, static_cast<int>(squad.reserves.size()));
    for (int i = 0; i < promoted; ++i) Player::SetFirstTeam(squad.reserves[i]);
}

void Game::SeasonLogHealthCheck() {
    const std::vector<int> between = g_season->CountriesBetweenSeasons; // the list shrinks on the way
    for (int association : between) {
        const std::vector<std::string> seasons =
            Association::GetAllSeasonIDsForDate(association, CurrentDate);
        if (seasons.empty() || Season::SeasonLogExists(association, seasons.back())) continue;
        Debug::LogError(fmt::format("The season of association {} ended without a log", association));
        std::erase(g_season->CountriesBetweenSeasons, association);
        Season::ProcessEndOfSeason(association);
    }
}

void Game::CheckManagedClubPlayers() {
    const short club = GetCurrentUserClubID();
    const PlayerSquad* squad = Club::GetPlayers(club);
    if (!squad) return;
    for (int id : squad->players) {
        PlayerData* player = Player::Find(id);
        if (!player || player->ClubId == club) continue;
        const short other = player->ClubId;
        PlayerSquad::RemovePlayer(other, id);
        player->ClubId = club;
        instance->transferInstance->historyManager.RemoveDuplicateClubForPlayerEntries(id, other);
    }
}
