#include "competitions/matchday/OppositionReport.h"

#include "competitions/Fixture.h"
#include "competitions/matchday/MatchInHand.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/Team.h"
#include "world/Club.h"

#include <algorithm>
#include <functional>

namespace {

// The top scorer, the best of the others at setting up goals, and the best all-rounder of the rest; among
// equals whoever is met first. Where they are missing, the best players of the squad.
std::vector<int> PlayersToWatch(const std::vector<int>& available) {
    std::vector<int> toWatch;
    const auto add = [&](auto figureOf) {
        int leader = 0, most = 0;
        for (const int player : available) {
            const int figure = figureOf(PlayerCareerStats::GetCurrentSeasonStats(player));
            if (figure <= most || std::ranges::count(toWatch, player)) continue;
            leader = player;
            most = figure;
        }
        if (leader) toWatch.push_back(leader);
    };
    const auto goals = [](const StatContainer& season) { return season.GetStat(StatType::Goal); };
    const auto assists = [](const StatContainer& season) { return season.GetStat(StatType::Assist); };
    add(goals);
    add(assists);
    add([&](const StatContainer& season) { return goals(season) + assists(season); });
    std::vector<int> best = available;
    std::ranges::stable_sort(best, std::greater(), Player::GetRatingQuick);
    for (int player : best) {
        if (toWatch.size() >= 3) break;
        if (!std::ranges::count(toWatch, player)) toWatch.push_back(player);
    }
    return toWatch;
}

} // namespace

OppositionReport::OppositionReport(FixtureRef fixture, short opponent) {
    const Fixture& match = *fixture;
    std::vector<int> available;
    for (int player : Club::GetPlayers(opponent)->players) {
        const bool isInjured = Player::IsInjured(player);
        const bool isSuspended = Player::IsSuspended(player, Player::GetAssociationID(player),
                                                     match.competitiontype, match.competitionid);
        if (isInjured) injured.push_back(player);
        if (isSuspended) suspended.push_back(player);
        if (Player::CanPlay(player, fixture)) available.push_back(player);
    }
    toWatch = PlayersToWatch(available);

    Game& game = *Game::instance;
    const int side = match.awayClubId() == opponent;
    if (game.matchInHand->g_matchday_nextfix == fixture && game.matchInHand->g_tm[side].clubid == opponent) {
        expected = game.matchInHand->g_tm[side]; // they have been picked
        return;
    }
    const int strongerBy = Club::GetAverageRating(opponent) - Club::GetAverageRating(match.clubId[1 - side]);
    Team::LoadTeam(expected, side, opponent, true, 0, 1, match.competitiontype, match.competitionid,
                   strongerBy);
}
