// What football each division plays: do line-ups use the best players, where they are at home, and who scores
// the most? bench/run divisions [seed] [seasons]
#include "driver/Career.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/TopPlayers.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/FormationData.h"
#include "tactics/Team.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <functional>
#include <numeric>

namespace {

constexpr int Eleven = 11;

// The best keeper and the ten best of the others, wherever they play.
int BestRatings(short club) {
    int keeper = 0;
    std::vector<int> others;
    for (int id : Club::GetPlayers(club)->players) {
        const PlayerData& player = Player::Get(id);
        if (player.IsGoalKeeper())
            keeper = std::max<int>(keeper, player.GetRatingQuick());
        else
            others.push_back(player.GetRatingQuick());
    }
    std::ranges::sort(others, std::greater{});
    others.resize(Eleven - 1);
    return std::accumulate(others.begin(), others.end(), keeper);
}

struct Lineups {
    double lost = 0;   // rating points a player, against the best eleven
    double uneasy = 0; // players of an eleven who aren't at home where they stand,
    double astray = 0; // and those who can't play there
};

void Add(Lineups& sum, short club, byte formation) {
    Team side;
    side.clubid = club;
    Team::PickTeam(side, formation, 0, -1, -1, false, true);
    const auto cells = FormationData::GetFormation(formation);
    int ratings = 0;
    for (int slot = 0; slot < Eleven; ++slot) {
        ratings += side.plyrating[slot];
        const int positions = side.lineup[slot] ? Player::GetPosition(side.lineup[slot]) : 0;
        const FormationData::Fit fit = FormationData::GetOutOfPosition(positions, cells[slot]);
        sum.uneasy += fit == FormationData::Fit::Makeshift;
        sum.astray += fit == FormationData::Fit::Lost;
    }
    sum.lost += static_cast<double>(BestRatings(club) - ratings) / Eleven;
}

// In the club's own formation, and in those for a much weaker and a much stronger opponent.
Lineups OfDivision(const std::vector<short>& clubs) {
    Lineups sum;
    for (short club : clubs) {
        const byte own = Team::PickFormation(club);
        for (byte formation :
             {own, Team::GetCounterFormation(own, true), Team::GetCounterFormation(own, false)})
            Add(sum, club, formation);
    }
    const double sides = 3.0 * clubs.size();
    return {sum.lost / sides, sum.uneasy / sides, sum.astray / sides};
}

int MostGoals(int league, const std::vector<short>& clubs) {
    const auto read = [league](int player) {
        return PlayerCareerStats::GetCurrentStatsInLeague(player, league);
    };
    const auto best = GetTopPlayers(GetPlayersStats(clubs, read), StatsViews::Goals, 0, 1);
    return best.empty() ? 0 : best[0].second.GetStat(StatType::Goal);
}

template <class Figure>
double Average(const std::vector<short>& clubs, Figure figure) {
    double sum = 0;
    for (short club : clubs) sum += figure(club);
    return sum / clubs.size();
}

void PrintDivisions() {
    std::puts("league  rating  wage a player  squad value  ratings lost  uneasy  astray  goals");
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        if (!std::ranges::count(Game::instance->ChosenCountries, league.AssociationID)) continue;
        const std::vector<short>& clubs = league.ClubIDs;
        const Lineups lineups = OfDivision(clubs);
        std::printf("%6d %7.1f %14.0f %12.0f %13.2f %7.2f %7.2f %6d\n", id,
                    Average(clubs, [](short club) { return Club::GetAverageRating(club); }),
                    Average(clubs, Club::GetAverageWages), Average(clubs, Club::GetSquadValue), lineups.lost,
                    lineups.uneasy, lineups.astray, MostGoals(id, clubs));
    }
}

} // namespace

int main(int count, char** arguments) {
    const int seed = count > 1 ? std::atoi(arguments[1]) : 1;
    const int seasons = count > 2 ? std::atoi(arguments[2]) : 1;
    driver::LoadWorld();
    driver::StartCareer(driver::StrongestClub("ENG"), seed);
    PrintDivisions();
    driver::PlayUntil(DateTime(2020 + seasons, 6, 10));
    PrintDivisions();
}
