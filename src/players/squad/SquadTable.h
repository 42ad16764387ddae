// A club's players as a table: who stands on which page, and in which order.
#pragma once

#include <vector>

enum class SquadTab { FirstTeam, ReserveTeam, LoanedOut };

enum class SortColumn {
    Position, // the best first within a position
    Number,
    Name,
    Info,
    Rating,
    Potential,
    Age,
    Nationality,
    Condition,
    Morale,
    Chemistry,
    Value,
    Wage,
    Appearances, // from here on: this season
    Goals,
    Assists,
    MoM,
    AvgRating,
    Yellow,
    Red,
    Contract,
    Status,
    LineUp // of the user's club, slot by slot; then everybody else
};

namespace SquadTable {
std::vector<int> GetPlayers(short clubID, SquadTab tab); // by position
void Sort(std::vector<int>& players, SortColumn column, bool ascending, short clubID);
bool BeginsWithMost(SortColumn column); // when somebody first taps its heading
} // namespace SquadTable
