#include "players/TopPlayers.h"

#include "support/SmallWorld.h"

namespace {
StatContainer Played(int starts, int goals, int performance = 0) {
    StatContainer stats;
    stats.ChangeStat(StatType::App, starts);
    stats.ChangeStat(StatType::Goal, goals);
    stats.ChangeStat(StatType::TotalPerf, performance);
    return stats;
}

std::vector<int> Names(const std::vector<std::pair<int, StatContainer>>& players) {
    std::vector<int> ids;
    for (const auto& [id, stats] : players) ids.push_back(id);
    return ids;
}
} // namespace

TEST(TopPlayers, EqualOnesKeepTheirOrder) {
    const PlayersStats players = {{1, Played(9, 3)}, {2, Played(9, 0)}, {3, Played(9, 4)},
                                  {4, Played(9, 3)}, {5, Played(9, 4)}, {6, Played(9, 3)}};
    EXPECT_EQ(Names(GetTopPlayers(players, StatsViews::Goals, 0, 4)), (std::vector{3, 5, 1, 4}));
    EXPECT_TRUE(GetTopPlayers(players, StatsViews::Reds, 0, 4).empty());
}

TEST(TopPlayers, AnAverageNeedsMoreThanTheMinimum) {
    const PlayersStats players = {{1, Played(5, 0, 50)}, {2, Played(6, 0, 36)}, {3, Played(8, 0, 60)}};
    EXPECT_EQ(Names(GetTopPlayers(players, StatsViews::AvgPerform, 5, 30)), (std::vector{3, 2}));
}

class PlayersOfClubs : public SmallWorld {};

TEST_F(PlayersOfClubs, OnlyThoseWhoHavePlayedCount) {
    const int regular = Add(Own, 0, 70), reserve = Add(Own, 0, 70), guest = Add(Opponent, 0, 70);
    const auto read = [&](int player) { return Played(player == reserve ? 0 : 3, 1); };
    const PlayersStats players = GetPlayersStats({Opponent, 0, Own}, read);
    EXPECT_EQ(players.size(), 2);
    EXPECT_EQ(players.begin()->first, guest);
    EXPECT_TRUE(players.contains(regular));
}
