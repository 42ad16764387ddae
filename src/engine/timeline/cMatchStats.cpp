#include "engine/timeline/cMatchStats.h"

#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

namespace {

void remember(std::vector<int>& numbers, int playerNum) {
    if (std::ranges::find(numbers, playerNum) == numbers.end()) numbers.push_back(playerNum);
}

// What an event adds one to
struct Counted {
    std::string_view type;
    std::array<int cTeamStats::*, 2> ofTeam;
    std::array<int cPlayerStats::*, 2> ofPlayer;
};
constexpr std::array counted{
    Counted{"pass", {&cTeamStats::pass}, {&cPlayerStats::passes}},
    Counted{"cpass",
            {&cTeamStats::pass, &cTeamStats::cpass},
            {&cPlayerStats::passes, &cPlayerStats::successfulPasses}},
    Counted{"shot", {&cTeamStats::shot}, {&cPlayerStats::shots}},
    Counted{"shotot",
            {&cTeamStats::shot, &cTeamStats::shotot},
            {&cPlayerStats::shots, &cPlayerStats::shotsOnTarget}},
    Counted{"shotBlocked", {&cTeamStats::shot, &cTeamStats::shotBlocked}, {}},
    Counted{"corner", {&cTeamStats::corner}, {}},
    Counted{"inter", {}, {&cPlayerStats::intercepts}},
    Counted{"tackle", {}, {&cPlayerStats::tackles}},
    Counted{"foul", {&cTeamStats::fouls}, {&cPlayerStats::fouls}},
    Counted{"offside", {&cTeamStats::offsides}, {&cPlayerStats::offsides}},
    Counted{"save", {&cTeamStats::saves}, {&cPlayerStats::saves}},
};

template <class Stats>
void countUp(Stats& stats, const std::array<int Stats::*, 2>& counters) {
    for (const auto counter : counters) {
        if (counter) ++(stats.*counter);
    }
}

} // namespace

EventTime cMatchStats::timeOf(float time) const {
    const auto minutes = [](float seconds) { return static_cast<int>(std::ceil(seconds / 60)); };
    const int period = match.periodAt(time);
    const float clock = std::floor(match.simTimeToMatchTime(time));
    const float end = match.periods[period][cMatch::CLOCK_END];
    const int first = minutes(match.periods[period][cMatch::CLOCK_START]) + 1;
    return {.clock = period == cMatch::SecondHalf ? std::min(clock, end) : clock,
            .minute = std::max(minutes(std::min(clock, end)), first),
            .added = minutes(std::max(clock - end, 0.0f))};
}

void cMatchStats::registerTimingEvent(float time, TimingEvent type) {
    for (const auto& [second, event] : timingEvents) {
        if (event == type) return;
    }
    const int second = static_cast<int>(match.simTimeToMatchTime(time));
    if (!timingEvents.contains(second)) timingEvents[second] = type;
    hasChanges = true;
}

void cMatchStats::registerGoal(Side credited, cPlayerID scorer, goalTypes type, float time,
                               cPlayerID assister, actions prevAction) {
    cTeamStats& team = teams[credited];
    ++team.score;
    const bool isOwnGoal = type == goalTypes::OWN_GOAL;
    const bool isAssisted = !isOwnGoal && assister.team == credited && assister.playerNum > 0
                            && assister.playerNum != scorer.playerNum;
    if (isAssisted) ++team.playerStats[assister.playerNum].assists;
    remember(team.scorerIDs, scorer.playerNum);
    team.scorerInfo[scorer.playerNum].push_back({timeOf(time), type, isAssisted ? assister.playerNum : 0});

    cPlayerStats& player = teams[scorer.team].playerStats[scorer.playerNum];
    ++(isOwnGoal ? player.ownGoals : player.goalsScored);
    if (!isOwnGoal && prevAction == actions::SHOOT) registerEvent(scorer.team, scorer.playerNum, "shotot");
    hasChanges = true;
}

void cMatchStats::registerCard(Side side, int playerNum, bool red, float time) {
    cTeamStats& team = teams[side];
    cPlayerStats& player = team.playerStats[playerNum];
    const EventTime second = timeOf(time);
    hasChanges = true;
    if (!red) {
        ++team.yc;
        remember(team.ycIDs, playerNum);
        team.ycInfo[playerNum].push_back(second);
        if (++player.yellowCards < 2) return;
    }
    constexpr float costs = 2, lowest = 3; // of his mark, as in drawn matches
    player.performance = std::max(player.performance - costs, lowest);
    ++team.rc;
    ++player.redCards;
    team.rcInfo[playerNum] = second;
    remember(team.rcIDs, playerNum);
}

void cMatchStats::registerInjury(Side side, int playerNum, int injType, int injLen, float time) {
    remember(teams[side].injIDs, playerNum);
    teams[side].injInfo[playerNum].push_back({timeOf(time), injLen, injType});
    hasChanges = true;
}

void cMatchStats::registerSub(Side side, int playerOn, int playerOff, float time) {
    teams[side].sub.push_back({timeOf(time), playerOn, playerOff});
    hasChanges = true;
}

void cMatchStats::registerEvent(Side side, int playerNum, std::string_view type) {
    const auto found = std::ranges::find(counted, type, &Counted::type);
    if (side == NO_SIDE || found == counted.end()) return;
    countUp(teams[side], found->ofTeam);
    if (playerNum > 0) countUp(teams[side].playerStats[playerNum], found->ofPlayer);
    hasChanges = true;
}

// The root widens a small lead: people notice possession more than it is.
void cMatchStats::updatePossession(Side side, float timeOnBall, float time) {
    constexpr float fiveMinutes = 300;
    cTeamStats& own = teams[side];
    cTeamStats& other = teams[otherTeam(side)];
    own.realPoss += timeOnBall;
    if (const float total = own.realPoss + other.realPoss; total > 0) {
        const float lead = (own.realPoss - other.realPoss) / total;
        const float shown = std::copysign(std::sqrt(std::abs(lead)), lead);
        own.poss = 1 + shown;
        other.poss = 1 - shown;
    }
    domination.push_back({side, timeOnBall, time});
    std::erase_if(domination, [&](const cDomination& spell) { return spell.began < time - fiveMinutes; });
    hasChanges = true;
}

void cMatchStats::updateFitness(Side side, int playerNum, float fitness) {
    teams[side].playerStats[playerNum].fitness = static_cast<float>(roundHalfEven(fitness));
}

void cMatchStats::updatePerf(Side side, int playerNum, float rating) {
    cPlayerStats& player = teams[side].playerStats[playerNum];
    if (player.redCards == 0) player.performance = static_cast<float>(roundHalfEven(rating * 10)) / 10;
}

void cMatchStats::updateShootout(std::array<Side, 2> order, std::array<int, 2> score) {
    for (std::size_t i = 0; i < order.size(); ++i) teams[order[i]].shootout = score[i];
}
