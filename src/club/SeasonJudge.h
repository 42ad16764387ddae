// How a club's season goes, by what was asked of it and by its league. Letters, screens and forecasts that
// speak of aims or of the table ask here, so that none of them contradicts another.
#pragma once

#include <string>

class ChosenLeague;
enum class OverallObjective;

namespace SeasonJudge {

enum class Verdict { TooEarly, Below, AsAsked, Above };

// What is asked of a club in a league of so many, by how many of them are stronger
OverallObjective GetAim(int strongerClubs, int clubs);
std::string GetAimText(OverallObjective aim, int leagueID);

bool TableTells(int gamesPlayed);   // before that its order is chance
bool IsOver(short clubID);          // it has played all league matches
int GetExpectedPlace(short clubID); // by the table, or by strength while it doesn't tell
int GetStanding(short clubID);      // among all clubs of its country: the lower, the better
Verdict Judge(OverallObjective aim, int place, int leagueID, int gamesPlayed);
Verdict JudgeUser();

// Whether he has what was asked, is in the play-offs for promotion, or lacks no more than one win while there
// are matches left
bool IsInReach(OverallObjective aim, const ChosenLeague& league, short clubID);

// Whatever the board thinks of him: his aim is in reach, he comes in the better half about where his squad
// belongs, or the club is better off than when he came
bool IsUserSafe();
} // namespace SeasonJudge
