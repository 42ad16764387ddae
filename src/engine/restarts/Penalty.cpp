#include "engine/restarts/RestartMoves.h"

#include <algorithm>

using namespace restarts;
using enum engineStates::Code;

namespace {

struct Penalty {
    cTeam& side;
    cMatch& match;
    cPlayer& taker;
    Info info;
    v3d spot;
    cPlayResult result{};

    void next(EngineState state, float after, int playerOnBall) {
        result = {.t = after,
                  .engineState = state,
                  .engineStateInfo = info,
                  .teamInPlay = side.homeAway,
                  .playerOnBall = playerOnBall};
    }
    void addDirection() {
        if (!info.has(key::penDirection)) info.set(key::penDirection, side.goalDirection);
    }
    int infosTaker() const {
        const int num = info.get(key::takerNum);
        return side.players.find(num) ? num : 0;
    }
    void prepare();
    void bringBack();
    void layBall();
    void runUp();
    void shoot();
};

void Penalty::prepare() {
    const cDeadballPlayerNum fetch = side.deadballPlayerSelect(taker, spot, spot, "");
    info = {{key::type, "pen"},
            {key::goalDir, side.goalDirection},
            {key::kickPos, spot},
            {key::takerNum, taker.playerNum}};
    next(PENALTY_BALL_RETURN, fetch.time, fetch.playerNum);
}

void Penalty::bringBack() {
    constexpr float again = 0.1f;
    const auto returned = side.deadballReturn(spot, spot, "");
    if (!returned) return next(PENALTY_PREPARE, again, side.getKeeperNum());
    addDirection();
    next(returned->state == 1 ? PENALTY_RUN_DOWN : PENALTY_BALL_RETURN, returned->time, returned->playerNum);
}

void Penalty::layBall() {
    constexpr float runUpLength = 5, shortest = 2, longer = 3;
    placeBall(match, spot);
    const v3d start = match.getKickerPos(spot, side.goalDirection, taker, runUpLength);
    taker.move(start, 1, cRun::walkSpeed, 0);
    const float draw = match.rand.Float();
    const float wait = shortest + longer * draw * std::min(1.0f, side.getUrgency());
    turnTowards(taker, spot);
    addDirection();
    next(PENALTY_RUN_UP, wait, infosTaker());
}

void Penalty::runUp() {
    cRand& rand = match.rand;
    taker.startVelocity = {};
    const float takersPace = cRun::randSpeed(rand, "sprint");
    const float time = runUpTo(taker, info.get(key::kickPos, spot), takersPace);
    if (cPlayer* keeper = side.otherTeam->teamPos.find(1)) {
        keeper->startVelocity = {};
        const float keepersPace = cRun::randSpeed(rand, "sprint");
        keeper->move(keeper->startPosition, 1, keepersPace, 0);
    }
    side.formationToBallPos(spot, side.homeAway);
    side.otherTeam->formationToBallPos(spot, side.homeAway);
    next(PENALTY, time, infosTaker());
}

void Penalty::shoot() {
    Info shot{{key::specialType, specialShotTypes::PEN}};
    shot.take(key::aimedAt, info);
    result = taker.shoot(shot);
    followThrough(taker);
    cTeam& inPlay = match.team(result.teamInPlay == NO_SIDE ? side.homeAway : result.teamInPlay);
    const v3d ball = match.ball.getPosition(result.t);
    cFormation::cFormationOptions options;
    if (const cPlayer* onBall = inPlay.players.find(result.playerOnBall))
        options.playersToIgnore.push_back(onBall->teamPos);
    inPlay.formationToBallPos(ball, side.homeAway, options);
    inPlay.otherTeam->formationToBallPos(ball, side.homeAway);
}

} // namespace

void cTeam::processPenalty() {
    if (match.teamInPlay != homeAway) return;
    const Info info = match.engineStateInfo;
    cPlayer* found = players.find(info.get(key::takerNum));
    if (!found) found = players.find(getAvailablePenaltyTaker());
    cPlayer& taker = found ? *found : *players.begin()->player;
    Penalty penalty{*this, match, taker, info, getPenaltyBallAndKickerPos(taker, 0).ball};
    switch (match.engineState) {
    case PENALTY_PREPARE:
        penalty.prepare();
        break;
    case PENALTY_BALL_RETURN:
        penalty.bringBack();
        break;
    case PENALTY_RUN_DOWN:
        penalty.layBall();
        break;
    case PENALTY_RUN_UP:
        penalty.runUp();
        break;
    default:
        penalty.shoot();
        return setMatchState(penalty.result);
    }
    const float time = formationToPenalty(taker, penalty.result.playerOnBall);
    if (penalty.result.t > time) match.adjustRunSpeeds(penalty.result.t);
    setMatchState(penalty.result);
}
