// Kicks from the penalty spot until one side has won. What they need is carried from state to state in one
// bag.
#include "engine/pitch/Lines.h"
#include "engine/restarts/RestartMoves.h"
#include "engine/timeline/AfterPlay.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

namespace {

constexpr int REGULAR_ROUNDS = 5;

struct ShootoutStep {
    cMatch& match;
    Info info;
    cTeam* kicking = nullptr;
    cPlayer* taker = nullptr;
    cPlayer* keeper = nullptr;
    int end = 1;
    v3d spot;
    EngineState next = SHOOTOUT_LOOP;
    float time = 1;
    int playerOnBall = 0;
    bool waitsForAll = false;

    bool begin();
    void find();
    void fetchBall();
    void bringBall();
    void layBall();
    void runUp();
    void kick();
    void outcome();
    void act();
    void finish();

  private:
    void take(const cPlayResult& result);
    void keepBallMoving(bool isGoal);
    bool isSettled();
    void decide();
    void celebrate(Side winners);
};

// The end and who begins; nobody can kick when a side has left the pitch.
bool ShootoutStep::begin() {
    cRand& rand = match.rand;
    end = rand.Float() > 0.5f ? -1 : 1;
    const bool awayFirst = rand.Float() > 0.5f;
    const std::array<Side, 2> order{awayFirst ? AWAY : HOME, awayFirst ? HOME : AWAY};
    info = {{key::type, "shootout"}, {key::goalDir, end}, {key::order, order},
            {key::count, 0},         {key::leg, 0},       {key::goals, {0, 0}}};
    find();
    if (!taker) return false;
    fetchBall();
    info.set(key::maxShots, REGULAR_ROUNDS + rand.Int(2));
    info.set(key::toss, rand.Int(2));
    return true;
}

void ShootoutStep::find() {
    end = info.get(key::goalDir, 1);
    kicking = &match.team(info.at(key::order)[info.get(key::leg)]);
    taker = kicking->players.find(kicking->getShootoutTakerNum(info.get(key::count)));
    keeper = kicking->otherTeam->teamPos.find(1);
    if (!keeper && kicking->otherTeam->teamPos.size()) keeper = kicking->otherTeam->teamPos.begin()->player;
    if (!keeper) taker = nullptr;
    if (!taker) return;
    spot = kicking->getPenaltyBallAndKickerPos(*taker, end).ball;
    info.set(key::takerNum, taker->playerNum);
    info.set(key::penDirection, end);
}

void ShootoutStep::fetchBall() {
    const cDeadballPlayerNum fetch = kicking->deadballPlayerSelect(*taker, spot, spot, "shootout");
    time = fetch.time;
    playerOnBall = fetch.playerNum;
    next = SHOOTOUT_BALL_RETURN;
}

void ShootoutStep::bringBall() {
    const auto returned = kicking->deadballReturn(spot, spot, "shootout");
    if (!returned) return fetchBall();
    time = returned->time;
    playerOnBall = returned->playerNum;
    next = returned->state == 1 ? SHOOTOUT_RUN_DOWN : SHOOTOUT_BALL_RETURN;
}

void ShootoutStep::layBall() {
    constexpr float runLength = 5, shortest = 2, longer = 3;
    restarts::placeBall(match, spot);
    taker->move(match.getKickerPos(spot, end, *taker, runLength), 1, cRun::walkSpeed, 0);
    time = std::max(shortest + longer * match.rand.Float(), taker->run.stop);
    waitsForAll = true;
    next = SHOOTOUT_RUN_UP;
}

void ShootoutStep::runUp() {
    taker->startVelocity = keeper->startVelocity = {};
    const float takersPace = cRun::randSpeed(match.rand, "sprint");
    time = taker->move(spot, 1, takersPace, 0);
    const float keepersPace = cRun::randSpeed(match.rand, "sprint");
    keeper->move(keeper->startPosition, 1, keepersPace, 0);
    next = SHOOTOUT_PENALTY;
}

void ShootoutStep::kick() {
    const bool misses =
        info.get(key::count) > info.get(key::maxShots) && info.get(key::leg) == info.get(key::toss);
    Info shot{{key::specialType, specialShotTypes::PEN},
              {key::goalDirection, end},
              {key::shootout, true},
              {key::forceMiss, misses}};
    shot.take(key::aimedAt, info);
    info.remove(key::aimedAt); // the next one aims for himself
    take(taker->shoot(shot));
    restarts::followThrough(*taker);
    next = SHOOTOUT_IN_PLAY;
}

void ShootoutStep::take(const cPlayResult& result) {
    time = result.t;
    info.set(key::prevState, info.get(key::state));
    info.set(key::state, result.engineState);
    info.remove(key::pVel);
    info.take(key::pPos, result.engineStateInfo);
    info.take(key::pVel, result.engineStateInfo);
    info.take(key::boundaryInfo, result.engineStateInfo);
    info.take(key::shotPos, result.engineStateInfo);
}

void ShootoutStep::keepBallMoving(bool isGoal) {
    cBall& ball = match.ball;
    const v3d from = info.get(key::pPos, ball.getPosition(0)), vel = info.get(key::pVel, ball.getVelocity(0));
    ball.setPlayer(nullptr);
    isGoal ? flyIntoNet(match, from, vel) : ball.kickP3d(from, vel, std::abs(from.y) > POST, true);
}

void ShootoutStep::outcome() {
    constexpr float lookBack = 3, slow = 5;
    const EngineState state = info.get(key::state);
    cPlayer* happy = state == GOAL ? taker : keeper;
    next = SHOOTOUT_LOOP;
    if (state == GOAL || state == OUT_OF_PLAY) {
        keepBallMoving(state == GOAL);
        if (state == GOAL) {
            auto goals = info.get(key::goals);
            ++goals[info.get(key::leg)];
            info.set(key::goals, goals);
        }
        time = keeper->move(keeper->startPosition, 1, cRun::jogSpeed, 0, BRAKING);
        waitsForAll = true;
        decide();
    } else if (state == KEEPER_MAKING_SAVE) {
        const auto save = keeper->processKeeperMakingSave(true, -end);
        taker->removeRun();
        take(save.value_or(cPlayResult{.t = 1, .engineState = OUT_OF_PLAY}));
        next = SHOOTOUT_IN_PLAY;
    } else {
        const v3d velocity = info.get(key::pVel, match.ball.getVelocity(0));
        match.ball.setPlayer(nullptr);
        match.ball.kick(taker->calcFreeBall(velocity, meConst::BALL_GRAVITY), true, true);
        const cPlayResult result =
            keeper->interceptFreeBallNew(match.ball.currentP3d, {.timeStep = meConst::gTimeStep});
        if (cPlayer* winner = match.player({result.playerOnBall, result.teamInPlay})) winner->removeRun();
        take(result);
        if (state == HITTING_POST && !isSettled())
            next = SHOOTOUT_IN_PLAY;
        else
            decide();
    }
    taker->run.slowToStop(slow, slow);
    if (next == SHOOTOUT_IN_PLAY) return; // the ball is on its way, and may still go in
    happy->AddPlayerAnimation({.animationID = PlayerAnimation::FLOURISH,
                               .time = match.time + time,
                               .celebrationType = static_cast<celebTypes>(flourishTypes::FIST_PUMP)});
    if (next != SHOOTOUT_CELEBRATE) time += lookBack;
}

// Only a ball that goes in or out still has something to tell.
bool ShootoutStep::isSettled() {
    const EngineState state = info.get(key::state);
    return state != GOAL && state != OUT_OF_PLAY && state != HITTING_POST;
}

void ShootoutStep::decide() {
    const auto order = info.get(key::order);
    const auto goals = info.get(key::goals);
    const int count = info.get(key::count), leg = info.get(key::leg);
    Side winners = NO_SIDE;
    if (count < REGULAR_ROUNDS) {
        if (goals[0] > goals[1] + REGULAR_ROUNDS - count - leg)
            winners = order[0];
        else if (goals[1] > goals[0] + REGULAR_ROUNDS - 1 - count)
            winners = order[1];
    }
    if (leg == 1) {
        const bool isSuddenDeath = count >= REGULAR_ROUNDS - 1;
        if (isSuddenDeath && goals[0] != goals[1]) winners = order[goals[1] > goals[0]];
        info.set(key::count, count + 1);
    }
    info.set(key::leg, 1 - leg);
    if (winners != NO_SIDE) celebrate(winners);
}

void ShootoutStep::celebrate(Side winners) {
    const cPlayer* celebrator = winners == kicking->homeAway ? taker : keeper;
    keeper->removeRun();
    info.set(key::celebrator, celebrator->playerNum);
    info.set(key::goalDirection, end);
    info.set(key::shootout, true);
    match.team(winners).celebrateGoal(info);
    info.set(key::winners, winners);
    next = SHOOTOUT_CELEBRATE;
    time = 1.5f; // then all walk off
}

void ShootoutStep::act() {
    switch (match.engineState) {
    case SHOOTOUT_BALL_RETURN:
        return bringBall();
    case SHOOTOUT_RUN_DOWN:
        return layBall();
    case SHOOTOUT_RUN_UP:
        return runUp();
    case SHOOTOUT_PENALTY:
        return kick();
    case SHOOTOUT_IN_PLAY:
        return outcome();
    default:
        return fetchBall();
    }
}

void ShootoutStep::finish() {
    float longest = 0;
    if (!keeper->hasRun() && !keeper->isIndependent(0))
        longest = keeper->move(cPlaces::goal[end > 0], 1, cRun::jogSpeed, 0, BRAKING);
    for (const Side side : bothSides)
        longest = std::max(longest,
                           match.team(side).moveMulti(match.team(side).getShootoutPositions(end), BRAKING));
    if (waitsForAll && next != SHOOTOUT_CELEBRATE) time = std::max(time, longest);
}

} // namespace

void cMatch::processShootout() {
    shootoutComing = true;
    action = actions::NO_ACTION;
    ShootoutStep step{*this, engineStateInfo.copy()};
    const cPlayResult over{.t = 0.1f,
                           .engineState = MATCH_END,
                           .engineStateInfo = engineStateInfo,
                           .teamInPlay = teamInPlay,
                           .playerOnBall = playerOnBall};
    if (engineState == SHOOTOUT_CELEBRATE) return applyResult(over);
    if (engineState == SHOOTOUT_PREPARE) {
        if (!step.begin()) return applyResult(over);
    } else {
        step.find();
        if (!step.taker) return applyResult(over);
        step.act();
    }
    step.finish();
    penaltyGoalDirection = step.end;
    shootoutGoals = step.info.get(key::goals);
    applyResult({.t = step.time,
                 .engineState = step.next,
                 .engineStateInfo = step.info,
                 .teamInPlay = step.kicking->homeAway,
                 .playerOnBall = step.playerOnBall ? step.playerOnBall : step.taker->playerNum});
}
