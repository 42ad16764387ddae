// What a player has done on the pitch: twelve counters for each season, competition and club.
#pragma once

#include "core/Numbers.h"
#include "core/SmallDictionary.h"
#include "platform/Fields.h"

#include <array>
#include <string>
#include <vector>

class FixtureRef;

enum class StatType {
    Goal,
    Assist,
    App, // starts
    SubApp,
    Yellows,
    Reds,
    TotalPerf, // sum of his match ratings
    MotM,
    MinsPlayed,
    CleanSheets,
    OwnGoals,
    NotAvail, // matches missed through injury or ban
    Max,
    AveragePerformance // no counter: a way to sort
};

struct StatContainer {
    std::array<int, static_cast<int>(StatType::Max)> Stats{};
    FIELDS(Stats)

    void ChangeStat(StatType type, int value) { Stats[static_cast<int>(type)] += value; }
    int GetStat(StatType type) const { return Stats[static_cast<int>(type)]; }
    void AddAllStats(const StatContainer& other);
    int TotalApps() const { return GetStat(StatType::App) + GetStat(StatType::SubApp); }
    float GetAveragePerformance(int minimumAppearances) const;
    int GetAverageGameTime() const; // minutes
    float GetAwardPerformance(int primaryRole) const;
};

struct CompStatsInfo {
    int compType = 0;
    int compID = 0;
    FIELDS(compType, compID)

    bool operator==(const CompStatsInfo&) const = default;
};

struct CompetitionStatsContainer {
    SmallDictionary<short, StatContainer> AllClubStats;
    FIELDS(AllClubStats)

    StatContainer GetAllCompStats() const;
};

struct SeasonStatsContainer {
    SmallDictionary<CompStatsInfo, CompetitionStatsContainer> AllCompStats;
    FIELDS(AllCompStats)

    void AddStat(StatType type, int value, int compID, int compType, short clubid);
};

class PlayerCareerStats {
  public:
    SmallDictionary<std::string, SeasonStatsContainer> SeasonStats; // by season id
    StatContainer LatestMonthStats; // matches in one league since the last monthly awards
    int LatestMonthLeague = 0;      // that league; 0: not known
    FIELDS(SeasonStats, LatestMonthStats, LatestMonthLeague)

    static void RecordAllPlayerStats(FixtureRef fixture);
    static void AddToStats(int playerID, int value, short clubID, int compID, int compType, StatType type);

    // Reading makes no records: a player without any has played nothing.
    static StatContainer GetCurrentSeasonStats(int playerID);
    static StatContainer GetSeasonStats(int playerID, const std::string& seasonID);
    static StatContainer GetSeasonStatsForClub(int playerID, const std::string& seasonID, short clubID);
    static StatContainer GetCurrentSeasonStatsForClub(int playerID, short clubID);
    static StatContainer GetCurrentLeagueStats(int playerID); // in all leagues
    static StatContainer GetCurrentStatsInLeague(int playerID, int leagueID);
    static StatContainer GetLastMonthLeagueStats(int playerID);
    static StatContainer GetLastMonthStatsInLeague(int playerID, int leagueID);
    static StatContainer GetCurrentCupStats(int playerID, int cupID);
    static StatContainer GetCurrentContinentalStats(int playerID, int competitionID);
    static PlayerCareerStats GetAllStatsForPlayer(int playerID); // with the seasons long past

    static void PersistSeasonStats(); // leaves seasons long past to the career's history
    static void Retire(int playerID); // nobody asks for his any more
    static void ResetLatestMonthObject();
};
