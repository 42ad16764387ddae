// A state of play counts when the picture reaches it: score, figures, cards, and what the benches make of it.
// Its minute is the one that the clock shows then; the match has been generated some seconds further.
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

void cMatch::doLiveUpdates(int index) {
    const std::shared_ptr<cState> state = stateHistory[index];
    if (liveMatchStateCount < state->stateCount) {
        const float now = simTime;
        simTime = state->time;
        engineState = state->now.engineState;
        reachState(*state);
        liveMatchStateCount = state->stateCount;
        if (engineState == PLAYER_IN_CONTROL && !host.switches.batch)
            team(otherTeam(managedTeam)).DoLateMatchSubs();
        host.liveUpdate(*state);
        simTime = now;
    }
    state->liveUpdated = true;
}

void cMatch::reachState(cState& state) {
    const float now = std::floor(state.time);
    const Info& info = state.now.engineStateInfo;
    if (engineState == KICK_OFF) matchStats.registerTimingEvent(now, TimingEvent::KO);
    if (engineState == MATCH_END || engineState == MATCH_END_DEPART)
        matchStats.registerTimingEvent(now, TimingEvent::FT);
    switch (engineState) {
    case GOAL:
        reachGoal(state);
        break;
    case CORNER:
        matchStats.registerEvent(scoringSide(state), state.now.playerOnBall, "corner");
        break;
    case MATCH_END_DEPART:
        finished = true;
        break;
    case HALF_END_DEPART_END:
        reachBreak(state);
        break;
    case SHOOTOUT_IN_PLAY:
        if (info.get(key::state) == GOAL) matchStats.updateShootout(info.at(key::order), state.shootoutGoals);
        break;
    default:
        reachPlay(state);
        reachIncident(state);
    }
    rateSides(state);
}

// The bag of the break repeats itself until somebody ends it.
void cMatch::reachBreak(const cState& state) {
    constexpr std::array<std::string_view, 4> breaks{"", "halfTime", "extraTime", "extraHalfTime"}; // before
    if (halfTimeRun || state.prev.engineState == HALF_END_DEPART_END) return;
    matchRunning = false;
    tacticsChangeSuggested = breaks[static_cast<std::size_t>(state.currentPeriod)];
    host.ChangeEnds();
    host.HalfTimeReached();
}

void cMatch::reachGoal(cState& state) {
    Info& info = state.now.engineStateInfo;
    const auto [last, before] = info.get(key::players);
    const Side credited = scoringSide(state);
    goalTypes type = info.get(key::shotInfo, goalTypes::OPEN_PLAY);
    cPlayerID scorer = last, assister{0, NO_SIDE};
    if (last.team == credited) {
        assister = before;
    } else if (last.playerNum == team(last.team).getKeeperNum()) { // he was only beaten
        scorer = before;
        if (before.team != credited) type = goalTypes::OWN_GOAL;
    } else if (before.team != credited) {
        assister = before;
        type = goalTypes::OWN_GOAL;
    } else {
        scorer = before;
    }
    matchStats.registerGoal(credited, scorer, type, std::floor(state.time), assister, state.prevAction);
    info.set(key::players, {scorer, assister});
    info.set(key::goalType, type);
}

namespace {

// Neither out of play nor offside
bool isHeld(const PlayState& play) {
    return play.engineState == PLAYER_IN_CONTROL && play.engineStateInfo.get(key::type) != "offside";
}

} // namespace

// How the last shot or pass ended, and who won the ball
void cMatch::reachPlay(const cState& state) {
    const PlayState& now = state.now;
    const PlayState& before = state.prev;
    const Info& info = now.engineStateInfo;
    std::string_view label;
    if (state.prevAction == actions::SHOOT && info)
        label = info.get(key::shotBlocked)                                         ? "shotBlocked"
                : info.get(key::shotOnTarget) || engineState == KEEPER_MAKING_SAVE ? "shotot"
                                                                                   : "shot";
    else if (state.prevIsPass)
        label = before.teamInPlay == now.teamInPlay && isHeld(now) ? "cpass" : "pass";
    if (!label.empty()) matchStats.registerEvent(before.teamInPlay, before.playerOnBall, label);

    const auto count = [&](std::string_view event) {
        matchStats.registerEvent(now.teamInPlay, now.playerOnBall, event);
    };
    if (state.prevAction == actions::INTERCEPT) count("inter");
    if (state.action == actions::FAILED_TACKLE) count("tackle");
    if (state.action == actions::OFFSIDE) count("offside");
    if (engineState == KEEPER_MAKING_SAVE) count("save");
    if (state.action != actions::FOUL) return;
    if (const cPlayer* tackler = info.get(key::checkFoul).tackler)
        matchStats.registerEvent(tackler->team.homeAway, tackler->playerNum, "foul");
}

void cMatch::reachIncident(const cState& state) {
    const float now = std::floor(state.time);
    const Info& info = state.now.engineStateInfo;
    const Side inPlay = state.now.teamInPlay;
    const Side concerned = info.get(key::team, NO_SIDE);
    const int number = info.get(key::playerNum);
    if (cInjuries::isInjuryRecordState(engineState)) {
        matchStats.registerInjury(concerned, number, info.get(key::injID), info.get(key::injLen), now);
        interruptBench(concerned, "injury");
    }
    if (engineState == YELLOW_CARD || engineState == SECOND_YELLOW_CARD || engineState == RED_CARD)
        matchStats.registerCard(concerned, number, engineState == RED_CARD, now);
    if (engineState == SENDING_OFF) interruptBench(otherTeam(inPlay), "sendingOff");
    if (engineState == SUB_END) {
        const std::vector<int> on = info.get(key::playersOn), off = info.get(key::playersOff);
        for (std::size_t i = 0; i < on.size(); ++i) matchStats.registerSub(concerned, on[i], off[i], now);
    }
    const Side computer = otherTeam(managedTeam);
    const bool isAsked = engineState == END_GOAL_CELEBRATION || engineState == SENDING_OFF
                         || (engineState == INJURY_WITHDRAWAL && inPlay == computer);
    if (isAsked && !host.switches.batch) team(computer).manageAITactics(engineState);
}

// What was planned before somebody got lost no longer fits.
void cMatch::interruptBench(Side side, std::string_view reason) {
    squad(side).clearPendingChanges();
    if (!squad(side).isAI) tacticsChangeSuggested = reason;
}

void cMatch::rateSides(const cState& state) {
    if (engineState != MATCH_END && engineState != MATCH_END_DEPART && engineState != KEEPER_KICK_PAUSE
        && engineState <= OUT_OF_PLAY) {
        const Side inPlay = state.now.teamInPlay;
        const float length = state.nextStateTime - state.time;
        const bool isAhead =
            ball.getPositionAbs(state.time).x * static_cast<float>(state.teams[inPlay].goalDirection) > 0;
        matchStats.updatePossession(inPlay, isAhead ? 2 * length : length, state.time);
    }
    for (const Side side : bothSides) {
        for (const auto& [number, player] : team(side).players)
            matchStats.updatePerf(side, number, player->form.mark());
    }
}
