#include "engine/restarts/RestartMoves.h"

using namespace restarts;
using enum engineStates::Code;

namespace {

EngineState afterCorner(EngineState state) {
    switch (state) {
    case CORNER_MOVE_TO_FLAG:
        return CORNER_RUN_DOWN;
    case CORNER_RUN_DOWN:
        return CORNER_RUN_UP;
    case CORNER_RUN_UP:
        return CORNER;
    default:
        return CORNER_MOVE_TO_FLAG;
    }
}

cPlayResult crossIn(cTeam& side, cMatch& match, cPlayer& taker, const v3d* aimedAt) {
    constexpr float fromGoalLine = 5, straightAngle = 0.5235988f;
    const auto direction = static_cast<float>(side.goalDirection);
    const Info cross = taker.crossBall(fromGoalLine, 0);
    const v3d target = aimedAt ? *aimedAt : cross ? cross.at(key::passPos) : v3d{42 * direction, 0, 0};
    const float error = match.host.switches.noCornerError ? 0 : 12 - 5 * taker.attributes.corners;
    return taker.longKick({.target = target,
                           .angle = cross ? cross.get(key::angle, straightAngle) : straightAngle,
                           .radius = error,
                           .ignorePlayers = {&taker},
                           .curl = taker.getCrossCurl(target, 0),
                           .delivery = taker.attributes.corners});
}

} // namespace

void cTeam::processCornerKick() {
    constexpr float sprint = 9, standing = 0.1f;
    if (match.teamInPlay != homeAway) return;
    const Info info = match.engineStateInfo;
    const v3d exit = info.get(key::pPos);
    cPlayer* found = players.find(getCornerTaker(exit));
    cPlayer& taker = found ? *found : *players.begin()->player;
    if (match.engineState == CORNER_MOVE_TO_FLAG && !hasFetchedBall(match, taker))
        match.engineState = CORNER_PREPARE;
    const float duration = prepareCorner(exit, info.get(key::boundaryInfo), taker);
    if (match.engineState != CORNER) {
        return setMatchState({.t = duration,
                              .engineState = afterCorner(match.engineState),
                              .engineStateInfo = info,
                              .teamInPlay = homeAway,
                              .playerOnBall = taker.playerNum});
    }
    const cPlayResult result = crossIn(*this, match, taker, info.find(key::aimedAt));
    followThrough(taker);
    taker.appendRun(cPlaces::goal[attackedEnd()], 1, sprint, 0);
    match.afterGoalmouthDeadball = goalDirection;
    cPlayer* keeper = otherTeam->teamPos.find(1);
    if (keeper && !keeper->hasRun()) standAt(*keeper, keeper->startPosition, standing);
    setMatchState(result);
}
