#include "tools/GameDataCheck.h"

#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/CupData.h"
#include "core/Money.h"
#include "core/PositionText.h"
#include "game/Game.h"
#include "platform/Files.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"
#include "world/StadiumData.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <utility>
#include <vector>

namespace {

constexpr int Europe = 1;

// What the rules of the competitions count on.
constexpr struct {
    int leagueID;
    int clubs;
} LeagueSizes[] = {{14, 20}, {15, 20}, {28, 20}, {36, 20}, {37, 20}, {41, 20}, {51, 20},
                   {52, 20}, {89, 20}, {29, 24}, {30, 24}, {31, 24}, {32, 24}, {38, 18},
                   {39, 18}, {40, 18}, {95, 18}, {96, 18}, {90, 22}};

short lastSeason(int continent) {
    return continent == Europe ? GameDataCheck::LAST_EUROPEAN_SEASON
                               : GameDataCheck::LAST_REST_OF_THE_WORLD_SEASON;
}

template <class Work>
void everyClub(Work work) {
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        for (short club : league.ClubIDs) work(club);
    }
}

// The lines of a table, and the same for whoever reads the console.
struct Report {
    std::string table, console;

    void add(const std::string& line, const std::string& message) {
        table += line + "\n";
        console += message + "\n";
    }
    Finding finding() const { return {console.empty(), console}; }
};

} // namespace

Finding GameDataCheck::RunGameDataChecks() const {
    Finding all;
    for (const Finding& finding : {RunStadiumDataChecks(), RunCompetitionFormatChecks(),
                                   RunCompetitionHistoryChecks(), RunSquadChecks()}) {
        all.passed = all.passed && finding.passed;
        all.text += finding.text;
    }
    return all;
}

Finding GameDataCheck::RunStadiumDataChecks() const {
    Report report{"Club ID,Club Name,Club Data ID,Stadium ID,Stadium Name\n", ""};
    everyClub([&](short club) {
        const short stadium = Club::GetStadiumDataID(club);
        if (Game::instance->g_StadiumData.contains(stadium) && StadiumData::GetSizeOrig(stadium) > 0) return;
        const std::string name = Club::GetName(club), ground = StadiumData::GetName(stadium);
        const short dataID = Club::GetClubDataID(club);
        report.add(fmt::format("{},{},{},{},{}", club, name, dataID, stadium, ground),
                   fmt::format("Clubs stadium does not have static data - clubId:{} clubName:{} "
                               "clubDataId:{} stadiumId:{} stadiumName:{}",
                               club, name, dataID, stadium, ground));
    });
    Files::Write(folder / "stadiumdata.csv", report.table);
    return report.finding();
}

Finding GameDataCheck::RunCompetitionFormatChecks() const {
    Report report;
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        for (const auto& [leagueID, clubs] : LeagueSizes) {
            if (league.LeagueID != leagueID || std::cmp_equal(league.ClubIDs.size(), clubs)) continue;
            report.add("", fmt::format("League does not have the expected number of teams - this could break "
                                       "the custom cup leagueId:{} leagueName:{} leagueDivision:{}",
                                       id, CountryData::GetName(league.AssociationID), league.Division));
        }
    }
    return report.finding();
}

Finding GameDataCheck::RunCompetitionHistoryChecks() const {
    Report report{"Year,Comp Type,Comp ID,Comp Name,Country\n", ""};
    const auto check = [&](const auto& honours, short season, const char* type, int id,
                           const std::string& name, const std::string& country) {
        if (honours.contains(season)) return;
        report.add(fmt::format("{},{},{},{},{}", season, type, id, name, country),
                   fmt::format("{} has no winner for {} - id:{} name:{} country:{}", type, season, id, name,
                               country));
    };
    const Game& game = *Game::instance;
    for (const auto& [id, league] : game.g_LeagueData) {
        const int country = league.AssociationID;
        if (league.Division == 1)
            check(league.Honours, lastSeason(CountryData::GetContinent(country)), "League", league.LeagueID,
                  league.Name, CountryData::GetName(country));
    }
    for (const auto& [id, cup] : game.g_CupData) {
        const int country = CountryData::GetCountryIDFromCode(cup.CountryCode);
        if (cup.CupOrderIndex == 1)
            check(cup.Honours, lastSeason(CountryData::GetContinent(country)), "Cup", cup.CupDataID, cup.Name,
                  CountryData::GetName(country));
    }
    for (const auto& [id, cup] : game.g_continentalCompetitions) {
        const bool european = std::ranges::count(cup.continents, Europe) > 0;
        check(cup.Honours, lastSeason(european ? Europe : 0), "ContiCup", id, cup.name, "");
    }
    Files::Write(folder / "competitiondata.csv", report.table);
    return report.finding();
}

Finding GameDataCheck::RunSquadChecks() const {
    constexpr int Matchday = 18; // eleven and a bench
    Report report{"Club ID,Club Name,Players,Goalkeepers\n", ""};
    everyClub([&](short club) {
        const PlayerSquad* squad = Club::GetPlayers(club);
        const int players = squad ? squad->Count() : 0;
        const auto isKeeper = [](int id) { return Player::Get(id).IsGoalKeeper(); };
        const auto keepers = squad ? std::ranges::count_if(squad->players, isKeeper) : 0;
        if (players >= Matchday && keepers >= Club::MIN_NUM_GOALKEEPERS) return;
        report.add(fmt::format("{},{},{},{}", club, Club::GetName(club), players, keepers),
                   fmt::format("Squad is too small - clubId:{} clubName:{} players:{} goalkeepers:{}", club,
                               Club::GetName(club), players, keepers));
    });
    Files::Write(folder / "squaddata.csv", report.table);
    return report.finding();
}

void GameDataCheck::GetMostExpensivePlayers() const {
    std::vector<std::pair<float, int>> players; // value, id
    for (const auto& [id, player] : Game::instance->g_PlayerData) players.emplace_back(player.GetValue(), id);
    std::ranges::stable_sort(players, std::greater{}, &std::pair<float, int>::first);
    if (players.size() > LIST_SIZE) players.resize(LIST_SIZE);

    std::string table = "Name\tRating\tAge\tClub\tCountry\tPosition\tValue\n";
    for (const auto& [value, id] : players) {
        table += fmt::format(
            "{}\t{}\t{}\t{}\t{}\t{}\t£{}\n", Player::GetName(id), Player::GetDisplayRating(id),
            Player::GetAge(id), Club::GetName(Player::GetClubID(id)),
            CountryData::GetName(Player::GetCountryDataID(id)),
            Helpers::GetPlayerPositionString(Player::GetPosition(id)), Helpers::RoundMonetaryValue(value));
    }
    Files::Write(folder / "mostexpensivedata.tsv", table);
}
