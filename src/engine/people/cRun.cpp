#include "engine/people/cRun.h"

#include "engine/cMatchSetup.h"
#include "engine/cRand.h"
#include "engine/people/MovePlan.h"
#include "engine/pitch/cPitch.h"

#include <algorithm>

namespace {

constexpr v3d BEYOND_THE_LINE{0, -45, 0}; // where a replaced man stays

int endOf(int goalDirection) {
    return goalDirection == 1 ? 0 : 1;
}

cRun runOf(const MovePlan& plan, const v3d& from, const v3d& vel) {
    cRun run(from, vel, plan.total, plan.firstAcc);
    const cRunSection second{plan.first, run.sections[0].positionAt(plan.first),
                             run.sections[0].velocityAt(plan.first), plan.secondAcc};
    const float coasting = plan.first + plan.second;
    run.sections.push_back(second);
    run.addSection(coasting, second.positionAt(coasting), second.velocityAt(coasting));
    return run;
}

float coordinate(const v3d& v, int axis) {
    return axis == 0 ? v.x : axis == 1 ? v.y : v.z;
}

} // namespace

cRun cRun::createRunFromTo(const v3d& from, const v3d& to, float speed) {
    return cRun(from, v3d::normScale(to - from, speed), v3d::dist(from, to) / speed);
}

cRun cRun::standStill(const v3d& pos, float t) {
    return cRun(pos, {}, t == 0 ? 0.1f : t);
}

cRun cRun::runToStop(const v3d& pos, const v3d& vel, float deceleration) {
    return cRun(pos, vel, vel.length() / deceleration, v3d::normScale(vel, -deceleration));
}

cRun cRun::moveTo(const v3d& from, const v3d& to, v3d& vel, float speed, float acc) {
    const MovePlan plan = MovePlan::soonest(to - from, vel, speed, acc);
    return runOf(plan, from, vel);
}

cRun cRun::moveToTime(const v3d& from, const v3d& to, const v3d& vel, float t, float acc) {
    return runOf(MovePlan::at(t, to - from, vel, acc), from, vel);
}

cRun cRun::leaveOrEnterPitch(const v3d& pos, std::string_view type, int goalDirection, bool enter) {
    const v3d& place = type == "bench" ? cPlaces::bench[endOf(goalDirection)] : cPlaces::tunnel;
    return enter ? createRunFromTo(place, pos, movements::jog) : createRunFromTo(pos, place, movements::jog);
}

cRun cRun::subApproachPitch(int goalDirection, bool enter) {
    const v3d& entrance = cPlaces::subEntrance[endOf(goalDirection)];
    if (enter) return createRunFromTo(cPlaces::bench[endOf(goalDirection)], entrance, jogSpeed);
    cRun run = createRunFromTo(entrance, BEYOND_THE_LINE, jogSpeed);
    run.combine(standStill(BEYOND_THE_LINE, 0));
    return run;
}

float cRun::randSpeed(cRand& rand, std::string_view type) {
    if (type == "walk") return rand.minMax(walkRange);
    if (type == "jog") return rand.minMax(jogRange);
    if (type == "sprint") return rand.minMax(sprintRange);
    return 4;
}

void cRun::append(const v3d& dest, float speed, float acc, int transition, float time) {
    const v3d start = position(stop);
    v3d vel = velocity(stop);
    const cRun next =
        transition == 1 ? moveTo(start, dest, vel, speed, acc) : moveToTime(start, dest, vel, time, acc);
    for (cRunSection section : next.sections) {
        section.t += stop;
        sections.push_back(section);
    }
    stop += next.stop;
    used = true;
}

void cRun::combine(const cRun& next) {
    addSection(stop, position(stop), next.sections[0].vel);
    stop += next.stop;
}

void cRun::slowToStop(float deceleration, float pauseTime) {
    const v3d vel = velocity(stop);
    addSection(stop, position(stop), vel, v3d::normScale(vel, -deceleration));
    stop += vel.length() / deceleration;
    addSection(stop, position(stop), {});
    stop += pauseTime;
}

bool cRun::stopAtEnd(float deceleration) {
    if (sections.size() <= 2) return false;
    const cRunSection last = sections.back();
    const float speed = last.vel.length();
    if (speed <= 0) return false;
    const float halfBraking = speed / (2 * deceleration);
    const float brakeAfter = stop - last.t - halfBraking;
    if (brakeAfter <= 0) return false;

    const float brakeAt = last.t + brakeAfter;
    addSection(brakeAt, last.positionAt(brakeAt), last.vel, last.vel * (-deceleration / speed));
    stop += halfBraking;
    addSection(stop, position(stop), {});
    return true;
}

void cRun::scale(float factor) {
    for (cRunSection& section : sections) {
        section.t *= factor;
        section.vel *= 1 / factor;
        section.acc *= 1 / (factor * factor);
    }
    stop *= factor;
}

void cRun::offsetFromPos(const v3d& centre, float radius, float startTime, float maxAccel) {
    const float dist = v3d::distXY(position(stop), centre);
    if (dist >= radius) return;
    const v3d dest = centre - v3d::normScale(velocity(stop), radius - dist);
    const float duration = stop;
    chopEnd(startTime);
    append(dest, 0, maxAccel, 2, duration);
}

bool cRun::chopStart(float interval) {
    if (interval >= stop) return false;
    const v3d pos = position(interval);
    const v3d vel = velocity(interval);
    std::size_t over = 0;
    while (over + 1 < sections.size() && interval > sections[over + 1].t) ++over;
    sections.dropFirst(over);
    for (cRunSection& section : sections) section.t -= interval;
    sections[0] = {0, pos, vel, sections[0].acc};
    stop -= interval;
    return true;
}

void cRun::chopEnd(float interval) {
    while (sections.size() > 1 && sections.back().t > interval) sections.pop_back();
    stop = std::min(stop, interval);
}

const cRunSection& cRun::sectionAt(float t) const {
    std::size_t i = 0;
    while (i + 1 < sections.size() && sections[i + 1].t <= t) ++i;
    return sections[i];
}

float cRun::getLimit(float sign, int axis) const {
    float limit = -10000;
    for (std::size_t i = 0; i < sections.size(); ++i) {
        const cRunSection& section = sections[i];
        const float end = i + 1 < sections.size() ? sections[i + 1].t : stop;
        const float acc = coordinate(section.acc, axis);
        limit = std::max(
            {limit, sign * coordinate(section.pos, axis), sign * coordinate(section.positionAt(end), axis)});
        if (sign * acc > -1e-5f) continue;
        const float turn = section.t - coordinate(section.vel, axis) / acc;
        if (turn > section.t && turn < end) {
            limit = std::max(limit, sign * coordinate(section.positionAt(turn), axis));
        }
    }
    return limit;
}
