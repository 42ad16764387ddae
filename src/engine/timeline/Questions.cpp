// What is going on, for whoever shows it; and what both sides do at once.
#include "engine/timeline/cMatch.h"

#include <algorithm>

using enum engineStates::Code;

namespace {

template <std::size_t count>
bool isOneOf(EngineState state, const EngineState (&states)[count]) {
    return std::ranges::find(states, state) != std::end(states);
}

} // namespace

bool cMatch::IsCorner() const {
    return isOneOf(engineState, {CORNER, CORNER_RUN_DOWN, CORNER_BACK_UP, CORNER_PREPARE, CORNER_MOVE_TO_FLAG,
                                 CORNER_RUN_UP});
}

bool cMatch::IsGoalkick() const {
    return isOneOf(engineState, {GOAL_KICK, GOAL_KICK_BACK_UP, GOAL_KICK_RUN_DOWN, GOAL_KICK_RUN_UP,
                                 GOAL_KICK_PREPARE, GOAL_KICK_RETURN});
}

bool cMatch::IsFreeKick() const {
    return isOneOf(engineState, {FREE_KICK, FREE_KICK_RUN_UP, FREE_KICK_PREPARE, FREE_KICK_RUN_DOWN});
}

bool cMatch::IsPenalty() const {
    return prevEngineState == PENALTY
           || isOneOf(engineState, {PENALTY, PENALTY_RUN_DOWN, PENALTY_RUN_UP, PENALTY_PREPARE,
                                    PENALTY_BALL_RETURN, SHOOTOUT_RUN_DOWN, SHOOTOUT_RUN_UP});
}

bool cMatch::IsThrowIn() const {
    return isOneOf(engineState, {THROW_IN, THROW_IN_PREPARE, THROW_IN_RETRIEVE});
}

bool cMatch::IsKickOff() const {
    constexpr float atSpot = 1;
    return isOneOf(engineState, {KICK_OFF, KICK_OFF_PREPARE, KICK_OFF_DECISION})
           && ball.currentPos.length() < atSpot;
}

bool cMatch::IsGoal() const {
    constexpr float seen = 0.5f;
    return prevEngineState == GOAL || (engineState == GOAL && host.picture.CurrentTimeThisState > seen);
}

bool cMatch::IsCutsceneState() const {
    return isOneOf(engineState, {MATCH_FIRST_STATE, KICKOFF_LINEUP_SHAKE, KICKOFF_LINEUP_TO_FORMATION})
           || (engineState == KICK_OFF_PREPARE && prevEngineState == KICKOFF_LINEUP_TO_FORMATION);
}

bool cMatch::newPOB() const {
    return playerOnBall != prevPlayerOnBall || teamInPlay != prevTeamInPlay;
}

std::array<cPlayer*, 2> cMatch::findNearestPlayer(const v3d& point, float time) {
    const cNearest home = team(HOME).getClosePlayer2(point, time, {});
    const cNearest away = team(AWAY).getClosePlayer2(point, time, {});
    if (away.dist < home.dist) return {away.player, home.player};
    return {home.player, away.player};
}

bool cMatch::allPlayersOffPitch() const {
    return teams[HOME]->allPlayersOffPitch() && teams[AWAY]->allPlayersOffPitch();
}

float cMatch::getReplayStartTime() const {
    const auto shown = std::ranges::find_if(stateHistory, [&](const auto& state) {
        return state->time <= simTime && simTime < state->nextStateTime;
    });
    int i = shown == stateHistory.end() ? 0 : static_cast<int>(shown - stateHistory.begin());
    float goal = simTime;
    for (;; --i) {
        if (stateAt(i).now.engineState == GOAL) goal = stateAt(i).time;
        if (i == 0 || stateAt(i - 1).nextStateTime != stateAt(i).time) break;
    }
    return std::max(stateAt(i).time, goal - cMatchSetup::timings.replayMaxTime);
}

float cMatch::getReplayEndTime() const {
    for (int i = historyLength() - 1; i >= 0; --i) {
        if (stateAt(i).now.engineState == GOAL) return stateAt(i).nextStateTime;
    }
    return -1;
}

float cMatch::possessionShare() const {
    constexpr std::size_t tooFew = 5;
    const auto& spells = matchStats.domination;
    if (spells.size() <= tooFew) return 0.5f;
    float home = 0, all = 0;
    for (const cDomination& spell : spells) {
        all += spell.time;
        if (spell.homeAway == HOME) home += spell.time;
    }
    return all > 0 ? home / all : 0.5f;
}

float cMatch::formationsToStandstill(std::span<const int> ignore, float randDist) {
    const float inPlay = team(teamInPlay).standstill(ignore, randDist);
    return std::max(inPlay, team(otherTeam(teamInPlay)).standstill(ignore, randDist));
}

void cMatch::adjustRunSpeeds(float time) {
    for (const Side side : bothSides) team(side).adjustRunSpeeds(time);
}
