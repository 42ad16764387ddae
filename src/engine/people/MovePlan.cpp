#include "engine/people/MovePlan.h"

#include "engine/cGameutil.h"

#include <algorithm>

namespace {

constexpr float SIDE_BRAKE = 3;     // m/s^2
constexpr float HARDEST_START = 60; // m/s^2

// A stretch of changing speed, and how long the whole way takes with it
struct Along {
    float acc;
    float phase;
    float total;
};

Along alongTheLine(float dist, float current, float speed, float acc) {
    float change = (speed - current) / acc;
    if (change < 0) { // faster than wanted: he slows down
        acc = -acc;
        change = -change;
    }
    float covered = current * change + 0.5f * acc * change * change;
    if (speed == 0) return {acc, change, change};
    if (covered < dist) return {acc, change, change + (dist - covered) / speed};
    float arrival = (cGameutil::safeSqrt(current * current + 2 * acc * dist) - current) / acc;
    return {acc, arrival, arrival};
}

} // namespace

SideBrake::SideBrake(const v3d& lateral, float total) {
    float effort = lateral.length() / SIDE_BRAKE / total;
    if (effort > 0.01f && effort < 0.375f) {
        acc = v3d::normScale(lateral, -SIDE_BRAKE);
        time = total * (1 - std::sqrt(1 - 2 * effort));
    } else {
        acc = lateral * (-2.6666667f / total);
        time = total / 2;
    }
}

void MovePlan::combine(float alongTime, const v3d& alongAcc, float sideTime, const v3d& sideAcc) {
    first = std::min(alongTime, sideTime);
    second = std::max(alongTime, sideTime) - first;
    firstAcc = alongAcc + sideAcc;
    secondAcc = alongTime < sideTime ? sideAcc : alongAcc;
}

MovePlan MovePlan::soonest(const v3d& way, v3d& vel, float speed, float acc) {
    if (vel.lengthSquared() < MovePlan::NOTHING) vel = v3d::normalize(way);
    const float dist = way.length();
    const v3d line = v3d::normalize(dist > MovePlan::NOTHING ? way : vel);
    const float current = v3d::dot(vel, line);
    const Along along = alongTheLine(dist, current, speed, acc);

    MovePlan plan;
    plan.total = std::max(along.total, MovePlan::SHORTEST);
    SideBrake side(vel - line * current, plan.total);
    plan.combine(along.phase, line * along.acc, side.time, side.acc);
    return plan;
}

MovePlan MovePlan::at(float t, const v3d& way, const v3d& vel, float acc) {
    const float dist = way.length();
    const v3d line = v3d::normalize(dist > 0 ? way : vel);
    const float current = v3d::dot(vel, line);
    const float missing = dist - current * t;

    float phase = t;
    if (dist >= (0.5f * acc * t + current) * t || missing < 0)
        acc = 2 * missing / (t * t);
    else
        phase = t - cGameutil::safeSqrt(t * t - 2 * missing / acc);

    MovePlan plan;
    plan.total = t;
    plan.combine(phase, line * std::min(acc, HARDEST_START), 0.4f * t,
                 (vel - line * current) * (-3.125f / t));
    return plan;
}
