// One state of play after the other: what it means by now, what it leads to, and what the next man on the
// ball makes of it.
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

namespace {

constexpr float SHORTEST_STATE = 0.01f;
constexpr float AFTER_MATCH = 5; // seconds of a state in which nothing more happens

bool keepsBall(EngineState state) {
    return state == PLAYER_IN_CONTROL || state == GOAL;
}

} // namespace

void cMatch::prepareNextState() {
    const cState& last = *currentState;
    const float length = nextStateTime - time;
    ball.startPosition = ball.getPosition(length);
    playerCollision.prepareNextState();
    for (const Side side : bothSides) {
        squad(side).update(nextStateTime);
        team(side).prepareNextState(length);
    }

    time = last.nextStateTime;
    currentPeriod = last.currentPeriod;
    std::tie(engineState, engineStateInfo, teamInPlay, playerOnBall) = last.next.all();
    engineStateInfo = engineStateInfo.copy(); // what is added now must not be there when it is played again
    rand.setSeed(last.seed);

    nextEngineState = NO_STATE;
    nextEngineStateInfo = {};
    nextTeamInPlay = NO_SIDE;
    nextPlayerOnBall = 0;
    nextStateTime = 0;
    action = actions::NO_ACTION;
    isPass = false;
    kickReceiverTemp = nullptr;
    teamIntentsCalculated = false;
    attackers = defenders = nullptr;

    const bool sameMan = prevTeamInPlay == last.now.teamInPlay
                         && last.now.playerOnBall == last.next.playerOnBall
                         && keepsBall(last.next.engineState);
    if (!sameMan) prevPlayerOnBall = last.now.playerOnBall;
    prevTeamInPlay = last.now.teamInPlay;
    prevAction = last.action;
    prevIsPass = last.isPass;
    prevStateTime = last.time;
    prevEngineState = last.now.engineState;
    prevEngineStateInfo = last.now.engineStateInfo;
}

void cMatch::runState() {
    if (host.switches.startShootout && !shootoutTriggered) {
        shootoutTriggered = true;
        engineState = SHOOTOUT_PREPARE;
    }
    currentSetPiece = eFormationSetPiece::NONE;
    formationParams.Reset();
    findHolder();
    if (teamInPlay == NO_SIDE) teamInPlay = HOME;
    if (isBallLost()) engineState = FREE_BALL;

    if (prevEngineState == MATCH_END_DEPART) {
        leavePitch();
    } else if (engineState >= SHOOTOUT_PREPARE) {
        processShootout();
    } else {
        playState();
    }
    for (const Side side : bothSides) team(side).updateRotation(nextStateTime - time);
    plan = planNext;
    if (nextEngineState == INTERCEPT || nextEngineState == PLAYER_IN_CONTROL) planAhead();
    for (const Side side : bothSides) team(side).setDribbleCount();
    prevBallPos = ball.getPosition(0);
}

void cMatch::findHolder() {
    cPlayer* now = player({playerOnBall, teamInPlay});
    currentlyPlayerWithBall = now != nullptr;
    if (!now && prevPlayerOnBall != 0) now = player({prevPlayerOnBall, prevTeamInPlay});
    if (now) playerWithBall = now;
}

// Who lies on the ground, or runs elsewhere, can't play it. A keeper dives for it; a dead ball waits for him,
// and a goal is one whatever its scorer does.
bool cMatch::isBallLost() {
    if (engineState == GOAL || engineState == HITTING_POST || engineState == SLIDING_TACKLE || !isPlayState())
        return false;
    const cPlayer* holder = team(teamInPlay).players.find(playerOnBall);
    return holder && !holder->isKeeper() && holder->isIndependent(0);
}

void cMatch::leavePitch() {
    for (const Side side : bothSides) team(side).returnPlayersToTunnel();
    ball.kickP3d(ball.getPosition(0), ball.getVelocity(0), false, false);
    applyResult({.t = AFTER_MATCH,
                 .engineState = MATCH_END_DEPART,
                 .engineStateInfo = engineStateInfo,
                 .teamInPlay = teamInPlay,
                 .playerOnBall = playerOnBall});
}

void cMatch::playState() {
    if (!checkClock()) dispatch();
    nextStateTime = std::max(nextStateTime, time + SHORTEST_STATE);
    if (formationParams.isSet) {
        CalculateAttackers();
        cFormation::CalculateFormations(*attackers, *defenders, formationParams.ballPos);
        GatherMatchData(time); // for whoever decides soon after
        formationParams.team->formationsToBallPos(formationParams);
    }
    referee.takePosture();
    physio.physioRunState();
    for (cLinesman& linesman : linesmen) linesman.raiseFlag();
    if (engineState == KICK_OFF) matchStats.registerTimingEvent(std::floor(time), TimingEvent::KO);
    if (engineState == MATCH_END || engineState == MATCH_END_DEPART)
        matchStats.registerTimingEvent(std::floor(time), TimingEvent::FT);
}

// The whistle at the end of a period, and changes of the sides before it; true when that settled the state
bool cMatch::checkClock() {
    const auto& period = periods[currentPeriod];
    const float clock = period[CLOCK_START] + time - period[SIM_START];
    const float added = 60 * static_cast<float>(referee.getStoppageMinutes(time, std::min(currentPeriod, 3)));
    const bool isOver = clock >= period[CLOCK_END] + added && period[END_MARK] == 0;
    if (isOver && engineState == MATCH_END_DEPART) {
        applyResult(processEndOfHalf());
        return true;
    }
    if (isOver && goodTimeToBlowWhistle())
        triggerPeriodEndState();
    else
        checkForChanges();
    return false;
}

void cMatch::checkForChanges() {
    if (!subAllowed(engineState) || isSubState(prevEngineState) || periods[currentPeriod][END_MARK] != 0)
        return;
    forceSub = false;
    if (squad(HOME).hasPendingInstructions() || squad(AWAY).hasPendingInstructions())
        triggerInstructionState();
}

void cMatch::dispatch() {
    if (endOfHalf()) return applyResult(processEndOfHalf());
    if (ballOutOfPlay()) return applyResult(processOutOfPlay());
    if (engineState == HITTING_POST) return applyResult(processHittingPost());
    if (engineState == FREE_BALL) return applyResult(processFreeBall());
    if (engineState == SLIDING_TACKLE) return applyResult(processSlidingTackle());
    for (const Side side : bothSides) team(side).runState();
}

void cMatch::applyResult(const cPlayResult& result) {
    nextEngineState = result.engineState;
    nextEngineStateInfo = result.engineStateInfo;
    nextStateTime = time + result.t;
    nextTeamInPlay = result.teamInPlay;
    nextPlayerOnBall = result.playerOnBall;
    isPass = result.isPass;
}

// He decides before the ball arrives, so that he can turn and run to meet it.
void cMatch::planAhead() {
    const float length = nextStateTime - time;
    cTeam& side = team(nextTeamInPlay == NO_SIDE ? HOME : nextTeamInPlay);
    if (!side.players.find(nextPlayerOnBall)) {
        nextPlayerOnBall = side.GetNearestPlayerQuick(ball.getPosition(0), -1, true).player->playerNum;
        planNext.reset(); // another man's
    }
    cPlayer& next = side.players.at(nextPlayerOnBall);
    if (!planNext) {
        planNext = next.selectPlan(specialShotTypes::OPEN_PLAY, length);
        preActionInfo = planNext->actionInfo;
        side.UpdatePatience(*planNext, length);
        side.otherTeam->RegenPatience(length);
    }
    next.runPlan(*planNext, preActionInfo, length);
}
