#include "world/ClubList.h"

#include "core/Text.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/TransferLeagueData.h"
#include "transfers/TransferProfile.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <cctype>
#include <functional>

namespace {

template <class Test>
std::vector<short> ClubsOfLeagues(Test wanted) {
    std::vector<short> clubs;
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        if (wanted(league)) clubs.insert(clubs.end(), league.ClubIDs.begin(), league.ClubIDs.end());
    }
    return clubs;
}

// A number stands where nobody has named the player yet.
bool HasName(int playerID) {
    const std::string name = Player::GetName(playerID);
    return !std::ranges::all_of(name, [](unsigned char c) { return std::isdigit(c); });
}

} // namespace

void ClubList::PostStaticLoad() {
    Game& game = *Game::instance;
    for (const auto& [dataID, rivals] : TransferLeagueData::CLUB_RIVALS) {
        const short* club = game.g_ClubDataIDLookup.find(dataID);
        if (!club) continue;
        for (short rivalDataID : rivals) {
            if (const short* rival = game.g_ClubDataIDLookup.find(rivalDataID)) {
                game.g_ClubData.at(*club).BitterRivals.push_back(*rival);
            }
        }
    }
}

std::vector<short> ClubList::BuildSelectedCountriesClubList() {
    return ClubsOfLeagues([](const LeagueData& league) {
        return std::ranges::count(Game::instance->ChosenCountries, league.AssociationID) > 0;
    });
}

std::vector<short> ClubList::BuildGlobalPlayableClubList() {
    return ClubsOfLeagues([](const LeagueData&) { return true; });
}

std::vector<short> ClubList::GetAllUnPlayableClubsForAssoc(int associationId) {
    const Game& game = *Game::instance;
    std::vector<short> clubs;
    for (const auto& [id, club] : game.g_ClubData) {
        const bool unplayable = club.LeagueID == 0 || game.g_UnplayableLeagueData.contains(club.LeagueID);
        if (club.AssociationID == associationId && unplayable) clubs.push_back(id);
    }
    return clubs;
}

std::vector<short> ClubList::GetAllClubsTransferTier(int tier) {
    const short user = Game::GetCurrentUserClubID();
    std::vector<short> clubs;
    for (const auto& [id, club] : Game::instance->g_ClubData) {
        if (id != user && club.transferTier <= tier) clubs.push_back(id);
    }
    return clubs;
}

std::vector<short> ClubList::FindByName(const std::string& text) {
    const std::string wanted = PlainLetters(text);
    std::vector<short> found;
    for (const auto& [id, club] : Game::instance->g_ClubData) {
        if (id != 0 && PlainLetters(club.Name).find(wanted) != std::string::npos)
            found.push_back(static_cast<short>(id));
    }
    return found;
}

std::vector<int> ClubList::BuildNonManagedClubsTransferList(int ratingCap) {
    std::vector<int> players;
    for (const auto& [id, club] : Game::instance->g_ClubData) {
        if (id == Game::GetCurrentUserClubID()) continue;
        for (int player : club.transferlist) {
            if (std::ranges::count(players, player) || Player::GetRating(player) >= ratingCap) continue;
            if (HasName(player)) players.push_back(player);
        }
    }
    return players;
}

void ClubList::InitProfileLists(bool createOriginalProfile) {
    for (auto& [id, club] : Game::instance->g_ClubData) {
        club.profile->activeProfile = {};
        club.profile->Update(id, createOriginalProfile);
    }
}

// Earlier versions left beginners among those without a club, and whoever had stopped.
void ClubList::PostLoad() {
    for (auto& [club, squad] : Game::instance->g_ClubPlayer) {
        std::erase_if(squad.players, [club = club](int id) {
            const PlayerData* player = Player::Find(id);
            return !player || player->ClubId != club
                   || (club == 0 && player->Status == ePlayerStatus::RESPAWNED);
        });
    }
}
