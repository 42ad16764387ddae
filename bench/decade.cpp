// Ten seasons at the strongest English club: does the football world stay alive? bench_decade [seed]
// [seasons]
#include "Measure.h"
#include "driver/Career.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cstdlib>
#include <functional>

namespace {

double BestEleven(short club) {
    std::vector<int> ratings;
    for (int id : Club::GetPlayers(club)->players) ratings.push_back(Player::GetRating(id));
    std::ranges::sort(ratings, std::greater{});
    ratings.resize(11);
    double sum = 0;
    for (int rating : ratings) sum += rating;
    return sum / 11;
}

int CountPlayers(const std::function<bool(const PlayerData&)>& test) {
    return static_cast<int>(std::ranges::count_if(Game::instance->g_PlayerData,
                                                  [&](const auto& entry) { return test(entry.second); }));
}

void PrintSquads() {
    int smallest = 1000, largest = 0, oneKeeper = 0;
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        for (short club : league.ClubIDs) {
            const std::vector<int>& players = Club::GetPlayers(club)->players;
            const int size = static_cast<int>(players.size());
            smallest = std::min(smallest, size);
            largest = std::max(largest, size);
            oneKeeper +=
                std::ranges::count_if(players, [](int p) { return Player::Get(p).IsGoalKeeper(); }) < 2;
        }
    }
    Print("smallest_squad", smallest, "players");
    Print("largest_squad", largest, "players");
    Print("one_keeper", oneKeeper, "clubs");
}

double AverageUnplayedSquad() {
    double players = 0, clubs = 0;
    for (const auto& [id, league] : Game::instance->g_UnplayableLeagueData) {
        for (short club : league.ClubIDs) {
            players += Club::GetNumPlayers(club);
            ++clubs;
        }
    }
    return players / clubs;
}

void PrintWorld(const char* when) {
    const Game& game = *Game::instance;
    std::printf("--- %s\n", when);
    Print("own_eleven", BestEleven(Game::GetCurrentUserClubID()), "rating");
    Print("clubless", CountPlayers([](const PlayerData& p) { return p.Status == ePlayerStatus::RESPAWNED; }),
          "new players");
    Print("aged_25",
          CountPlayers([](const PlayerData& p) { return !p.GetRetired() && p.ClubId != 0 && p.Age() == 25; }),
          "players");
    PrintSquads();
    Print("unplayed_squads", AverageUnplayedSquad(), "players");
    Print("records", game.g_PlayerData.size(), "people");
    Print("good_players",
          CountPlayers([](const PlayerData& p) { return !p.GetRetired() && p.GetRatingQuick() >= 85; }),
          "players");
    Print("own_money", Game::CurrentManagedClub().Balance / 1e6, "million");
}

} // namespace

int main(int count, char** arguments) {
    const int seed = count > 1 ? std::atoi(arguments[1]) : 1;
    const int seasons = count > 2 ? std::atoi(arguments[2]) : 10;
    driver::LoadGreatLeagues();
    driver::StartCareer(driver::StrongestClub("ENG"), seed);
    PrintWorld("at the start");
    const double time = Milliseconds([&] { driver::PlayUntil(Game::instance->StartDate.addYears(seasons)); });
    PrintWorld(("after " + std::to_string(seasons) + " seasons").c_str());
    Print("season", time / seasons, "ms");
}
