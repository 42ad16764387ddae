/*
 * Builds rankings in two steps. GetPlayersStats collects statistics through the reader it is given
 * and keeps the players with at least one appearance; GetTopPlayers then filters, sorts and cuts
 * that table for one view. Both the filter and the sort use RankingKey, so they agree on what
 * counts.
 */
#include "players/TopPlayers.h"

#include "game/Game.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"

#include <algorithm>

namespace {
float RankingKey(const StatContainer& stats, StatsViews view, int minimumAppearances) {
    // Indexed by the value of StatsViews, so both orders must match. The average returns earlier,
    // but its slot keeps Assists at 2.
    static constexpr StatType counters[] = {StatType::Goal,    StatType::AveragePerformance,
                                            StatType::Assist,  StatType::MotM,
                                            StatType::Yellows, StatType::Reds};
    if (view == StatsViews::AvgPerform) return stats.GetAveragePerformance(minimumAppearances);
    return static_cast<float>(stats.GetStat(counters[static_cast<int>(view)]));
}
} // namespace

PlayersStats GetPlayersStats(const std::vector<short>& clubs,
                             const std::function<StatContainer(int playerID)>& read) {
    PlayersStats players;
    for (const short club : clubs) {
        const PlayerSquad* squad = club == 0 ? nullptr : Club::GetPlayers(club);
        if (!squad) continue;
        for (const int player : squad->players) {
            const StatContainer stats = read(player);
            if (stats.TotalApps() > 0) players[player] = stats;
        }
    }
    return players;
}

std::vector<std::pair<int, StatContainer>> GetTopPlayers(const PlayersStats& players, StatsViews view,
                                                         int minimumAppearances, int count) {
    const auto key = [&](const auto& player) { return RankingKey(player.second, view, minimumAppearances); };
    std::vector<std::pair<int, StatContainer>> top;
    std::ranges::copy_if(players, std::back_inserter(top),
                         [&](const auto& player) { return key(player) > 0; });
    // The stable sort leaves equal players in the order of the table.
    std::ranges::stable_sort(top, std::greater(), key);
    if (static_cast<int>(top.size()) > count) top.resize(count);
    return top;
}
