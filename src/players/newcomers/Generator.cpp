#include "players/newcomers/Generator.h"

#include "career/Game.h"
#include "players/PlayerData.h"
#include "players/newcomers/PlayerRespawn.h"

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
