#include "players/newcomers/ClubIntake.h"

#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/newcomers/PlayerRespawn.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/FormationData.h"
#include "transfers/TransferProfile.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <array>
#include <functional>

namespace {

// How many players a club has for each place in its formation.
class Depth {
  public:
    explicit Depth(short club) {
        const auto cells = FormationData::GetFormation(Game::instance->g_ClubData.at(club).TeamFormation);
        std::ranges::transform(cells, homes.begin(), [](FormationPosData cell) {
            return FormationData::g_black_gridpos[cell.y][cell.x];
        });
        for (int player : Club::GetPlayers(club)->players) Add(Player::Get(player));
    }

    void Add(const PlayerData& player) { ++players[PlaceOf(player)]; }
    int RivalsOf(const PlayerData& player) const { return players[PlaceOf(player)]; }

  private:
    static constexpr int nowhere = 11;
    std::array<int, 11> homes{};                                     // the positions that play there
    std::array<int, 12> players{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 4}; // who has no place is one too many

    int PlaceOf(const PlayerData& player) const { // the one with the fewest
        const int position = player.GetPosition(true);
        int place = nowhere;
        for (int slot = 0; slot < nowhere; ++slot) {
            if (homes[slot] & position && players[slot] < players[place]) place = slot;
        }
        return place;
    }
};

struct Academy {
    short club;
    int country;
    int level;   // what its players are expected to become
    int missing; // players, against the start of the career; below 0 it has more
    int abroad;  // how much less a foreigner suits, in points of rating
    int newPlayers = 0;
    Depth depth;

    explicit Academy(short id, const Club& record) : club(id), depth(id) {
        constexpr int bench = 2; // a squad is a little weaker than its best eleven
        const std::vector<int>& players = Club::GetPlayers(id)->players;
        country = Club::GetCountryDataID(id);
        const int ambition = Club::GetAmbition(id), lost = ambition - Club::GetAverageRating(id);
        level = ambition - bench + 2 * lost;
        missing = record.profile->originalProfile.numPlayers - static_cast<int>(players.size());
        abroad = TransferProfile::HasPlaceForForeigner(id) ? 8 : 40;
    }

    // A squad that has grown so much has no place for a beginner.
    bool IsCrowded() const { return missing <= -5; }

    // The lower, the better they suit each other; in points of rating.
    int DistanceTo(const PlayerData& player) const {
        constexpr int crowd = 1, crowded = 10, sameYear = 7, rival = 7, spareKeeper = 10;
        const int rivals = depth.RivalsOf(player);
        const int spareKeepers = player.IsGoalKeeper() ? std::max(0, rivals - Club::MIN_NUM_GOALKEEPERS) : 0;
        const int above = player.Potential - level; // who is too good suits worse than who isn't good enough
        return std::max(2 * above, -above) + (player.CountryDataID == country ? 0 : abroad) - crowd * missing
               + (IsCrowded() ? crowded : 0) + sameYear * newPlayers + rival * rivals
               + spareKeeper * spareKeepers;
    }
};

std::vector<Academy> AcademiesOf(const std::vector<int>& associations) {
    std::vector<Academy> academies;
    for (const auto& [id, club] : Game::instance->g_ClubData) {
        if (id != Game::GetCurrentUserClubID() && club.LeagueID != 0 && Club::GetPlayers(id)
            && std::ranges::count(associations, club.AssociationID)) {
            academies.emplace_back(id, club);
        }
    }
    return academies;
}

Academy& BestFor(const PlayerData& player, std::vector<Academy>& academies) {
    std::vector<int> distances;
    for (const Academy& academy : academies) distances.push_back(academy.DistanceTo(player));
    return academies[std::ranges::min_element(distances) - distances.begin()];
}

void Join(int id, Academy& academy) {
    PlayerRespawn::AddRespawnPlayerToClub(id, academy.club);
    --academy.missing;
    academy.depth.Add(Player::Get(id));
    ++academy.newPlayers;
}

// Somebody like the club's oldest player whom nobody has followed yet.
int SuccessorAt(const Academy& academy) {
    int oldest = 0;
    for (int id : Club::GetPlayers(academy.club)->players) {
        if (Player::Get(id).IsRespawned) continue;
        if (oldest == 0 || Player::Get(id).DateOfBirth < Player::Get(oldest).DateOfBirth) oldest = id;
    }
    return oldest == 0 ? 0
                       : PlayerRespawn::RespawnPlayer(oldest, PlayerRespawn::INSTANT_RESPAWN_AGE,
                                                      academy.country, -1);
}

// The clubless new players who can't wait for clubs of their own country, the best first.
std::vector<int> TalentsFor(const std::vector<int>& associations) {
    std::vector<int> talents = Transfers::GetInstance().unattachedPlayerManager.allRespawnedPlayersList;
    std::erase_if(talents, [&](int id) {
        const int country = Player::GetCountryDataID(id);
        return LeagueData::GetLeague(1, country, true) && !std::ranges::count(associations, country);
    });
    std::ranges::stable_sort(talents, std::greater{}, [](int id) { return Player::Get(id).Potential; });
    return talents;
}

} // namespace

void ClubIntake::Process(const std::vector<int>& associations) {
    std::vector<Academy> academies = AcademiesOf(associations);
    if (academies.empty()) return;
    const std::vector<int> talents = TalentsFor(associations);
    for (int id : talents) {
        Academy& academy = BestFor(Player::Get(id), academies);
        if (!academy.IsCrowded()) Join(id, academy); // else he waits for another year
    }
    for (Academy& academy : academies) {
        if (academy.newPlayers > 0 || academy.IsCrowded()) continue;
        if (const int id = SuccessorAt(academy)) Join(id, academy);
    }
}
