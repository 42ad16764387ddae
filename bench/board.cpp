// How long the board bears a manager: one who keeps his squad as good as it was, one who makes it better
// every summer, one who sells his best players every summer, and one who only presses Continue. Each leads
// clubs of every expectation until he is sacked.  bench/run board [country] [seasons] [seed] [manager]
#include "club/ClubConfidence.h"
#include "club/ManagedClubProfile.h"
#include "driver/Career.h"
#include "game/Game.h"
#include "platform/Routine.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/TransferPlayer.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <functional>
#include <string_view>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr const char* Objectives[] = {"title", "play-offs", "top half", "mid-table", "relegation"};

// A run without a person never asks the board.
bool IsSacked(Game& game) {
    game.DEBUG_TOOLS_PROCESSING = false;
    const bool isSacked = game.ProcessManagerSacking();
    game.DEBUG_TOOLS_PROCESSING = true;
    return isSacked;
}

void Transfer(int player, short from, short to) {
    const DateTime expiry = Game::instance->CurrentDate.addYears(3);
    TransferPlayer::transferPlayer(player, from, to, 1, Player::GetWages(player), expiry,
                                   Player::GetSquadStatus(player), true);
}

// What a squad has for a position, by which a good manager replaces who leaves or grows old.
struct SquadPlace {
    int position, rating;
};
using SquadPlaces = std::vector<SquadPlace>;

std::vector<int> BestFirst(short club) {
    std::vector<int> players = Club::GetPlayers(club)->players;
    std::ranges::stable_sort(players, std::greater(), [](int id) { return Player::GetRating(id); });
    return players;
}

SquadPlaces PlacesOf(short club) {
    SquadPlaces places;
    for (int id : BestFirst(club)) places.push_back({Player::GetPosition(id, true), Player::GetRating(id)});
    return places;
}

void Buy(short club, SquadPlace place) {
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        const int rating = player.ClubId == 0 ? 0 : Player::GetRating(id);
        if (rating < place.rating || rating > place.rating + 1
            || Player::GetPosition(id, true) != place.position || Player::GetAge(id) > 25
            || Club::GetAssociationID(player.ClubId) == Club::GetAssociationID(club))
            continue;
        return Transfer(id, player.ClubId, club);
    }
}

// --- Four managers, in summer

void KeepSquadAsGood(short club, SquadPlaces& places) {
    constexpr int old = 32;
    std::vector<int> players = BestFirst(club);
    for (const SquadPlace& place : places) {
        const auto fits = std::ranges::find_if(players, [&](int id) {
            return Player::GetPosition(id, true) == place.position
                   && Player::GetRating(id) >= place.rating - 1 && Player::GetAge(id) < old;
        });
        if (fits == players.end()) {
            Buy(club, place);
            continue;
        }
        Player::Get(*fits).CreateNewContract(Player::GetWages(*fits),
                                             Game::instance->CurrentDate.addYears(3));
        players.erase(fits);
    }
}

void MakeSquadBetter(short club, SquadPlaces& places) {
    constexpr int step = 3, best = 90;
    for (SquadPlace& place : places) place.rating = std::min(place.rating + step, best);
    KeepSquadAsGood(club, places);
}

void SellBestPlayers(short club, SquadPlaces&) {
    const bool isSpanish = Club::GetAssociationID(club) == CountryData::GetCountryIDFromCode("ESP");
    const short buyer = driver::StrongestClub(isSpanish ? "ENG" : "ESP");
    std::vector<int> players = BestFirst(club);
    players.resize(std::min<std::size_t>(players.size(), 9));
    for (int id : players) Transfer(id, club, buyer);
}

void DoNothing(short, SquadPlaces&) {}

struct Manager {
    const char* name;
    void (*inSummer)(short club, SquadPlaces& places);
};
constexpr Manager Managers[] = {
    {"keeps", KeepSquadAsGood}, {"lifts", MakeSquadBetter}, {"sells", SellBestPlayers}, {"idle", DoNothing}};

void Press(const Manager& manager) {
    if (manager.inSummer != DoNothing) return driver::Continue();
    Game::instance->debugAutoPickTeam = true;
    Start(Game::instance->Continue());
    Scheduler::RunUntilIdle();
}

// --- Their careers

// Plays a season, or until he is sacked; adds the months that it took.
bool IsSackedInSeason(const Manager& manager, short club, SquadPlaces& places, int& months) {
    constexpr int summer = 6;
    Game& game = *Game::instance;
    const ManagedClubProfile& profile = *game.ManagedClubProfile;
    const ClubConfidence& board = profile.CurrentClubConfidence;
    const std::string season = profile.CurrentSeasonID;
    const char* aim = Objectives[static_cast<int>(profile.SeasonObjective)];
    const int division = Club::GetDivision(club) + 1;
    const int predicted = Club::GetPredictedLeaguePosition(club) + 1;
    int place = 0, lowest = 100;
    bool isSacked = false;
    while (!isSacked && profile.CurrentSeasonID == season) {
        place = LeagueList::GetLeaguePosition(club);
        lowest = std::min(lowest, board.BoardConfidence);
        const int month = game.CurrentDate.month();
        Press(manager);
        if (game.CurrentDate.month() == month) continue;
        ++months;
        if (game.CurrentDate.month() == summer) manager.inSummer(club, places);
        isSacked = IsSacked(game);
    }
    std::printf("%-6s %-24s %s  division %d  %-10s predicted %2d, came %2d  trust at least %3d, then %3d%s\n",
                manager.name, Club::GetName(club).c_str(), season.c_str(), division, aim, predicted, place,
                lowest, board.BoardConfidence, isSacked ? "  SACKED" : "");
    std::fflush(stdout);
    return isSacked;
}

// In months; 0 for who stays.
int TimeUntilSacking(const Manager& manager, short club, int seasons, int seed) {
    driver::StartHomeCareer(club, seed);
    SquadPlaces places = PlacesOf(club);
    if (manager.inSummer == SellBestPlayers) SellBestPlayers(club, places);
    for (int months = 0; seasons > 0; --seasons) {
        if (IsSackedInSeason(manager, club, places, months)) return months;
    }
    return 0;
}

// A process leads one career: a career is all that a process holds.
int Await(const Manager& manager, short club, int seasons, int seed) {
    const pid_t career = fork();
    if (career == 0) _exit(TimeUntilSacking(manager, club, seasons, seed));
    int status = 0;
    waitpid(career, &status, 0);
    return WEXITSTATUS(status);
}

std::vector<short> ClubsOf(int country) {
    constexpr double ranks[] = {0, 0.2, 0.5, 0.75, 1}; // among a division's clubs, the best first
    std::vector<short> clubs;
    for (int division = 1; const LeagueData* league = LeagueData::GetLeague(division, country, false);
         ++division) {
        const auto all = LeagueData::GetTopRatedClubsForLeague(league->LeagueID, league->NumTeams);
        for (const double rank : ranks)
            clubs.push_back(all[static_cast<std::size_t>(rank * (all.size() - 1))]);
    }
    return clubs;
}

} // namespace

int main(int count, char** arguments) {
    const char* country = count > 1 ? arguments[1] : "ENG";
    const int seasons = count > 2 ? std::atoi(arguments[2]) : 8;
    const int seed = count > 3 ? std::atoi(arguments[3]) : 1;
    driver::LoadWorld();
    const std::vector<short> clubs = ClubsOf(CountryData::GetCountryIDFromCode(country));
    for (const Manager& manager : Managers) {
        if (count > 4 && manager.name != std::string_view(arguments[4])) continue;
        std::vector<int> sackings;
        for (short club : clubs) {
            if (const int months = Await(manager, club, seasons, seed)) sackings.push_back(months);
        }
        std::printf("%s: %zu of %zu sacked, the last after %.1f years\n", manager.name, sackings.size(),
                    clubs.size(), sackings.empty() ? 0 : std::ranges::max(sackings) / 12.0);
    }
}
