#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/people/ReachModel.h"

#include <cmath>

namespace {

constexpr float BUSY_TOO_LONG = -1000;
constexpr float SLOW_ENOUGH = 6; // m/s of a ball that a receiver likes to take

} // namespace

float cPlayer::getInterceptPointTime(const v3d& point, float interval) {
    float accel = maxAccel();
    const float top = maxSpeed(true);
    const v3d way = point - getPosition(interval);
    const float dist = way.length();
    if (dist == 0) return 0;

    const float speed = v3d::dot(getVelocity(interval), way) / dist;
    float change = (top - speed) / accel;
    if (change < 0) {
        change = -change;
        accel = -accel;
    }
    const float covered = speed * change + 0.5f * accel * change * change;
    if (dist > covered) return change + (dist - covered) / top;
    return (std::sqrt(speed * speed + 2 * accel * dist) - speed) / accel;
}

float cPlayer::interceptPointList(std::span<const int> idxList, std::span<const v3d> posList, int last,
                                  float timeStep, float tolerance, float flatTolerance, float speed,
                                  float interval, float extraTime) {
    const float accel = maxAccel();
    const float top = speed == 0 ? maxSpeed(true) : speed;
    v3d start = getPosition(interval);
    v3d vel = run.velocity(interval);
    int first = 0;
    if (isIndependent(0)) { // he comes when he is done
        if (run.stop >= static_cast<float>(last) * timeStep) return BUSY_TOO_LONG;
        start = run.position(run.stop);
        vel = run.velocity(run.stop);
        first = static_cast<int>(run.stop / timeStep);
    }
    float missed = 0;
    for (int i = first; i <= last; ++i) {
        const int sample = idxList[i];
        const float time = static_cast<float>(sample) * timeStep + extraTime;
        const v3d way = v3d::flattenZ(posList[sample] - start);
        const float squared = way.lengthSquared();
        if (squared == 0) return static_cast<float>(i);
        missed = squared;
        if (squared > top * top * time * time) continue;
        const float dist = std::sqrt(squared);
        const ReachModel reach(way, dist, vel, top, accel);
        const bool inReach =
            dist < reach.farthest(time) + static_cast<float>(sample) * tolerance + flatTolerance;
        if (inReach && (reach.speed <= 0 || dist > reach.nearest(time))) return static_cast<float>(i);
    }
    return -std::sqrt(missed);
}

std::optional<cPlayResult> cPlayer::sliderInterceptPointList(std::span<const int> idxList,
                                                             std::span<const v3d> posList, int first,
                                                             float timeStep, float tolerance,
                                                             float /*speed*/) {
    for (int i = 1; i <= first; ++i) {
        const float time = static_cast<float>(idxList[i]) * timeStep;
        if (v3d::dist(run.position(time), posList[idxList[i]]) >= tolerance) continue;
        return cPlayResult{time,          engineStates::SLIDING_TACKLE, {},
                           team.homeAway, actions::INTERCEPT_DRIBBLE,   playerNum};
    }
    return std::nullopt;
}

// How far the point lies from the middle of what he can cover, a second
float cPlayer::interceptPointDive(const v3d& ballPos, float t, float tolerance) {
    constexpr float OUT_OF_REACH = -1;
    const v3d way = v3d::flattenZ(ballPos - run.position(0));
    const float dist = way.length();
    if (dist == 0) return 0;
    const ReachModel reach(way, dist, run.velocity(0), maxSpeed(true), maxAccel());
    const float farthest = reach.farthest(t);
    const float nearest = reach.nearest(t);
    if (dist >= farthest + tolerance || dist <= nearest - tolerance) return OUT_OF_REACH;
    return (dist - (farthest + nearest) / 2) / t;
}

// A pass that rolls slows down by half of its speed a second. He runs on meanwhile, so the answer is found in
// rounds.
float cPlayer::receiveBallTime(const v3d& ballPos, float minSpeed, float maxSpeed, float interval) {
    const v3d start = run.position(interval);
    const v3d vel = run.velocity(interval);
    float time = 0;
    for (int round = 0; round < 3; ++round) {
        const v3d at = interval > 0 ? start + vel * time : run.position(time);
        const float dist = v3d::distXY(ballPos, at);
        const float speed = minSpeed + (maxSpeed - minSpeed) * dist / 60;
        time = -2 * std::log(std::max(1 - dist / (2 * speed), 0.1f));
    }
    return time;
}

v3d cPlayer::receiveBallPos(const v3d& ballPos, float minSpeed, float maxSpeed, float interval) {
    float time = receiveBallTime(ballPos, minSpeed, maxSpeed, interval);
    if (run.stop > 0) time = std::min(time, run.stop);
    return interval > 0 ? run.position(interval) + run.velocity(interval) * time : run.position(time);
}

v3d cPlayer::getBestInterceptPoint(std::span<const v3d> ballPoints, int firstIdx, int lastIdx, float timeStep,
                                   float& bestTime) {
    int best = firstIdx;
    const int latest = std::max(firstIdx, lastIdx - 3);
    while (best < latest && v3d::dist(ballPoints[best], ballPoints[best + 1]) > SLOW_ENOUGH * timeStep)
        ++best;
    bestTime = static_cast<float>(best) * timeStep;
    return ballPoints[best];
}

float cPlayer::getOffsideError() const {
    return std::max(0.0f, cTeam::offsideError - 3.5f * attributes.passing);
}

cInterceptPointGenSingleResult cPlayer::interceptPointGenSingle(const p3d& projectile, float timeStep,
                                                                float tolerance, bool pruneUp, float interval,
                                                                float extraTime) {
    constexpr int LAST = cBall::POS_LIST_SIZE - 2;
    cBall& ball = match.ball;
    FlightSampler sampler(projectile, timeStep);
    ball.posList[0] = projectile.kickPosition;
    const v3d start = getPosition(interval);
    const v3d vel = getVelocity(interval);
    cInterceptPointGenSingleResult result;
    bool cameIn = cSoccerEngine::isOnPitch(ball.posList[0], 0);
    for (int i = 1; i <= LAST; ++i) {
        const v3d& point = ball.posList[i] = sampler.next();
        ball.posListLength = i + 1;
        const bool inside = cSoccerEngine::isOnPitch(point, 0);
        if (cameIn && !inside) break;
        cameIn = cameIn || inside;
        pruneUp = pruneUp && point.z > ball.posList[i - 1].z;
        if (pruneUp || point.z >= height() + OVERHEAD) continue;
        result.idxList.push_back(i);
        const float sample = static_cast<float>(i);
        result.hit = interceptPoint(point, sample * timeStep + extraTime, sample * tolerance, start, vel);
        if (result.hit) break;
    }
    return result;
}
