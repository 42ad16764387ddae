// How a club's season goes, by what was asked of it and by its league. Letters, screens and forecasts that
// speak of aims or of the table ask here, so that none of them contradicts another.
#pragma once

#include <string>

enum class OverallObjective;

namespace SeasonJudge {

enum class Verdict { TooEarly, Below, AsAsked, Above };

// What is asked of a club in a league of so many, by how many of them are stronger
OverallObjective GetAim(int strongerClubs, int clubs);
std::string GetAimText(OverallObjective aim, int leagueID);

bool TableTells(int gamesPlayed);   // before that its order is chance
bool IsOver(short clubID);          // it has played all league matches
int GetExpectedPlace(short clubID); // by the table, or by strength while it doesn't tell
Verdict Judge(OverallObjective aim, int place, int leagueID, int gamesPlayed);
Verdict JudgeUser();
Verdict JudgeUser(const std::string& endedSeason); // by its final table and play-off
} // namespace SeasonJudge
