// Tables: who stands above whom, and what form a club is in.
#pragma once

#include "core/Dictionary.h"
#include "game/FixtureRef.h"

#include <array>
#include <string>
#include <vector>

class ChosenLeague;
class CupGroup;

namespace Helpers {
// Rebuilds every league table of the season from the matches played.
void calculateTableEntries();

struct Standing {
    short clubID = 0;
    int points = 0;
    int goalDifference = 0;
    int goals = 0;
};

// Points, goal difference, goals; then names from A to Z. Groups: names from Z to A.
bool StandsAbove(const Standing& one, const Standing& other, bool isGroup);
void SortLeagueTables(ChosenLeague& league);
void SortLeagueTables(CupGroup& group);

std::string GetLastSixFormData(short clubID,
                               const ChosenLeague* league); // letters W, D and L, the oldest first

struct FormEntry {
    short clubID = 0;
    int formPoints = 0; // of the last six games
    int clubIndex = 0;
};
std::vector<FormEntry> GetLeagueFormStats(const ChosenLeague& league); // the best form first

// A club's league matches of the season, at home and away.
struct DetailedStat {
    struct Record {
        int Games = 0;
        int Wins = 0;
        int Draws = 0;
        int GoalsFor = 0;
        int GoalsAgainst = 0;

        int Losses() const { return Games - Wins - Draws; }
    };
    Record Home, Away;
    double AttendanceTotal = 0; // at home
};
Dictionary<short, DetailedStat> GetDetailedStatistics(int leagueID); // clubs that have played

short GetOpponentId(FixtureRef fixture, short clubID);        // 0 when the club doesn't play in it
std::array<int, 2> GetPenScore(int rand0to100, bool awayWon); // a plausible shoot-out, home and away
} // namespace Helpers
