#include "engine/people/cNewRun.h"

#include "engine/cGameutil.h"
#include "engine/people/MovePlan.h"
#include "engine/pitch/cPitch.h"

#include <algorithm>
#include <array>

namespace {

struct cAccelTime { // a phase of a plan
    float interval;
    float accel; // along the line
};
using Phases = std::array<cAccelTime, 3>;

float notQuiteZero(float interval) { // what rounding made negative
    return interval < 0 && interval >= -0.01f ? 0 : interval;
}

// Up to the top speed, cruising, down to the end speed; or less where the way is too short for that
Phases phasesTo(float dist, float speed, float endSpeed, float maxSpeed, float acc) {
    const float up = (maxSpeed - speed) / acc;
    const float down = (maxSpeed - endSpeed) / acc;
    const float covered = (speed + maxSpeed) / 2 * up + (endSpeed + maxSpeed) / 2 * down;
    if (dist > covered) return {{{up, acc}, {(dist - covered) / maxSpeed, 0}, {down, -acc}}};

    const float squares = (speed * speed + endSpeed * endSpeed) / 2;
    const float peak = cGameutil::safeSqrt(squares + acc * dist);
    const float toPeak = notQuiteZero((peak - speed) / acc);
    const float fromPeak = notQuiteZero((peak - endSpeed) / acc);
    if (toPeak >= 0 && fromPeak >= 0) return {{{toPeak, acc}, {fromPeak, -acc}, {0, 0}}};

    // Too fast to stop in time: beyond the point, and back
    const float back = -cGameutil::safeSqrt(squares - acc * dist);
    return {{{(speed - back) / acc, -acc}, {(endSpeed - back) / acc, acc}, {0, 0}}};
}

} // namespace

const cRunSection& cNewRun::sectionAt(float engineTime) const {
    auto later = std::upper_bound(sections.begin() + forgotten + 1, sections.end(), engineTime,
                                  [](float time, const cRunSection& section) { return time < section.t; });
    return *(later - 1);
}

v3d cNewRun::position(float t) const {
    const float time = clock->simTime + t;
    return sectionAt(time).positionAt(time);
}

v3d cNewRun::velocity(float t) const {
    const float time = clock->simTime + t;
    return sectionAt(time).velocityAt(time);
}

void cNewRun::addSection(float length, const v3d& pos, const v3d& vel, const v3d& acc) {
    sections.push_back({stop, v3d::flattenZ(pos), v3d::flattenZ(vel), v3d::flattenZ(acc)});
    stop += length;
}

// Who can't stop in time goes along the boards until his way leads back.
void cNewRun::addInsideWalls(float length, const v3d& pos, const v3d& vel, const v3d& acc) {
    constexpr float STEP = 0.1f, NEAR = 20; // seconds, metres
    const cRunSection way{0, v3d::flattenZ(pos), v3d::flattenZ(vel), v3d::flattenZ(acc)};
    const auto reaches = [&](float time) { return clampInsideWalls(way.positionAt(time), 0); };
    bool staysInside = true;
    const float farthest = (vel.length() + acc.length() * length / 2) * length;
    if (farthest > NEAR || clampInsideWalls(way.pos, farthest) != way.pos) {
        for (float time = 0; staysInside && time < length + STEP; time += STEP) {
            staysInside = reaches(std::min(time, length)) == way.positionAt(std::min(time, length));
        }
    }
    if (staysInside) return addSection(length, pos, vel, acc);
    for (float time = 0; time < length; time += STEP) {
        const float step = std::min(STEP, length - time);
        const v3d from = reaches(time);
        addSection(step, from, (reaches(time + step) - from) * (1 / step));
    }
}

void cNewRun::add(const MovePlan& plan, const v3d& from, const v3d& vel) {
    const cRunSection first{0, from, vel, plan.firstAcc};
    const cRunSection second{0, first.positionAt(plan.first), first.velocityAt(plan.first), plan.secondAcc};
    const v3d cruises = second.positionAt(plan.second), speed = second.velocityAt(plan.second);
    const v3d end = cruises + speed * plan.coasting();
    const bool usesTunnel = clampInsideWalls(from, 0) != from || clampInsideWalls(end, 0) != end;
    const auto addPiece = usesTunnel ? &cNewRun::addSection : &cNewRun::addInsideWalls;
    (this->*addPiece)(plan.first, first.pos, first.vel, first.acc);
    (this->*addPiece)(plan.second, second.pos, second.vel, second.acc);
    (this->*addPiece)(plan.coasting(), cruises, speed, {});
}

float cNewRun::moveTo(const v3d& to, float topSpeed, float acc) {
    const v3d from = position(0);
    v3d vel = velocity(0);
    const MovePlan plan = MovePlan::soonest(v3d::flattenZ(to) - from, vel, topSpeed, acc);
    add(plan, from, vel);
    return plan.total;
}

float cNewRun::moveToTime(const v3d& to, float t, float acc) {
    const v3d from = position(0);
    const v3d vel = velocity(0);
    add(MovePlan::at(t, v3d::flattenZ(to) - from, vel, acc), from, vel);
    return t;
}

float cNewRun::moveToX(const v3d& to, float endSpeed, float maxSpeed, float acc) {
    v3d pos = position(0);
    v3d vel = velocity(0);
    const v3d way = v3d::flattenZ(to) - pos;
    if (vel.lengthSquared() < MovePlan::NOTHING) vel = v3d::normalize(way);
    const float dist = way.length();
    const v3d line = v3d::normalize(dist > MovePlan::NOTHING ? way : vel);
    const float speed = v3d::dot(vel, line);
    const float limit = maxSpeed - 1e-4f;
    const Phases phases = phasesTo(dist, heldBelow(speed, limit), heldBelow(endSpeed, limit), maxSpeed, acc);
    const float total = phases[0].interval + phases[1].interval + phases[2].interval;
    if (total <= 0) {
        addSection(MovePlan::SHORTEST, pos, vel);
        return MovePlan::SHORTEST;
    }

    const SideBrake side(vel - line * speed, total);
    float sideLeft = side.time;
    auto advance = [&](float interval, const v3d& accel) {
        if (interval <= 0) return;
        addSection(interval, pos, vel, accel);
        const cRunSection piece{0, pos, vel, accel};
        pos = piece.positionAt(interval);
        vel = piece.velocityAt(interval);
    };
    for (const cAccelTime& phase : phases) {
        const float both = std::min(phase.interval, sideLeft);
        advance(both, line * phase.accel + side.acc);
        advance(phase.interval - both, line * phase.accel);
        sideLeft -= both;
    }
    return total;
}

float cNewRun::withdrawFromPos(float speed) {
    const float time = moveTo(cPlaces::tunnel, speed, 9);
    addSection(10, cPlaces::tunnel, {});
    return time;
}

void cNewRun::standStill(float t) {
    addSection(std::max(t, MovePlan::SHORTEST), position(0), {});
}

void cNewRun::teleport(const v3d& pos, const v3d& vel, float t) {
    addSection(std::max(t, MovePlan::SHORTEST), pos, vel);
}

// Every state cuts a little: what is cut is removed many at a time.
bool cNewRun::chopStart(float time) {
    constexpr std::size_t MANY = 64;
    if (time >= stop) return false;
    const std::size_t before = forgotten;
    while (forgotten + 1 < sections.size() && time > sections[forgotten + 1].t) ++forgotten;
    const bool cut = forgotten > before;
    if (forgotten >= MANY) {
        sections.erase(sections.begin(), sections.begin() + forgotten);
        forgotten = 0;
    }
    return cut;
}

void cNewRun::chopEnd(float time) {
    while (sections.size() > forgotten + 1 && sections.back().t >= time) sections.pop_back();
    stop = std::min(stop, time);
}

bool cNewRun::syncToLiveTime(float liveTime) {
    chopEnd(liveTime);
    if (liveTime <= stop) return false;
    const cRunSection& last = sectionAt(stop);
    if (last.acc == v3d{})
        stop = liveTime; // it goes on straight anyway
    else
        addSection(liveTime - stop, last.positionAt(stop), last.velocityAt(stop));
    return true;
}
