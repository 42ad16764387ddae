#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float GRAVITY = meConst::BALL_GRAVITY;
constexpr float FULL_POWER_DISTANCE = 60; // metres to which the top of a speed range belongs
constexpr float STRONGEST_CURL = 120;     // m/s^2

// The ball starts a bit to the side, and a steady force brings it back onto its line when it arrives.
struct Curl {
    v3d start;
    v3d force;

    Curl(const v3d& curl, const v3d& kickVelocity, float flightTime) {
        start = v3d::rotateXY({-curl.x, 0, curl.z}, -std::atan2(kickVelocity.x, kickVelocity.y));
        force = start * (-2 / flightTime);
        const float strength = force.length();
        if (strength <= STRONGEST_CURL) return;
        start *= STRONGEST_CURL / strength;
        force *= STRONGEST_CURL / strength;
    }
    void applyTo(p3d& flight) const {
        flight.kickVelocity += start;
        flight.addForce(force);
    }
};

bool isCurled(const std::optional<v3d>& curl) {
    return curl && curl->lengthSquared() > 0;
}

} // namespace

// A keeper who kicks lets go of the ball first.
p3d cPlayer::calcKick(const Kick& kick) {
    if (cPlayer* holder = kick.interval == 0 ? match.ball.getPlayer(0) : nullptr) {
        const v3d hands = holder->getBallPos(0);
        match.ball.setPlayer(nullptr);
        match.ball.move(hands);
    }
    const v3d start = kick.startPos ? *kick.startPos : match.ball.getPosition(kick.interval);
    v3d& target = kick.target;
    if (std::abs(target.x - start.x) < 0.001f && std::abs(target.y - start.y) < 0.001f)
        target += {0.01f, 0.01f, 0};

    const float dist = v3d::distXY(start, target);
    const float speed =
        kick.speedRange.min + dist / FULL_POWER_DISTANCE * (kick.speedRange.max - kick.speedRange.min);
    v3d velocity = v3d::normScale(v3d::flattenZ(target - start), speed);
    if (kick.launchAngle > 0) velocity = v3d::rotateZ(velocity, kick.launchAngle);

    p3d flight(match, start, velocity);
    if (kick.friction > 0) flight.friction = kick.friction;
    if (kick.airFriction > 0) flight.airFriction = kick.airFriction;
    const float drag = flight.airFriction / flight.mass;
    const float speedLeft = 1 - dist * drag / velocity.getLengthXY();
    if (speedLeft > 0) { // else it stops short of the target
        const float time = -std::log(speedLeft) / drag;
        if (target.z != 0 || !kick.stayFlat) {
            const float rise = (target.z - start.z + 0.5f * GRAVITY * time * time) / time;
            // A target at his feet or at the end of his power would ask for a kick to the clouds.
            flight.kickVelocity.z = std::min(rise, speed);
        }
        if (isCurled(kick.curl))
            Curl(*kick.curl, flight.kickVelocity, (1 - speedLeft) / drag).applyTo(flight);
    }
    flight.preCalcSections(false, false);
    return flight;
}

p3d cPlayer::calcKickFromAngle(float angle, const v3d& start, const v3d& end, std::optional<v3d> curl,
                               float interval) {
    constexpr float DRAG = meConst::BALL_AIR_FRICTION / meConst::BALL_MASS;
    const float dist = v3d::distXY(start, end);
    const float speed = std::sqrt(dist * GRAVITY / 2 / (std::sin(angle) * std::cos(angle)));
    const float rise = speed * std::sin(angle);
    const float time = 2 * rise / GRAVITY;
    v3d velocity = v3d::normScale(v3d::flattenZ(end - start), dist * DRAG / (1 - std::exp(-DRAG * time)));
    velocity.z = rise;
    return calcFreeBall(velocity, GRAVITY, curl, interval, start);
}

p3d cPlayer::calcFreeBall(const v3d& velocity, float gravity, std::optional<v3d> curl, float interval,
                          std::optional<v3d> startPos) {
    const v3d start = startPos ? *startPos : match.ball.getPosition(interval);
    p3d flight(match, start, velocity, {0, 0, -gravity});
    if (isCurled(curl)) {
        const float fall = std::sqrt(velocity.z * velocity.z + 2 * gravity * std::max(start.z, 0.0f));
        Curl(*curl, velocity, (velocity.z + fall) / gravity).applyTo(flight);
    }
    flight.preCalcSections(false, false);
    match.ball.setPlayer(nullptr);
    return flight;
}

// The foot on the far side of the target, as he comes to the ball
Foot cPlayer::chooseFoot(const v3d& ballPos, const v3d& kickTarget, float interval) {
    const v3d approach = interval > 0 ? ballPos - getPosition(interval) : -getVelocity(0);
    return v3d::dot({approach.y, -approach.x, 0}, kickTarget - ballPos) > 0 ? Foot::LEFT : Foot::RIGHT;
}

cFootTurnRes cPlayer::chooseFootAndTurn(const v3d& startPos, const v3d& passDest, const Arc& kickArc,
                                        float interval, PlayerAnimation anim) {
    cFootTurnRes footTurn;
    footTurn.foot = chooseFoot(startPos, passDest, interval);
    footTurn.turn = turnToFaceTarget(startPos, passDest, kickArc, interval, footTurn, anim);
    return footTurn;
}
