// Tables of the transfer market: players of any club, moves from one club to another, and clubs. Their
// templates are the kit's PlayerTable, MoveTable and ClubTable. A tap on a row opens the player's profile, or
// the club's.
#pragma once

#include "transfers/Transfer.h"
#include "ui/parts/SortTable.h"

struct MoveTexts {
    std::string from, to, amount, date; // "-" for what there is none of
};
MoveTexts DescribeMove(const Transfer& move);

void SetMarketPlayer(ui::Element& row, int playerID); // "Position", "Flag", "Name", "Rating"
SortTable<int> MakePlayerTable();                     // of player ids
SortTable<int> MakeLoanTable();                       // with wages in place of values
SortTable<int> MakeShortlistTable();                  // each row can be taken off the user's shortlist
SortTable<Transfer> MakeMoveTable();
void SetClubRow(ui::Element& row, const short& club); // the kit's ClubRow
SortTable<short> MakeClubTable();
constexpr int MostClubsFound = 30; // rows, where a part of a name is looked for
