#include "players/newcomers/Generator.h"

#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"

#include <unordered_map>
#include <unordered_set>

namespace {

// Walks from a random player of the world to the next one of the country who has the name.
std::string LendName(int countryID, std::string PlayerData::*name, const char* otherwise) {
    Game& game = *Game::instance;
    const int count = game.g_PlayerData.size();
    const int first = count == 0 ? 0 : game.Random.GetRand() % count;
    for (int i = 0; i < count; ++i) {
        const PlayerData& player = game.g_PlayerData.entry((first + i) % count).second;
        if (player.CountryDataID == countryID && !(player.*name).empty()) return player.*name;
    }
    return otherwise;
}

// How many players bear a full name, in the countries of the new ones
class Bearers {
  public:
    explicit Bearers(int firstNewPlayer) {
        const auto& players = Game::instance->g_PlayerData;
        std::unordered_set<short> countries;
        for (int id = firstNewPlayer; id < Game::instance->g_PlayerData_NextPlayerID; ++id) {
            if (const PlayerData* player = players.find(id)) countries.insert(player->CountryDataID);
        }
        for (const auto& [id, player] : players) {
            if (countries.contains(player.CountryDataID)) ++Of(player, player.Surname);
        }
    }
    int& Of(const PlayerData& player, const std::string& surname) {
        const std::hash<std::string> hash;
        return count[(hash(player.Forename) * 31 + hash(surname)) * 31 + player.CountryDataID];
    }

  private:
    std::unordered_map<std::size_t, int> count; // by the hash of a full name
};

// The next surname of the country that nobody bears with this forename; his own when there is none.
std::string FreeSurname(const PlayerData& player, Bearers& bearers) {
    const auto& players = Game::instance->g_PlayerData;
    for (int i = 0; i < players.size(); ++i) {
        const PlayerData& other = players.entry((player.PlayerId + i) % players.size()).second;
        if (other.CountryDataID == player.CountryDataID && !other.Surname.empty()
            && bearers.Of(player, other.Surname) == 0) {
            return other.Surname;
        }
    }
    return player.Surname;
}

} // namespace

DateTime Generator::GetPlayerDOB(int age) {
    Game& game = *Game::instance;
    const DateTime youngest = game.CurrentDate.addYears(-age);
    return youngest.addDays(-game.Random.GetRand(DateTime::isLeapYear(youngest.year()) ? 365 : 364));
}

Generator::PersonName Generator::GetPlayerName(int countryID) {
    PersonName name;
    name.Forename = LendName(countryID, &PlayerData::Forename, "John");
    name.Surname = LendName(countryID, &PlayerData::Surname, "Smith");
    return name;
}

void Generator::KeepNamesApart(int firstNewPlayer) {
    const int next = Game::instance->g_PlayerData_NextPlayerID;
    if (firstNewPlayer >= next) return;
    Bearers bearers(firstNewPlayer);
    for (int id = firstNewPlayer; id < next; ++id) {
        PlayerData* player = Player::Find(id);
        if (!player || bearers.Of(*player, player->Surname) < 2) continue;
        --bearers.Of(*player, player->Surname);
        player->Surname = FreeSurname(*player, bearers);
        ++bearers.Of(*player, player->Surname);
    }
}
