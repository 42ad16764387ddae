// How the board judges a manager who keeps his squad as good as it was, and one who sells his best players
// before every season: seasons at clubs of every expectation.
#include "club/ClubConfidence.h"
#include "club/ManagedClubProfile.h"
#include "driver/Career.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/TransferPlayer.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <cstdlib>
#include <functional>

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

std::vector<int> BestFirst(short club) {
    std::vector<int> players = Club::GetPlayers(club)->players;
    std::ranges::stable_sort(players, std::greater(), [](int id) { return Player::GetRating(id); });
    return players;
}

std::vector<SquadPlace> PlacesOf(short club) {
    std::vector<SquadPlace> places;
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

void KeepSquadAsGood(short club, const std::vector<SquadPlace>& places) {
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

void SellBestPlayers(short club, short buyer) {
    std::vector<int> players = BestFirst(club);
    players.resize(std::min<std::size_t>(players.size(), 9));
    for (int id : players) Transfer(id, club, buyer);
}

// How a season went, by the places between what was predicted and what came out.
struct Verdict {
    const char* name;
    int mostPlacesLost;
    int seasons = 0, sackings = 0;
};
std::array<Verdict, 3> verdicts = {{{"as expected, or better", 2}, {"below", 6}, {"clearly failed", 99}}};

// Plays one season, and sees to the next squad when the matches are over. Who is sacked gets another chance.
void PlaySeason(short club, const std::vector<SquadPlace>& places) {
    constexpr int june = 6;
    Game& game = *Game::instance;
    const ManagedClubProfile& profile = *game.ManagedClubProfile;
    ClubConfidence& confidence = game.ManagedClubProfile->CurrentClubConfidence;
    const std::string season = profile.CurrentSeasonID;
    const char* objective = Objectives[static_cast<int>(profile.SeasonObjective)];
    const int start = confidence.BoardConfidence;
    const int predicted = Club::GetPredictedLeaguePosition(club) + 1;
    int place = 0, end = 0, lowest = 100, fans = 0, monthOfSacking = 0;
    while (profile.CurrentSeasonID == season) {
        place = LeagueList::GetLeaguePosition(club);
        end = confidence.BoardConfidence;
        fans = confidence.FanConfidence;
        lowest = std::min(lowest, end);
        const int month = game.CurrentDate.month();
        driver::Continue();
        if (game.CurrentDate.month() == june && month != june) KeepSquadAsGood(club, places);
        if (monthOfSacking || game.CurrentDate.month() == month || !IsSacked(game)) continue;
        monthOfSacking = game.CurrentDate.month();
        confidence.BoardConfidence = 50;
    }
    const auto verdict = std::ranges::find_if(
        verdicts, [&](const Verdict& each) { return place - predicted <= each.mostPlacesLost; });
    ++verdict->seasons;
    verdict->sackings += monthOfSacking != 0;
    std::printf("%-24s %-10s predicted %2d, came %2d  board %3d to %3d, lowest %3d, next %3d  fans %d%s\n",
                Club::GetName(club).c_str(), objective, predicted, place, start, end, lowest,
                confidence.BoardConfidence, fans, monthOfSacking ? "  SACKED" : "");
}

} // namespace

// bench/run board [seasons] [seed]
int main(int count, char** arguments) {
    const int seasons = count > 1 ? std::atoi(arguments[1]) : 10;
    const int seed = count > 2 ? std::atoi(arguments[2]) : 1;
    for (const bool isGood : {true, false}) {
        std::printf("%s\n", isGood ? "Keeps the squad as good as it was"
                                   : "Sells his best players before every season");
        for (const int division : {1, 2}) {
            for (const std::size_t rank : {0, 3, 7, 11, 15, 19}) {
                driver::LoadWorld();
                const int country = CountryData::GetCountryIDFromCode("ENG");
                const LeagueData* league = LeagueData::GetLeague(division, country, false);
                const short club =
                    LeagueData::GetTopRatedClubsForLeague(league->LeagueID, league->NumTeams).at(rank);
                const short buyer = driver::StrongestClub("ESP");
                driver::StartCareer(club, seed);
                const std::vector<SquadPlace> places = PlacesOf(club);
                for (int i = 0; i < seasons; ++i) {
                    if (!isGood) SellBestPlayers(club, buyer);
                    PlaySeason(club, places);
                }
            }
        }
    }
    for (const Verdict& verdict : verdicts)
        std::printf("%s: %d seasons, sacked in %d\n", verdict.name, verdict.seasons, verdict.sackings);
}
