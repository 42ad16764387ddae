// Who wins each award. The winners go into the career's history, and the user hears of those that concern
// him.
#pragma once

#include "persistence/CareerHistory.h"

#include <algorithm>
#include <functional>
#include <optional>
#include <vector>

class ChosenLeague;
class ContinentalComp;

namespace Awards {
// The user's club
void ClubPlayerOfTheMonth();
void ClubPlayerOfYear();

// A league, as long as the statistics of its month or season are there
void LeaguePlayerOfMonth(const ChosenLeague& league);
void LeagueTeamOfTheMonth(const ChosenLeague& league);
void LeaguePlayersOfYear(const ChosenLeague& league); // of any age, and under 24
void LeagueTeamOfTheYear(const ChosenLeague& league);
void LeagueLeaders(const ChosenLeague& league); // in goals, clean sheets and assists

// The world
void ContinentalTeamOfTheYear(const ContinentalComp& competition);
void WorldPlayerOfTheYear();
void WorldGoalKeeperOfTheYear();
void Zava50();
void ZaDoBestU19();

struct RankedPlayer {
    int playerID = 0;
    float score = 0;
};

// The best first; equal ones stay in their order. Who has no score is left out.
template <class Score>
std::vector<RankedPlayer> Rank(const std::vector<int>& players, Score scoreOf) {
    std::vector<RankedPlayer> ranking;
    for (int player : players) {
        if (const std::optional<float> score = scoreOf(player)) ranking.push_back({player, *score});
    }
    std::ranges::stable_sort(ranking, std::greater(), &RankedPlayer::score);
    return ranking;
}

// The best eleven as a 4-4-2, by their average match ratings. Nothing when those with enough appearances
// can't fill every place.
std::optional<BestTeamAwardRec> BestTeam(const std::vector<int>& players, int appearances,
                                         const std::function<StatContainer(int playerID)>& statsOf);
} // namespace Awards
