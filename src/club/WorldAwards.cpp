// The best in the world: players and keepers of the year, and two lists of fifty.
#include "club/AwardWinners.h"
#include "competitions/continental/ContinentalComp.h"
#include "core/CompetitionConstants.h"
#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "inbox/MessageManager.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"

using namespace Constants;

namespace {

using Ranking = std::vector<Awards::RankedPlayer>;
constexpr std::size_t NumNominees = 3;
constexpr std::size_t ListLength = 50;

struct WorldAward {
    AwardType winner, runnerUp;
    bool forKeepers;
    int rating;                 // of a favourite; lower where fewer than enough reach it
    std::size_t enough;         // outside Europe
    int continentalAppearances; // these two are asked in Europe
    double leagueShare;         // of his club's league games
};
constexpr WorldAward BestPlayer = {
    AwardType::WorldPlayerYear, AwardType::WorldPlayerYearRunnerUp, false, 93, 8, 6, 0.6};
constexpr WorldAward BestKeeper = {
    AwardType::WorldGKYear, AwardType::WorldGKYearRunnerUp, true, 91, 6, 5, 0.7};

bool IsKeeper(int player) {
    return (Player::GetPosition(player) & PLAYER_POS_GK) != 0;
}

Ranking RankByRating(const std::vector<int>& players) {
    return Awards::Rank(players, [](int player) { return std::optional<float>(Player::GetRating(player)); });
}

// Leaves everybody who has this score, or as high a one as it takes to find enough.
void KeepTop(Ranking& ranking, int score, std::size_t enough) {
    if (ranking.size() <= enough) return;
    const float lowest = std::min(static_cast<float>(score), ranking[enough - 1].score);
    std::erase_if(ranking, [&](const Awards::RankedPlayer& player) { return player.score < lowest; });
}

StatContainer ContinentalStats(int player) {
    return PlayerCareerStats::GetCurrentContinentalStats(player, UefaChampionsLeague);
}

// Who shone in the first competition of Europe, and plays regularly at home
Ranking RankInEurope(const WorldAward& award) {
    std::vector<int> players =
        Game::instance->g_continentalCompetitions.at(UefaChampionsLeague).BuildAllPlayersList();
    std::erase_if(players, [&](int player) {
        const int clubGames = Club::GetNumberOfLeagueGamesPlayed(Player::GetClubID(player)); // -1: not known
        return (award.forKeepers && !IsKeeper(player))
               || ContinentalStats(player).TotalApps() < award.continentalAppearances
               || PlayerCareerStats::GetCurrentLeagueStats(player).TotalApps()
                      < award.leagueShare * clubGames;
    });
    if (award.forKeepers) {
        Ranking rated = RankByRating(players);
        KeepTop(rated, award.rating, NumNominees);
        players.clear();
        for (const auto& [player, rating] : rated) players.push_back(player);
    }
    return Awards::Rank(players, [](int player) {
        return std::optional(ContinentalStats(player).GetAwardPerformance(Player::PrimaryRole(player)));
    });
}

// In other continents nobody watches closely: three of the best known names of Europe.
Ranking DrawElsewhere(const WorldAward& award) {
    std::vector<int> players;
    for (const auto& [id, country] : Game::instance->g_CountryData) {
        if (CountryData::GetContinent(id) != CONST_CONTINENT_EUROPE) continue;
        for (int player : PlayerSquad::PlayersOf(Association::GetTopDivisionClubs(id))) {
            if (IsKeeper(player) == award.forKeepers) players.push_back(player);
        }
    }
    Ranking known = RankByRating(players);
    KeepTop(known, award.rating, award.enough);
    known.resize(std::min(known.size(), ListLength));
    Ranking drawn;
    while (drawn.size() < NumNominees && known.size() > 1) {
        const int pick = Game::instance->Random.GetRand(static_cast<int>(known.size()) - 1); // never the last
        drawn.push_back(known[pick]);
        known.erase(known.begin() + pick);
    }
    return drawn;
}

void Give(const WorldAward& award) {
    const int home = CountryData::GetContinent(Game::instance->ChosenCountries.at(0));
    const Ranking nominees = home == CONST_CONTINENT_EUROPE ? RankInEurope(award) : DrawElsewhere(award);
    if (nominees.size() < NumNominees) return;
    for (std::size_t i = 0; i < NumNominees; ++i)
        SQLiteService::AddAward(nominees[i].playerID, i == 0 ? award.winner : award.runnerUp);
}

void PublishList(AwardType list, const Ranking& players) {
    for (const auto& [player, rating] : players) SQLiteService::AddAward(player, list);
    MessageManager::TopPlayersList(list);
    Game::instance->g_taskListManager->CreateTask(list == AwardType::Zava50 ? TaskType::Zava50
                                                                            : TaskType::NxGen);
}

} // namespace

// The user hears of these two in September.
void Awards::WorldPlayerOfTheYear() {
    Give(BestPlayer);
}
void Awards::WorldGoalKeeperOfTheYear() {
    Give(BestKeeper);
}

void Awards::ZaDoBestU19() {
    const DateTime earliest(Game::instance->CurrentDate.year() - 19, 1, 1);
    std::vector<int> young;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (player.DateOfBirth >= earliest) young.push_back(id);
    }
    Ranking best = RankByRating(young);
    best.resize(std::min(best.size(), ListLength));
    PublishList(AwardType::ZaDoU19, best);
}

// Of the countries that are played and of the continental competitions
void Awards::Zava50() {
    const Game& game = *Game::instance;
    std::vector<short> clubs;
    for (const auto& [id, club] : game.g_ClubData) {
        const bool played = std::ranges::count(game.ChosenCountries, club.AssociationID) > 0;
        const auto hasClub = [id = id](const auto& competition) {
            return std::ranges::count(competition.second.clubs, id) > 0;
        };
        if (played || std::ranges::any_of(game.g_continentalCompetitions, hasClub)) clubs.push_back(id);
    }
    Ranking best = Rank(PlayerSquad::PlayersOf(clubs),
                        [](int player) { return std::optional<float>(Player::GetDisplayRating(player)); });
    KeepTop(best, ZAVA50_RATING, ListLength);
    PublishList(AwardType::Zava50, best);
}
