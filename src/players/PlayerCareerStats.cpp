#include "players/PlayerCareerStats.h"

#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "core/CompetitionConstants.h"
#include "core/MatchConstants.h"
#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/mood/PlayerConcernsScheduler.h"

#include <utility>

using namespace Constants;

namespace {

PlayerCareerStats& StatsOf(int playerID) {
    return Game::instance->g_playerCareerStats[playerID];
}

template <class Test>
StatContainer Sum(const SeasonStatsContainer* season, Test counts) {
    StatContainer total;
    if (!season) return total;
    for (const auto& [competition, clubs] : season->AllCompStats) {
        if (counts(competition)) total.AddAllStats(clubs.GetAllCompStats());
    }
    return total;
}

const SeasonStatsContainer* SeasonOf(int playerID, const std::string& seasonID) {
    const PlayerCareerStats* stats = Game::instance->g_playerCareerStats.find(playerID);
    return stats ? stats->SeasonStats.find(seasonID) : nullptr;
}
const SeasonStatsContainer* CurrentSeasonOf(int playerID) {
    return SeasonOf(playerID, Game::instance->g_season->SeasonID);
}

} // namespace

// --- One set of counters

void StatContainer::AddAllStats(const StatContainer& other) {
    for (std::size_t i = 0; i < Stats.size(); ++i) Stats[i] += other.Stats[i];
}

float StatContainer::GetAveragePerformance(int minimumAppearances) const {
    return TotalApps() > minimumAppearances
               ? static_cast<float>(GetStat(StatType::TotalPerf)) / static_cast<float>(TotalApps())
               : 0;
}

int StatContainer::GetAverageGameTime() const {
    if (TotalApps() < 1) return 0;
    const int missed = GetStat(StatType::NotAvail); // counts as played to the end
    return (GetStat(StatType::MinsPlayed) + 90 * missed) / (TotalApps() + missed);
}

float StatContainer::GetAwardPerformance(int primaryRole) const {
    const int apps = static_cast<int>(GetStat(StatType::SubApp) * 0.7 + GetStat(StatType::App));
    if (apps < 1) return 0;
    const auto moreThan = [&](StatType type, int every) { return GetStat(type) > apps / every; };
    const bool shone = primaryRole == CONST_BASIC_POSITION_KEEPER       ? moreThan(StatType::CleanSheets, 3)
                       : primaryRole == CONST_BASIC_POSITION_DEFENDER   ? moreThan(StatType::CleanSheets, 2)
                       : primaryRole == CONST_BASIC_POSITION_MIDFIELDER ? moreThan(StatType::Goal, 4)
                                                                        : moreThan(StatType::Goal, 2);
    const int bonus =
        shone + moreThan(StatType::MotM, 3) - moreThan(StatType::OwnGoals, 6) - moreThan(StatType::Reds, 4);
    return GetAveragePerformance(0) + static_cast<float>(bonus);
}

StatContainer CompetitionStatsContainer::GetAllCompStats() const {
    StatContainer total;
    for (const auto& [club, stats] : AllClubStats) total.AddAllStats(stats);
    return total;
}

void SeasonStatsContainer::AddStat(StatType type, int value, int compID, int compType, short clubid) {
    if (compType == CONST_COMPETITION_TYPE_CONTINENTAL) {
        const ContinentalComp* competition = Game::instance->g_continentalCompetitions.find(compID);
        if (competition && competition->Status == ContinentalCompStatus::Qualifiers) return;
    }
    AllCompStats[{compType, compID}].AllClubStats[clubid].ChangeStat(type, value);
}

// --- Recording

void PlayerCareerStats::AddToStats(int playerID, int value, short clubID, int compID, int compType,
                                   StatType type) {
    PlayerCareerStats& stats = StatsOf(playerID);
    stats.SeasonStats[Game::instance->g_season->SeasonID].AddStat(type, value, compID, compType, clubID);
    if (compType != CONST_COMPETITION_TYPE_LEAGUE) return;
    const int before = std::exchange(stats.LatestMonthLeague, compID);
    if (before != 0 && before != compID) stats.LatestMonthStats = {}; // he has moved
    stats.LatestMonthStats.ChangeStat(type, value);
}

void PlayerCareerStats::RecordAllPlayerStats(FixtureRef played) {
    const Fixture& match = *played;
    if (!match.isPlayed || match.competitiontype == CONST_COMPETITION_TYPE_FRIENDLY) return;
    const bool playoff = match.competitiontype == CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF
                         || match.competitiontype == CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF;
    const int type = playoff ? CONST_COMPETITION_TYPE_LEAGUE : match.competitiontype;
    const auto add = [&](int player, short club, StatType counter, int value = 1) {
        if (Player::Find(player)) AddToStats(player, value, club, match.competitionid, type, counter);
    };

    for (std::size_t side = 0; side < match.fixtureClubs.size(); ++side) {
        const FixtureClub& club = match.fixtureClubs[side];
        const int conceded = match.score[1 - side];
        for (const FixturePlayer& line : club.playerData) {
            if (line.performance == 0 || !Player::Find(line.playerId)) continue;
            if (line.timeStarted >= 0) {
                add(line.playerId, club.clubId, line.timeStarted == 0 ? StatType::App : StatType::SubApp);
                add(line.playerId, club.clubId, StatType::TotalPerf, line.performance);
                const int minutes = std::max(line.TimePlayed(), 1); // also who left in the first one
                add(line.playerId, club.clubId, StatType::MinsPlayed, minutes);
            }
            if (conceded == 0 && (Player::GetPosition(line.playerId) & PLAYER_POS_GK))
                add(line.playerId, club.clubId, StatType::CleanSheets);
        }
    }
    const auto addToday = [&](int player, StatType counter) {
        add(player, Player::GetClubID(player), counter);
    };
    for (const Goal& goal : match.goal)
        addToday(goal.playerid, goal.type == CONST_GOALTYPE_OWNGOAL ? StatType::OwnGoals : StatType::Goal);
    for (const Assist& assist : match.assist) addToday(assist.playerid, StatType::Assist);
    for (const GameEvent& card : match.yellow) addToday(card.playerid, StatType::Yellows);
    for (const GameEvent& card : match.red) addToday(card.playerid, StatType::Reds);
    addToday(match.manofmatch, StatType::MotM);
}

// --- Reading

StatContainer PlayerCareerStats::GetSeasonStats(int playerID, const std::string& seasonID) {
    return Sum(SeasonOf(playerID, seasonID), [](const CompStatsInfo&) { return true; });
}
StatContainer PlayerCareerStats::GetCurrentSeasonStats(int playerID) {
    return GetSeasonStats(playerID, Game::instance->g_season->SeasonID);
}

StatContainer PlayerCareerStats::GetSeasonStatsForClub(int playerID, const std::string& seasonID,
                                                       short clubID) {
    StatContainer total;
    if (const SeasonStatsContainer* season = SeasonOf(playerID, seasonID)) {
        for (const auto& [competition, clubs] : season->AllCompStats) {
            if (const StatContainer* stats = clubs.AllClubStats.find(clubID)) total.AddAllStats(*stats);
        }
    }
    return total;
}

StatContainer PlayerCareerStats::GetCurrentSeasonStatsForClub(int playerID, short clubID) {
    return GetSeasonStatsForClub(playerID, Game::instance->g_season->SeasonID, clubID);
}

StatContainer PlayerCareerStats::GetCurrentLeagueStats(int playerID) {
    return Sum(CurrentSeasonOf(playerID),
               [](const CompStatsInfo& c) { return c.compType == CONST_COMPETITION_TYPE_LEAGUE; });
}
StatContainer PlayerCareerStats::GetCurrentStatsInLeague(int playerID, int leagueID) {
    return Sum(CurrentSeasonOf(playerID), [&](const CompStatsInfo& c) {
        return c == CompStatsInfo{CONST_COMPETITION_TYPE_LEAGUE, leagueID};
    });
}
StatContainer PlayerCareerStats::GetLastMonthLeagueStats(int playerID) {
    const PlayerCareerStats* stats = Game::instance->g_playerCareerStats.find(playerID);
    return stats ? stats->LatestMonthStats : StatContainer();
}
StatContainer PlayerCareerStats::GetLastMonthStatsInLeague(int playerID, int leagueID) {
    const PlayerCareerStats* stats = Game::instance->g_playerCareerStats.find(playerID);
    const bool isThere = stats && (stats->LatestMonthLeague == leagueID || stats->LatestMonthLeague == 0);
    return isThere ? stats->LatestMonthStats : StatContainer();
}
StatContainer PlayerCareerStats::GetCurrentCupStats(int playerID, int cupID) {
    return Sum(CurrentSeasonOf(playerID), [&](const CompStatsInfo& c) {
        return c == CompStatsInfo{CONST_COMPETITION_TYPE_CUP, cupID};
    });
}
StatContainer PlayerCareerStats::GetCurrentContinentalStats(int playerID, int competitionID) {
    return Sum(CurrentSeasonOf(playerID), [&](const CompStatsInfo& c) {
        return c == CompStatsInfo{CONST_COMPETITION_TYPE_CONTINENTAL, competitionID};
    });
}

PlayerCareerStats PlayerCareerStats::GetAllStatsForPlayer(int playerID) {
    PlayerCareerStats all;
    for (const CareerItemRec& item : SQLiteService::GetCareerItems(playerID)) {
        all.SeasonStats[item.SeasonId]
            .AllCompStats[{item.CompetitionType, item.CompetitionId}]
            .AllClubStats[item.ClubId] = item.Stats;
    }
    if (const PlayerCareerStats* recent = Game::instance->g_playerCareerStats.find(playerID)) {
        for (const auto& [id, season] : recent->SeasonStats) all.SeasonStats[id] = season;
    }
    return all;
}

// --- The end of a month and of a season

void PlayerCareerStats::ResetLatestMonthObject() {
    Game& game = *Game::instance;
    game.playerConcernsScheduler->ForceFullConcernsCheckNow(ConcernType::PlayerForm);
    for (auto& [player, stats] : game.g_playerCareerStats) stats.LatestMonthStats = {};
}

void PlayerCareerStats::PersistSeasonStats() {
    constexpr int SeasonsAtHand = 3; // the running and the last one, also where a season is a calendar year
    const std::vector<std::string>& seasons = Game::instance->g_season->seasonIdStringManager.seasonIdIndex;
    for (int i = 0; i < static_cast<int>(seasons.size()) - SeasonsAtHand; ++i) {
        for (auto& [player, stats] : Game::instance->g_playerCareerStats) {
            const SeasonStatsContainer* season = stats.SeasonStats.find(seasons[i]);
            if (!season) continue;
            SQLiteService::AddCareerItems(player, seasons[i], *season);
            stats.SeasonStats.remove(seasons[i]);
        }
    }
}

void PlayerCareerStats::Retire(int playerID) {
    Game::instance->g_playerCareerStats.removeUnordered(playerID);
}
