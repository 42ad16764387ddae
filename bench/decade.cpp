// Ten seasons at the strongest English club: does the football world stay alive? bench_decade [seed]
// [seasons]
#include "Measure.h"
#include "driver/Career.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cstdlib>
#include <functional>
#include <map>
#include <tuple>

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

// --- Who follows the stars of today

bool Plays(const PlayerData& player) {
    return !player.GetRetired();
}

double UnderTwentyOnes(const std::vector<short>& clubs) {
    double count = 0;
    for (short club : clubs)
        count += std::ranges::count_if(Club::GetPlayers(club)->players,
                                       [](int id) { return Player::GetAge(id) <= 21; });
    return count / static_cast<double>(clubs.size());
}

double OwnNationals(const std::vector<short>& clubs) {
    double own = 0, all = 0;
    for (short club : clubs) {
        for (int id : Club::GetPlayers(club)->players) {
            own += Player::GetCountryDataID(id) == Club::GetCountryDataID(club);
            ++all;
        }
    }
    return 100 * own / all;
}

double AgeOfBestFifty() {
    std::vector<const PlayerData*> all;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (Plays(player)) all.push_back(&player);
    }
    constexpr int best = 50;
    std::ranges::stable_sort(all, std::greater{}, &PlayerData::GetRatingQuick);
    double ages = 0;
    for (int i = 0; i < best; ++i) ages += all[i]->Age();
    return ages / best;
}

bool IsIdleStar(const PlayerData& player) {
    const Game& game = *Game::instance;
    if (!Plays(player) || player.ClubId != 0 || player.Age() >= 30 || player.GetRatingQuick() < 80)
        return false;
    const FreeAgent* agent =
        game.transferInstance->unattachedPlayerManager.freeAgentManager.allFreeAgentsList.find(
            player.PlayerId);
    const DateTime since = agent ? agent->DateAdded : std::max(game.StartDate, player.RespawnDate);
    return since.addYears(1) < game.CurrentDate;
}

double Namesakes() {
    std::map<std::tuple<std::string, std::string, int>, int> bearers;
    double all = 0, shared = 0;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (!Plays(player)) continue;
        ++bearers[{player.Forename, player.Surname, player.CountryDataID}];
        ++all;
    }
    for (const auto& [name, count] : bearers) shared += count > 1 ? count : 0;
    return 100 * shared / all;
}

// The clubs of each played top division, in one list.
std::vector<short> TopClubs() {
    std::vector<short> clubs;
    for (int association : Game::instance->ChosenCountries) {
        const std::vector<short> own = Association::GetTopDivisionClubs(association);
        clubs.insert(clubs.end(), own.begin(), own.end());
    }
    return clubs;
}

// How far the mean ratings of the leagues have moved since the start, the most to both sides.
void PrintLeagues() {
    static std::map<int, double> atStart;
    double mostDown = 0, mostUp = 0;
    for (const auto* leagues : {&Game::instance->g_LeagueData, &Game::instance->g_UnplayableLeagueData}) {
        for (const auto& [id, league] : *leagues) {
            double sum = 0;
            for (short club : league.ClubIDs) sum += Club::GetAverageRating(club);
            const double mean = sum / static_cast<double>(league.ClubIDs.size());
            const double change = mean - atStart.try_emplace(id, mean).first->second;
            mostDown = std::min(mostDown, change);
            mostUp = std::max(mostUp, change);
        }
    }
    Print("league_fallen_most", mostDown, "rating");
    Print("league_risen_most", mostUp, "rating");
}

void PrintRenewal() {
    const std::vector<short> clubs = TopClubs();
    static const double ownNationalsAtStart = OwnNationals(clubs);
    Print("under_21", UnderTwentyOnes(clubs), "a club of the played top divisions");
    Print("own_nationals", 100 * OwnNationals(clubs) / ownNationalsAtStart, "% of their share at the start");
    Print("own_nationals_share", OwnNationals(clubs), "%");
    Print("young_stars", CountPlayers([](const PlayerData& p) {
              return Plays(p) && p.Age() <= 21 && p.GetRatingQuick() >= 85;
          }),
          "players");
    Print("best_fifty_age", AgeOfBestFifty(), "years");
    Print("idle_stars", CountPlayers(IsIdleStar), "players");
    Print("without_club", CountPlayers([](const PlayerData& p) { return Plays(p) && p.ClubId == 0; }),
          "players");
    Print("namesakes", Namesakes(), "%");
    PrintLeagues();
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
    PrintRenewal();
    std::fflush(stdout);
}

} // namespace

int main(int count, char** arguments) {
    const int seed = count > 1 ? std::atoi(arguments[1]) : 1;
    const int seasons = count > 2 ? std::atoi(arguments[2]) : 10;
    driver::LoadWorld();
    driver::StartCareer(driver::StrongestClub("ENG"), seed);
    PrintWorld("at the start");
    double time = 0;
    for (int played : {seasons / 2, seasons}) {
        const DateTime end = Game::instance->StartDate.addYears(played);
        time += Milliseconds([&] { driver::PlayUntil(end); });
        PrintWorld(("after " + std::to_string(played) + " seasons").c_str());
    }
    Print("season", time / seasons, "ms");
    Print("memory", MemoryInMegabytes(), "MB");
}
