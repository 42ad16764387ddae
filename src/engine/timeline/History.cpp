// The states that have been generated, and how the match becomes one of them again.
#include "engine/timeline/cMatch.h"

#include <algorithm>

namespace {

// A bag that doesn't tell its kind has served its purpose.
Info kept(const Info& info) {
    return !info || info.has(key::type) ? info : Info(std::initializer_list<InfoEntry>{});
}

bool covers(const cState& state, float time) {
    return state.time <= time && time < state.nextStateTime;
}

} // namespace

const cState& cMatch::saveState() {
    auto state = std::make_shared<cState>();
    state->stateCount = ++stateCount;
    state->time = time;
    state->nextStateTime = nextStateTime;
    state->prevStateTime = prevStateTime;
    state->currentPeriod = currentPeriod;
    state->now = {engineState, kept(engineStateInfo), teamInPlay, playerOnBall};
    state->next = {nextEngineState, kept(nextEngineStateInfo), nextTeamInPlay, nextPlayerOnBall};
    state->prev = {prevEngineState, kept(prevEngineStateInfo), prevTeamInPlay, prevPlayerOnBall};
    state->action = action;
    state->prevAction = prevAction;
    state->isPass = isPass;
    state->prevIsPass = prevIsPass;
    state->seed = rand.getSeed();
    state->weights = weights;
    state->playerWithBall = playerWithBall;
    state->actionInfo = preActionInfo;
    state->plan = plan;
    state->planNext = planNext;
    state->lastHoldPos = lastHoldPos;
    state->prevBallPos = prevBallPos;
    state->halfStart = halfStart;
    state->afterGoalmouthDeadball = afterGoalmouthDeadball;
    state->afterDirectFreekick = afterDirectFreekick;
    state->freeKickSidekick = freeKickSidekick;
    state->teams = {team(HOME).saveState(), team(AWAY).saveState()};
    state->referee = referee.saveState();
    state->linesmen = {linesmen[0].saveState(), linesmen[1].saveState()};
    state->physio = physio.saveState();
    state->medics = medics.saveState();
    state->shootoutGoals = shootoutGoals;
    stateHistory.push_back(state);
    currentState = state.get();
    return *state;
}

void cMatch::loadState(const cState& state) {
    currentState = &state;
    stateCount = state.stateCount;
    time = state.time;
    currentPeriod = state.currentPeriod;
    for (const Side side : bothSides) squad(side).update(time);
    nextStateTime = state.nextStateTime;
    prevStateTime = state.prevStateTime;
    std::tie(engineState, engineStateInfo, teamInPlay, playerOnBall) = state.now.all();
    std::tie(nextEngineState, nextEngineStateInfo, nextTeamInPlay, nextPlayerOnBall) = state.next.all();
    std::tie(prevEngineState, prevEngineStateInfo, prevTeamInPlay, prevPlayerOnBall) = state.prev.all();
    simTime = time; // the sides ask where their players are
    for (const Side side : bothSides) team(side).loadState(state.teams[side]);
    rand.setSeed(state.seed);
    weights = state.weights;
    referee.loadState(state.referee);
    for (std::size_t i = 0; i < linesmen.size(); ++i) linesmen[i].loadState(state.linesmen[i]);
    physio.loadState(state.physio);
    medics.loadState(state.medics);
    playerWithBall = state.playerWithBall;
    action = state.action;
    prevAction = state.prevAction;
    isPass = state.isPass;
    prevIsPass = state.prevIsPass;
    preActionInfo = state.actionInfo;
    plan = state.plan;
    planNext = state.planNext;
    lastHoldPos = state.lastHoldPos;
    prevBallPos = state.prevBallPos;
    halfStart = state.halfStart;
    afterGoalmouthDeadball = state.afterGoalmouthDeadball;
    afterDirectFreekick = state.afterDirectFreekick;
    freeKickSidekick = state.freeKickSidekick;
    shootoutGoals = state.shootoutGoals;
}

bool cMatch::loadStateFromHistory(float time) {
    const auto found =
        std::ranges::find_if(stateHistory, [&](const auto& state) { return covers(*state, time); });
    if (found == stateHistory.end()) return false;
    loadState(**found);
    return true;
}

void cMatch::chopHistory(float time) {
    const auto found =
        std::ranges::find_if(stateHistory, [&](const auto& state) { return covers(*state, time); });
    stateHistory.erase(found, stateHistory.end());
}

int cMatch::findStateIndexInHistory(float time) const {
    const auto found =
        std::ranges::find_if(stateHistory, [&](const auto& state) { return state->time == time; });
    return found == stateHistory.end() ? 0 : static_cast<int>(found - stateHistory.begin());
}

bool cMatch::stateLoadedForTime(float time) const {
    return currentState && covers(*currentState, time);
}
