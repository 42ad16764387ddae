// Who scores the most, who plays best: rankings of players by what they have done on the pitch.
#pragma once

#include "core/Dictionary.h"
#include "players/PlayerCareerStats.h"

#include <functional>
#include <utility>
#include <vector>

enum class StatsViews { Goals, AvgPerform, Assists, MoM, Yellows, Reds };

using PlayersStats = Dictionary<int, StatContainer>; // by player id; equal ones rank in this order

// The players who are at these clubs now and have played, by whatever statistics are read for them.
PlayersStats GetPlayersStats(const std::vector<short>& clubs,
                             const std::function<StatContainer(int playerID)>& read);

// The best first. An average counts only with more appearances than the minimum.
std::vector<std::pair<int, StatContainer>> GetTopPlayers(const PlayersStats& players, StatsViews view,
                                                         int minimumAppearances, int count);
