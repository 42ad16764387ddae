// What a bench asks for waits for a dead ball. Then one side changes, and after it the other one.
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <vector>

using enum engineStates::Code;

bool cMatch::subAllowed(EngineState state) const {
    constexpr std::array breaks{KICK_OFF_PREPARE, THROW_IN_PREPARE,       GOAL_KICK_PREPARE,
                                CORNER_PREPARE,   PENALTY_PREPARE,        THROW_IN_RETRIEVE,
                                GOAL_KICK_RETURN, FREE_KICK_PLAYER_SELECT};
    if (state == HALF_END_DEPART_END) return halfTimeRun;
    return forceSub || std::ranges::find(breaks, state) != breaks.end();
}

bool cMatch::isSubState(EngineState state) {
    return state >= TACTICS_PREPARE && state <= INST_END;
}

bool cMatch::isTacticsAllowed(EngineState state) {
    constexpr std::array waits{PENALTY,           PENALTIES_END,       PENALTY_RUN_DOWN, PENALTY_RUN_UP,
                               PENALTY_PREPARE,   PENALTY_BALL_RETURN, PENALTIES_DEPART, YELLOW_CARD,
                               RED_CARD,          SENDING_OFF,         CARD_DECISION,    NO_CARD,
                               SECOND_YELLOW_CARD};
    return state >= SHOOTOUT_PREPARE || std::ranges::find(waits, state) != waits.end();
}

cTactics cMatch::getTeamTactics(Side side, bool ignorePending) const {
    const cSquad& squad = *squads[side];
    if (const auto& pending = squad.getPendingChanges(); pending && !ignorePending)
        return {.inst = pending->inst, .lineUp = pending->lineUp, .pending = true};
    return {.inst = squad.currentInst, .lineUp = squad.currentLineUp};
}

cSquad::cChanges cMatch::setTeamTactics(const cTactics& tactics, Side side) {
    cSquad& changing = squad(side == NO_SIDE ? managedTeam : side);
    const cSquad::cChanges result = changing.requestChanges(tactics, liveMatchTime, false);
    if (!changing.testPendingInstructions().concernsPlay()) changing.doPendingInstructions(liveMatchTime);
    return result;
}

void cMatch::triggerInstructionState() {
    std::vector<Side> candidates;
    std::array<cSquad::cPendingRes, 2> changes;
    for (const Side side : bothSides) {
        if (!squad(side).hasPendingInstructions()) continue;
        changes[side] = squad(side).testPendingInstructions();
        if (changes[side].success && changes[side].concernsPlay())
            candidates.push_back(side);
        else
            squad(side).clearPendingChanges();
    }
    if (candidates.empty()) return;
    const int seed = rand.getSeed();
    const Side picked = rand.list(candidates);
    rand.setSeed(seed);
    if (halfStart || engineState == HALF_END_DEPART_END) { // in a break nobody is walked anywhere
        for (const Side side : candidates) team(side).halftimeInstructions(changes[side]);
    } else {
        startChanges(picked, changes[picked]);
    }
}

void cMatch::startChanges(Side side, const cSquad::cPendingRes& changes) {
    constexpr float preparation = 2, pace = 4;
    ball.stop();
    planNext.reset(); // whoever was to play the ball may be gone
    const EngineState interrupted = engineState;
    nextEngineStateInfo = {
        {key::type, "inst"},
        {key::team, side},
        {key::doneTeam, side},
        {key::playersOff, changes.subs.off},
        {key::playersOn, changes.subs.on},
        {key::swapsOff, changes.swaps.off},
        {key::swapsOn, changes.swaps.on},
        {key::instChanges, changes.instChanges},
        {key::preInstEs, interrupted},
        {key::preInstEsi, engineStateInfo},
        {key::lineUp, {changes.lineUp.begin(), changes.lineUp.begin() + cSquad::numStart}}};
    engineStateInfo = nextEngineStateInfo;
    engineState = TACTICS_PREPARE;
    const bool movesPlayers = !changes.subs.off.empty() || !changes.swaps.off.empty();
    nextEngineState = movesPlayers ? SUB_START : INST_START;
    nextStateTime = time + preparation;
    nextTeamInPlay = teamInPlay;
    nextPlayerOnBall = playerOnBall;

    for (const Side each : bothSides) {
        if (interrupted == KICK_OFF_PREPARE) {
            for (const auto& [number, player] : team(each).players) {
                player->removeRun();
                player->standStill();
            }
        } else {
            team(each).formationToBallPos(ball.getPosition(0), teamInPlay, {.speed = pace});
        }
    }
}

bool cMatch::canAimSetPiece() const {
    constexpr std::array waits{FREE_KICK_PREPARE, FREE_KICK_RUN_UP,  CORNER_MOVE_TO_FLAG,
                               CORNER_RUN_DOWN,   CORNER_RUN_UP,     PENALTY_RUN_DOWN,
                               PENALTY_RUN_UP,    SHOOTOUT_RUN_DOWN, SHOOTOUT_RUN_UP};
    const bool isWhistled = periods[currentPeriod][END_MARK] != 0; // nothing is played again before that
    return !isWhistled && teamInPlay == managedTeam && std::ranges::find(waits, engineState) != waits.end();
}

// The bag goes from state to state until the ball is kicked.
void cMatch::aimSetPiece(const v3d& target) {
    nextEngineStateInfo.set(key::aimedAt, target);
    rollback = true;
}
