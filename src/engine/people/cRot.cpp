#include "engine/people/cRot.h"

#include "engine/Angles.h"
#include "engine/cGameutil.h"
#include "engine/people/MovePlan.h"
#include "engine/people/cNewRun.h"

#include <algorithm>

namespace {

constexpr float FOLLOW_STEP = 0.4f; // seconds after which he looks again where he runs

float sideOf(float x) {
    return x < 0 ? -1.0f : 1.0f;
}

template <class Run>
cRot following(const Run& run, float ang, float end) {
    cRot rot;
    float target = ang;
    for (float time = 0; time < end;) {
        const v3d vel = run.velocity(time);
        if (std::abs(vel.x) > 1e-5f || std::abs(vel.y) > 1e-5f) target = std::atan2(vel.x, -vel.y);
        rot.combine(cRot::moveToTime(ang, target, rot.angvel(time), FOLLOW_STEP, 0, 60, 120));
        time += FOLLOW_STEP;
        ang = rot.angle(time);
    }
    if (rot.sections.empty()) rot.addSection(ang, 0, 0, 0, 0);
    rot.flag = 1;
    return rot;
}

} // namespace

float cRotSection::angleAt(float time) const {
    const float dt = time - t;
    return cRot::clamp(ang + vel * dt + acc * dt * dt / 2);
}

cRot cRot::slowToStop(float ang, float vel, float acc) {
    acc = std::copysign(acc, -vel);
    cRot rot(ang, vel, acc, std::abs(vel / acc));
    rot.sections.push_back({rot.stop, rot.sections[0].angleAt(rot.stop), 0, 0});
    return rot;
}

cRot cRot::moveTo(float ang, float ang1, float v0, float v1, float dir, float vMax, float acc) {
    float turn = clamp(ang1 - ang);
    v0 = heldBelow(v0, vMax - 1e-4f);
    v1 = heldBelow(v1, vMax - 1e-4f);
    if (dir == 0) {
        turn = fastest(turn, v0, acc);
        dir = sideOf(turn);
    }
    const float top = dir * vMax;
    const float push = dir * acc;
    const float squares = (v0 * v0 + v1 * v1) / 2;
    const float withoutCruising = (top * top - squares) / push;

    cRot rot(ang, v0, push, 0);
    auto turnOn = [&](float after, float vel, float accel) { // the next piece
        const cRotSection& last = rot.sections.back();
        rot.sections.push_back({last.t + after, last.angleAt(last.t + after), vel, accel});
    };
    if (dir * withoutCruising < dir * turn) {
        turnOn((top - v0) / push, top, 0);
        turnOn((turn - withoutCruising) / top, top, -push);
        rot.stop = rot.sections.back().t + (top - v1) / push;
    } else {
        float peak = dir * cGameutil::safeSqrt(squares + push * turn);
        float toPeak = (peak - v0) / push;
        float fromPeak = (peak - v1) / push;
        if (toPeak < -0.01f || fromPeak < -0.01f) { // spins too fast: beyond the angle, and back
            rot.sections[0].acc = -push;
            peak = -dir * cGameutil::safeSqrt(squares - push * turn);
            toPeak = (v0 - peak) / push;
            fromPeak = (v1 - peak) / push;
        }
        toPeak = std::max(toPeak, 0.0f);
        fromPeak = std::max(fromPeak, 0.0f);
        if (toPeak == 0 && fromPeak == 0) return cRot(ang, v0, 0, 0);
        turnOn(toPeak, peak, -rot.sections[0].acc);
        rot.stop = toPeak + fromPeak;
    }
    rot.flag = 1;
    return rot;
}

cRot cRot::moveToTime(float ang, float ang1, float v0, float t, float dir, float acc, float maxAccel) {
    float turn = clamp(ang1 - ang);
    if (dir == 0) {
        turn = fastest(turn, v0, acc);
        dir = sideOf(turn);
    }
    const float missing = turn - v0 * t;
    float accel = dir * acc;
    float change = t; // how long he accelerates, and how fast he spins from then on
    float spin = 0;
    if (dir * v0 * t > dir * turn) {
        change = 2 * turn / v0;
        accel = -v0 / change;
    } else if (dir * turn >= dir * (0.5f * accel * t + v0) * t) {
        accel = 2 * missing / (t * t);
    } else {
        change = t - cGameutil::safeSqrt(t * t - 2 * missing / accel);
        spin = v0 + accel * change;
    }
    accel = heldBelow(accel, maxAccel);

    cRot rot(ang, v0, accel, t);
    if (change < t) rot.sections.push_back({change, rot.sections[0].angleAt(change), spin, 0});
    rot.flag = 1;
    return rot;
}

cRot cRot::rotFromRun(const cRun& run, float ang, float timeLimit) {
    return following(run, ang, std::min(timeLimit, run.stop));
}

cRot cRot::rotFromRun(const cNewRun& run, float ang) {
    return following(run, ang, 10);
}

void cRot::addSection(float ang, float vel, float acc, float t, float newStop) {
    sections.push_back({t, ang, vel, acc});
    if (newStop != 0) stop = newStop;
}

void cRot::combine(const cRot& next) {
    for (cRotSection section : next.sections) {
        section.t += stop;
        sections.push_back(section);
    }
    stop += next.stop;
}

void cRot::append(float destAng, float speed, float acc, int transition, float time, float maxAccel) {
    const float ang = angle(stop);
    const float vel = angvel(stop);
    combine(transition == 1 ? moveTo(ang, destAng, vel, speed, 0, maxSpeed, maxAcc)
                            : moveToTime(ang, destAng, vel, time, 0, acc, maxAccel));
    flag = 1;
}

bool cRot::chopStart(float interval) {
    if (interval >= stop) return false;
    const float ang = angle(interval);
    const float vel = angvel(interval);
    std::size_t over = 0;
    while (over + 1 < sections.size() && interval > sections[over + 1].t) ++over;
    sections.dropFirst(over);
    for (cRotSection& section : sections) section.t -= interval;
    sections[0] = {0, ang, vel, sections[0].acc};
    stop -= interval;
    return true;
}

void cRot::chopEnd(float interval) {
    while (sections.size() > 1 && sections.back().t > interval) sections.pop_back();
    stop = std::min(stop, interval);
}

const cRotSection& cRot::sectionAt(float t) const {
    static constexpr cRotSection AHEAD;
    if (sections.empty()) return AHEAD;
    std::size_t i = 0;
    while (i + 1 < sections.size() && sections[i + 1].t <= t) ++i;
    return sections[i];
}

float cRot::angle(float t) const {
    return sectionAt(held(t)).angleAt(held(t));
}

float cRot::angvel(float t) const {
    return sectionAt(held(t)).angvelAt(held(t));
}

float cRot::clamp(float angle) {
    while (angle > PI) angle -= FULL_TURN;
    while (angle < -PI) angle += FULL_TURN;
    return angle;
}

float cRot::vectorToAngle(const v3d& start, const v3d& end) {
    return std::atan2(end.x - start.x, start.y - end.y);
}

v3d cRot::angleToVector(float angle) {
    return {static_cast<float>(std::sin(static_cast<double>(angle))),
            -static_cast<float>(std::cos(static_cast<double>(angle))), 0};
}

float cRot::pitchAngle(float angle, int goalDirection) {
    return goalDirection == -1 ? clamp(angle + PI) : angle;
}

Arc cRot::getKickArc(float halfArc, int goalDirection) {
    const float middle = pitchAngle(PI / 2, goalDirection);
    return {clamp(middle - halfArc), clamp(middle + halfArc)};
}

bool cRot::insideArc(float ang, float ang0, float ang1) {
    return clamp(ang - ang0) >= 0 && clamp(ang - ang1) <= 0;
}

float cRot::clampToArc(float ang, float ang0, float ang1) {
    if (clamp(ang - ang0) < 0) return ang0;
    return clamp(ang - ang1) > 0 ? ang1 : ang;
}

bool cRot::arcOverlap(float a0, float a1, float b0, float b1) {
    return insideArc(a0, b0, b1) || insideArc(a1, b0, b1) || insideArc(b0, a0, a1) || insideArc(b1, a0, a1);
}

bool cRot::arcIntersection(Arc& a, const Arc& b) {
    if (!arcOverlap(a[0], a[1], b[0], b[1])) return false;
    if (clamp(a[0] - b[0]) < 0) a[0] = b[0];
    if (clamp(a[1] - b[1]) > 0) a[1] = b[1];
    return true;
}

float cRot::fastest(float ang, float v0, float acc) {
    if (ang * v0 >= 0) return ang;
    const float back = sideOf(ang);
    const float reversal = -v0 / acc * back;
    const float lost = reversal * v0 + back * 0.5f * acc * reversal * reversal;
    return ang > lost + PI ? ang - back * FULL_TURN : ang;
}

float cRot::turnTime(float ang, float ang1, float v0, float vMax, float acc, float dir) {
    float turn = clamp(ang1 - ang);
    if (turn == 0) return 0;
    if (dir == 0) {
        turn = fastest(turn, v0, acc);
        dir = sideOf(turn);
    }
    if (turn * dir < 0) turn += dir * FULL_TURN;
    const float top = dir * vMax;
    float push = dir * acc;
    const float toTop = (top - v0) / push;
    if (toTop < 0) push = -push;
    const float change = std::max(toTop, 0.0f);
    const float covered = change * v0 + 0.5f * push * change * change;
    if (dir * covered < dir * turn) return change + (turn - covered) / top;
    return (dir * cGameutil::safeSqrt(v0 * v0 + 2 * push * turn) - v0) / push;
}

float cRot::turnTimeArc(float ang, float ang0, float ang1, float v0, float& targetAngle, float vMax,
                        float acc) {
    ang0 = clamp(ang0);
    ang1 = clamp(ang1);
    if (insideArc(ang, ang0, ang1)) {
        targetAngle = ang;
        return 0;
    }
    const float toStart = turnTime(ang, ang0, v0, vMax, acc, 0);
    const float toEnd = turnTime(ang, ang1, v0, vMax, acc, 0);
    targetAngle = toEnd < toStart ? ang1 : ang0;
    return std::max(std::min(toStart, toEnd), 0.0f);
}

float cRot::turnDist(float ang, float v0, float t, float dir, float vMax, float acc) {
    const float top = dir * vMax;
    const float push = dir * acc;
    float turn = v0 * t + 0.5f * push * t * t;
    if (std::abs(push * t + v0) > vMax) {
        const float toTop = (top - v0) / push;
        turn = top * (t - toTop) + v0 * toTop + 0.5f * push * toTop * toTop;
    }
    if (std::abs(turn) > FULL_TURN) turn = -dir * 1e-5f; // all around
    return clamp(ang + turn);
}

Arc cRot::turnDistArc(float ang, float v0, float t, float vMax, float acc) {
    return {turnDist(ang, v0, t, -1, vMax, acc), turnDist(ang, v0, t, 1, vMax, acc)};
}
