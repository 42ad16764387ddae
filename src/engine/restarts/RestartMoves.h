// What people do over and over again around a dead ball: turn, walk to a spot, lay the ball down.
#pragma once

#include "engine/timeline/cMatch.h"

#include <algorithm>

namespace restarts {

constexpr float SHORTEST = 0.1f;  // seconds of a state around a dead ball
constexpr float BREAK_STEP = 3;   // seconds that benches and officials take for each step of a stoppage
constexpr float DECELERATION = 9; // m/s^2, of who arrives at his spot
constexpr float BENDS = 0.5f;     // seconds that he then needs to lay the ball down
enum AttackingStyle { BOTH_FLANKS = 2, LEFT_FLANK, RIGHT_FLANK, MIDDLE };

inline void turnTo(cPerson& person, float angle) {
    person.rot =
        cRot::moveTo(person.rot.angle(0), angle, person.rot.angvel(0), 0, 0, cRot::maxSpeed, cRot::maxAcc);
}
// Looks there from where he will stand
inline void turnTowards(cPerson& person, const v3d& point) {
    turnTo(person, cRot::vectorToAngle(person.run.endPosition(), point));
}
inline void turnAlongRun(cPerson& person, float timeLimit) {
    person.rot = cRot::rotFromRun(person.run, person.rot.angle(0), timeLimit);
}

inline void standAt(cPerson& person, const v3d& pos, float seconds) {
    person.setRun(cRun::standStill(pos, seconds));
    person.playerMoved(true);
}

// Replaces whatever he was told for this state: a way to the spot, where he waits. Returns when he is there.
inline float sendTo(cPerson& person, const v3d& spot, float speed, float waits) {
    person.playerMoved(false);
    const float arrival = person.move(spot, 1, speed, 0);
    if (waits > 0) person.run.combine(cRun::standStill(person.run.endPosition(), waits));
    return arrival;
}

// He looks where he runs, whatever he did before
inline float runUpTo(cPerson& kicker, const v3d& ball, float pace) {
    const float time = kicker.move(ball, 1, pace, 0);
    turnTo(kicker, cRot::vectorToAngle(kicker.startPosition, ball));
    return time;
}

// The leg that he stands on takes his run; he runs on when his kick has swung through.
inline void followThrough(cPlayer& kicker) {
    constexpr float watches = 0.3f; // seconds after he has come to rest
    kicker.pause(watches, indyTypes::PASSING);
}

// Whoever holds the ball lays it down, and stands while he does
inline void placeBall(cMatch& match, const v3d& spot) {
    if (cPlayer* holder = match.ball.getPlayer(0)) {
        holder->AddPlayerAnimation(PlayerAnimation::PLACE_BALL, match.time);
        holder->startVelocity = {};
    }
    match.ball.setPlayer(nullptr);
    match.ball.move(v3d::flattenZ(spot));
}

// Whoever was sent for the ball may have been held up, or it has rolled on.
inline bool hasFetchedBall(cMatch& match, cPlayer& player) {
    constexpr float reach = 2;
    return v3d::distXY(player.getPosition(0), match.ball.getPosition(0)) < reach;
}

// He takes the rolling or held ball along
inline void takeBall(cMatch& match, cPlayer& player) {
    const v3d pos = match.ball.getPosition(0);
    const v3d vel = match.ball.getVelocity(0);
    match.ball.setPlayer(&player);
    match.ball.kickP3d(pos, vel, false, false);
}

} // namespace restarts
