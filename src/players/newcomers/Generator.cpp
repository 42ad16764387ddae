#include "players/newcomers/Generator.h"

#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/newcomers/PlayerRespawn.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <unordered_map>
#include <unordered_set>

namespace {

using Countryman = PlayerRespawnProfile::Countryman;

const PlayerRespawnProfile::People& PeopleOf(int country) {
    static const PlayerRespawnProfile::People none;
    const PlayerRespawnProfile::People* people =
        Game::instance->g_player_respawnprofile->countrymen.find(country);
    return people ? *people : none;
}

std::size_t DrawPlace(const std::vector<Countryman>& players) {
    return static_cast<std::size_t>(Game::instance->Random.GetRand(0.0, 1.0)
                                    * static_cast<double>(players.size()));
}

// Families that came from elsewhere keep their names: who looks alike is called alike.
Countryman DrawCountryman(int country) {
    const std::vector<Countryman>& players = PeopleOf(country).players;
    if (players.empty()) return {"John", "Smith"};
    Countryman son = players[DrawPlace(players)];
    std::size_t namesake = DrawPlace(players);
    while (players[namesake].skinColour != son.skinColour) namesake = (namesake + 1) % players.size();
    son.forename = players[namesake].forename;
    return son;
}

int HeightAt(int position) {
    using namespace Constants;
    return position & PLAYER_POS_GK   ? 190
           : position & PLAYER_POS_DC ? 187
           : position & PLAYER_POS_FC ? 183
                                      : 179;
}

bool IsNumber(const std::string& surname) { // where nobody has a name
    return std::ranges::all_of(surname, [](unsigned char c) { return std::isdigit(c) != 0; });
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
    const std::vector<Countryman>& players = PeopleOf(player.CountryDataID).players;
    for (std::size_t i = 0; i < players.size(); ++i) {
        const std::string& surname =
            players[(static_cast<std::size_t>(player.PlayerId) + i) % players.size()].surname;
        if (bearers.Of(player, surname) == 0) return surname;
    }
    return player.Surname;
}

} // namespace

DateTime Generator::GetPlayerDOB(int age) {
    Game& game = *Game::instance;
    const DateTime youngest = game.CurrentDate.addYears(-age);
    return youngest.addDays(-game.Random.GetRand(DateTime::isLeapYear(youngest.year()) ? 365 : 364));
}

void Generator::GiveIdentity(PlayerData& player) {
    constexpr int beyondTheFirst = 100'000; // who were there at the beginning go by numbers below
    const Countryman person = DrawCountryman(player.CountryDataID);
    player.Forename = person.forename;
    player.Surname =
        IsNumber(person.surname) ? std::to_string(beyondTheFirst + player.PlayerId) : person.surname;
    player.HairColour = person.hairColour;
    player.HairStyle = person.hairStyle;
    player.SkinColour = person.skinColour;
    player.FacialHair = person.facialHair;
}

// Not his predecessor's: from one to the next they would become giants and dwarfs.
void Generator::GiveBody(PlayerData& player) {
    constexpr float usual = 182, most = 5; // centimetres; of the world's footballers, and what a country adds
    constexpr double slim = 22, heavy = 24; // kg per square metre
    RNG& random = Game::instance->Random;
    const float country = PeopleOf(player.CountryDataID).height;
    const float taller = country == 0 ? 0 : std::clamp(country - usual, -most, most);
    const int height = HeightAt(player.PreferredPosition) + static_cast<int>(std::lround(taller))
                       + random.GetRand(0, 10) - 5;
    player.Height = static_cast<byte>(height);
    player.Weight = static_cast<byte>(height * height * random.GetRand(slim, heavy) / 10000);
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
