// Players of the month and of the year, and who leads a league in goals, clean sheets and assists.
#include "club/AwardWinners.h"
#include "club/Awards.h"
#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/squad/PlayerSquad.h"
#include "world/Association.h"
#include "world/Club.h"

using namespace Constants;

namespace {

using Ranking = std::vector<Awards::RankedPlayer>;

constexpr int MonthAppearances = 3;
constexpr double SeasonShare = 0.66; // of the games, to be in the running for an award of the season

std::vector<int> OwnPlayers() {
    const PlayerSquad* squad = Club::GetPlayers(Game::GetCurrentUserClubID());
    return squad ? squad->players : std::vector<int>();
}

StatContainer StatsHere(int player) {
    return PlayerCareerStats::GetCurrentSeasonStatsForClub(player, Game::GetCurrentUserClubID());
}

using StatsOf = std::function<StatContainer(int playerID)>;

// A player who came during the season has goals of other leagues, too.
StatsOf StatsIn(const ChosenLeague& league) {
    return [id = league.LeagueDataID](int player) {
        return PlayerCareerStats::GetCurrentStatsInLeague(player, id);
    };
}

// By what each has done in his role
Ranking RankInRoles(const std::vector<int>& players, double appearances, const StatsOf& statsOf,
                    const std::function<int(int playerID, const StatContainer&)>& bonusOf = {}) {
    return Awards::Rank(players, [&](int player) -> std::optional<float> {
        const StatContainer stats = statsOf(player);
        if (stats.TotalApps() < appearances) return {};
        const int bonus = bonusOf ? bonusOf(player, stats) : 0;
        return stats.GetAwardPerformance(Player::PrimaryRole(player)) + static_cast<float>(bonus);
    });
}

// The first one wins, if there was a choice. League 0 stands for the user's club.
void Give(AwardType award, const Ranking& ranking, std::size_t fewest, short league = 0) {
    if (ranking.size() < fewest) return;
    SQLiteService::AddAward(ranking[0].playerID, award, league == 0 ? 0 : CONST_COMPETITION_TYPE_LEAGUE,
                            league);
    if (league != 0 && league != Club::GetLeagueDataId(Game::GetCurrentUserClubID())) return;
    std::vector<int> nominees;
    for (std::size_t i = 0; i < ranking.size() && i < 3; ++i) nominees.push_back(ranking[i].playerID);
    MessageManager::PlayerAward(award, nominees, league);
}

} // namespace

// --- The month

void Awards::ClubPlayerOfTheMonth() {
    std::vector<int> players = OwnPlayers(); // who has just come was good elsewhere
    std::erase_if(players, [](int player) { return StatsHere(player).TotalApps() < MonthAppearances; });
    const Ranking ranking =
        RankInRoles(players, MonthAppearances, PlayerCareerStats::GetLastMonthLeagueStats);
    Give(AwardType::ClubPlayerMonth, ranking, 3);
}

void Awards::LeaguePlayerOfMonth(const ChosenLeague& league) {
    const Ranking ranking =
        RankInRoles(league.BuildAllPlayersList(), MonthAppearances, [&league](int player) {
            return PlayerCareerStats::GetLastMonthStatsInLeague(player, league.LeagueDataID);
        });
    Give(AwardType::LeaguePlayerMonth, ranking, 8, league.LeagueDataID);
}

// --- The season

void Awards::ClubPlayerOfYear() {
    const int games = Club::GetNumberOfGamesPlayedThisSeason(Game::GetCurrentUserClubID());
    const auto bonusOf = [games](int player, const StatContainer& season) {
        const int goals = season.GetStat(StatType::Goal);
        switch (Player::PrimaryRole(player)) {
        case CONST_BASIC_POSITION_FORWARD:
            return goals > 0.75 * games ? 3 : goals > games / 2 ? 2 : 0;
        case CONST_BASIC_POSITION_MIDFIELDER:
            return goals > 10 ? 2 : 0;
        case CONST_BASIC_POSITION_KEEPER:
            return season.GetStat(StatType::CleanSheets) > games / 2 ? 2 : 0;
        default:
            return 0;
        }
    };
    const Ranking ranking = RankInRoles(OwnPlayers(), SeasonShare * games, StatsHere, bonusOf);
    Give(AwardType::ClubPlayerYear, ranking, 4);
}

void Awards::LeaguePlayersOfYear(const ChosenLeague& league) {
    Ranking ranking =
        RankInRoles(league.BuildAllPlayersList(), SeasonShare * league.GamesPld[0], StatsIn(league));
    Give(AwardType::LeaguePlayerYear, ranking, 1, league.LeagueDataID);

    const int association = league.AssocID();
    const DateTime start =
        Association::GetSeasonStartDate(association, Association::GetCurrentSeasonID(association));
    std::erase_if(ranking,
                  [&](const RankedPlayer& player) { return Player::GetAge(player.playerID, start) > 23; });
    Give(AwardType::LeagueYoungPlayerYear, ranking, 3, league.LeagueDataID);
}

void Awards::LeagueLeaders(const ChosenLeague& league) {
    constexpr std::pair<AwardType, StatType> Leaders[] = {
        {AwardType::LeagueGoldenBoot, StatType::Goal},
        {AwardType::LeagueGoldenGlove, StatType::CleanSheets},
        {AwardType::LeaguePlaymaker, StatType::Assist}};
    const std::vector<int> players = league.BuildAllPlayersList();
    for (const auto& [award, counter] : Leaders) {
        Ranking ranking = Rank(players, [&, counter = counter](int player) -> std::optional<float> {
            const int count = StatsIn(league)(player).GetStat(counter);
            if (count == 0) return {};
            return static_cast<float>(count);
        });
        if (ranking.size() > 1) ranking.resize(1); // there are no other nominees
        Give(award, ranking, 1, league.LeagueDataID);
    }
}

// --- For the screen at the season's end

static int LeagueStarts(int playerID, const std::string& seasonID) {
    const PlayerCareerStats* stats = Game::instance->g_playerCareerStats.find(playerID);
    const SeasonStatsContainer* season = stats ? stats->SeasonStats.find(seasonID) : nullptr;
    int starts = 0;
    if (!season) return starts;
    for (const auto& [competition, played] : season->AllCompStats) {
        if (competition.compType == CONST_COMPETITION_TYPE_LEAGUE)
            starts += played.GetAllCompStats().GetStat(StatType::App);
    }
    return starts;
}

int Awards::ClubsBestPlayerOfTheYear(const std::string& season) {
    constexpr int EnoughStarts = 10;
    std::vector<int> players = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    std::ranges::stable_sort(players, std::greater(), [](int player) { return Player::GetRating(player); });
    const auto regular = std::ranges::find_if(
        players, [&](int player) { return LeagueStarts(player, season) >= EnoughStarts; });
    return regular != players.end() ? *regular : players.at(0);
}
