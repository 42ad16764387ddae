#include "engine/restarts/RestartMoves.h"

#include <algorithm>

using namespace restarts;
using enum engineStates::Code;

namespace {

struct ThrowIn {
    cTeam& side;
    cMatch& match;
    Info info;
    v3d ballPos; // just outside of the touchline

    void request(float time, const v3d& ball) const {
        match.formationParams.Set(side, time, ball, side.homeAway);
    }
    void next(EngineState state, float time, int playerOnBall) const {
        side.setMatchState({.t = time,
                            .engineState = state,
                            .engineStateInfo = info,
                            .teamInPlay = side.homeAway,
                            .playerOnBall = playerOnBall});
    }
    void retrieve();
    void bringBack();
    void lookForThrow();
    void wait(cPlayer& thrower, const v3d& target, float time);
    void release(cPlayer& thrower, cPlayer& receiver, v3d target);
};

void ThrowIn::retrieve() {
    const std::array ignored{side.getKeeperNum()};
    cPlayer* taker = side.players.find(side.getClosePlayer(ballPos, 0, ignored));
    if (!taker) taker = side.players.begin()->player;
    info.set(key::takerNum, taker->playerNum);
    const cDeadballPlayerNum fetch = side.deadballPlayerSelect(*taker, ballPos, ballPos, "throwin");
    request(fetch.time, ballPos);
    next(THROW_IN_PREPARE, fetch.time, fetch.playerNum);
}

void ThrowIn::bringBack() {
    constexpr float again = 0.1f;
    const auto returned = side.deadballReturn(ballPos, ballPos, "throwin");
    if (!returned) return next(THROW_IN_RETRIEVE, again, side.getKeeperNum());
    request(returned->time, ballPos);
    next(returned->state == 1 ? THROW_IN : THROW_IN_PREPARE, returned->time, returned->playerNum);
}

void ThrowIn::wait(cPlayer& thrower, const v3d& target, float time) {
    standAt(thrower, thrower.startPosition, time);
    turnTowards(thrower, target);
    info.set(key::waitTime, info.get(key::waitTime) + time);
    request(time, ballPos);
    next(THROW_IN, time, thrower.playerNum);
}

void ThrowIn::release(cPlayer& thrower, cPlayer& receiver, v3d target) {
    constexpr float pi = 3.1415927f, stands = 0.5f, errorShare = 0.1f;
    const v3d ballNow = match.ball.getPosition(0);
    const float draw = match.rand.Float();
    const cPlayResult result = thrower.longKick({.target = target,
                                                 .angle = pi / 4 - 0.1f * pi * draw,
                                                 .radius = errorShare * v3d::dist(ballPos, target),
                                                 .ignorePlayers = {&thrower},
                                                 .clampWidth = true,
                                                 .throwin = true});
    side.setMatchState(result);

    thrower.startVelocity = {};
    thrower.setIndependent(indyTypes::THROWIN, 0, 0);
    thrower.playerMoved(false);
    standAt(thrower, thrower.startPosition, stands);
    turnTowards(thrower, target);
    const v3d meeting = receiver.getPosition(result.t);
    request(result.t, meeting);
    thrower.AddPlayerAnimation({.animationID = PlayerAnimation::THROW_IN,
                                .time = match.time,
                                .targetPos = meeting,
                                .contactPos = ballNow});
}

// He waits for somebody to offer himself, but not for ever.
void ThrowIn::lookForThrow() {
    constexpr float patience = 7, look = 0.5f, tooNear = 3;
    cPlayer& thrower = side.players.at(match.playerOnBall);
    const auto best = thrower.getBestThrowScore();
    const std::array ignored{side.getKeeperNum(), thrower.playerNum};
    cPlayer* receiver =
        &side.players.at(side.getClosestPlayers(thrower.startPosition, ignored, {}, nullptr, 1000)[0]);
    const float waited = info.get(key::waitTime);
    if (waited == 0 || !best) {
        v3d infield = thrower.startPosition;
        infield.y -= infield.y < 0 ? -1.0f : 1.0f;
        if (waited < patience) return wait(thrower, infield, look);
        for (const auto& [num, player] : side.players) {
            if (v3d::dist(player->getPosition(look), thrower.startPosition) > tooNear) receiver = player;
        }
        return release(thrower, *receiver, receiver->getPosition(look));
    }
    const v3d at = best->player->getPosition(0);
    float delay = cSoccerEngine::isOnPitch(at, 0) ? 0 : look;
    if (side.getUrgency() < match.rand.Float()) {
        const float longer = match.rand.Float();
        delay = look + look * longer;
    }
    if (delay > 0 && waited < patience) return wait(thrower, best->pos, delay);
    release(thrower, *best->player, best->pos);
}

} // namespace

void cTeam::processThrowIn() {
    constexpr float outside = 0.15f;
    match.currentSetPiece = eFormationSetPiece::THROW_IN;
    if (match.teamInPlay != homeAway) return;
    v3d ballPos = v3d::flattenZ(match.engineStateInfo.get(key::pPos));
    ballPos.y += ballPos.y < 0 ? -outside : outside;
    ThrowIn throwIn{*this, match, match.engineStateInfo, ballPos};
    switch (match.engineState) {
    case THROW_IN_RETRIEVE:
        return throwIn.retrieve();
    case THROW_IN_PREPARE:
        return throwIn.bringBack();
    default:
        return throwIn.lookForThrow();
    }
}
