// How people are told where to go, and how they get round the goals on the way.
#include "engine/people/MatchWorld.h"
#include "engine/people/cPerson.h"
#include "engine/pitch/Lines.h"

#include <algorithm>

namespace {

constexpr float DETOUR_SPEED = 4;
constexpr float DETOUR_ACCEL = 10;
constexpr int MOST_CORNERS = 20;
constexpr float FROM_THE_NET = 0.1f;

float sign(float x) {
    return x < 0 ? -1.0f : 1.0f;
}

v3d onGround(v2d point) {
    return {point.x, point.y, 0};
}

// A place in a goal, an arm's length from the nets
v3d insideNets(const cGoal& goal, v3d point) {
    const float back = (goal.sign > 0 ? goal.goalAABBback.min.x : -goal.goalAABBback.max.x) - FROM_THE_NET;
    point.x = goal.sign * std::min(goal.sign * point.x, back);
    point.y =
        std::clamp(point.y, goal.goalAABBside1.max.y + FROM_THE_NET, goal.goalAABBside0.min.y - FROM_THE_NET);
    return point;
}

bool netBetween(const cGoal& goal, const v3d& from, const v3d& to) {
    if (goal.sign * from.x > GOAL_LINE && lineSegVAABB(from, to, goal.goalAABBback)) return true;
    if (from.y > 0) return lineSegVAABB(from, to, goal.goalAABBside0);
    return from.y < 0 && lineSegVAABB(from, to, goal.goalAABBside1);
}

// The next corner on the way into the goal
v2d cornerOfNet(const cGoal& goal, const v3d& from, const v3d& to, float sideOfEntry) {
    const bool inFront = goal.sign * from.x < GOAL_LINE;
    if (!inFront && std::abs(from.y) <= 3.66f) return getAABBEdge(from, to, goal.goalAABBback, -sideOfEntry);
    return from.y > 0 ? getAABBEdge(from, to, goal.goalAABBside0, -goal.sign)
                      : getAABBEdge(from, to, goal.goalAABBside1, goal.sign);
}

// A run that is put together leg by leg
struct Detour {
    cPerson& person;
    v3d at;
    std::optional<cRun> run;

    void legTo(const v3d& next) {
        if (run)
            run->append(next, DETOUR_SPEED, DETOUR_ACCEL, 1, 1);
        else
            run = cRun::moveTo(person.startPosition, next, person.startVelocity, DETOUR_SPEED, DETOUR_ACCEL);
        at = next;
    }
    void intoGoal(const cGoal& goal, const v3d& end) {
        const float sideOfEntry = sign(std::abs(end.y) > std::abs(at.y) ? end.y : at.y);
        for (int i = 0; i < MOST_CORNERS && netBetween(goal, at, end); ++i) {
            legTo(onGround(cornerOfNet(goal, at, end, sideOfEntry)));
        }
    }
    void aroundGoal(const AABB& frame, const v3d& end) {
        const float side = sign(getAABBSide(at, end, frame)); // straight through its middle: either will do
        for (int i = 0; i < MOST_CORNERS && lineSegVAABB(at, end, frame); ++i) {
            legTo(onGround(getAABBEdge(at, end, frame, side)));
        }
    }
};

} // namespace

cRun cPerson::avoidGoal(const cGoal& goal, const v3d& start, const v3d& end) {
    const bool startsInside = pointInsideAABB(start, goal.goalAABB);
    const bool endsInside = pointInsideAABB(end, goal.goalAABB);
    if (startsInside && endsInside) return cRun::moveTo(start, end, startVelocity, DETOUR_SPEED, maxiAccel);

    Detour detour{*this, start, {}};
    v3d last = end;
    if (startsInside) {
        detour.at = {GOAL_LINE * goal.sign, start.y, 0};
        detour.run = cRun::moveTo(start, detour.at, startVelocity, DETOUR_SPEED, maxiAccel);
    }
    if (endsInside) {
        last = insideNets(goal, end);
        detour.intoGoal(goal, last);
    } else {
        detour.at = projectPointOutOfAABB(detour.at, goal.goalAABBwhole);
        last = projectPointOutOfAABB(end, goal.goalAABBwhole);
        detour.aroundGoal(goal.goalAABBwhole, last);
    }
    detour.legTo(last);
    rot = cRot::rotFromRun(*detour.run, rot.angle(0), 5);
    return std::move(*detour.run);
}

const cGoal* cPerson::goalInTheWay(const v3d& start, const v3d& end) const {
    for (int i : {1, 0}) {
        const cGoal& goal = goals[i];
        const bool behindLine = std::max(goal.sign * start.x, goal.sign * end.x) > GOAL_LINE + 0.00001f;
        if (behindLine && lineSegVAABB(start, end, goal.goalAABBwhole)) return &goal;
    }
    return nullptr;
}

void cPerson::setRun(cRun next) {
    if (moved) return;
    oldRun = std::move(run);
    run = std::move(next);
    moved = true;
    runFromFormation = false;
}

void cPerson::removeRun() {
    if (!oldRun) return;
    run = std::move(*oldRun);
    beginState();
}

float cPerson::move(const v3d& target, int transition, float exactSpeed, float time, float stopAtEnd,
                    float accelMul) {
    if (moved) return 0;
    exactSpeed = std::min(exactSpeed, maxiSpeed); // some draw a sprint that nobody can run
    startPosition.z = 0;
    const v3d end = v3d::flattenZ(target);
    if (transition < 1) {
        startPosition = end;
        setRun(cRun(end));
    } else {
        const cGoal* goal = goalInTheWay(startPosition, end);
        const float accel = maxiAccel * accelMul;
        cRun next = goal              ? avoidGoal(*goal, startPosition, end)
                    : transition == 1 ? cRun::moveTo(startPosition, end, startVelocity, exactSpeed, accel)
                                      : cRun::moveToTime(startPosition, end, startVelocity, time, accel);
        if (goal && transition > 1) next.scale(std::max(time / next.stop, 0.5f)); // he jogs, and can sprint
        const float speed = transition == 1 ? exactSpeed : next.sections.back().vel.length();
        effort = std::min(speed / maxiSpeed, 1.0f);
        setRun(std::move(next));
    }
    if (stopAtEnd > 0) run.stopAtEnd(stopAtEnd);
    return run.stop == 0 ? 0.1f : run.stop;
}

float cPerson::moveAndRotate(const v3d& target, int transition, float exactSpeed, float time, float stopAtEnd,
                             float accelMul) {
    const float duration = std::max(move(target, transition, exactSpeed, time, stopAtEnd, accelMul), 0.01f);
    const float ang = rot.angle(0);
    const float spin = rot.angvel(0);
    rot = cRot::rotFromRun(run, ang, 5);
    if (duration < 1) rot = cRot::moveToTime(ang, rot.angle(duration), spin, duration, 0, 60, 120);
    return duration;
}

float cPerson::appendRun(const v3d& target, int transition, float exactSpeed, float time) {
    if (isIndependent(0)) {
        run.append(target, exactSpeed, 10, transition, time - run.stop);
        return 0;
    }
    removeRun();
    return move(target, transition, exactSpeed, time);
}

float cPerson::standStill() {
    setRun(cRun::standStill(startPosition, 0.1f));
    return 0.1f;
}

float cPerson::leavePitch(std::string_view type, int dirIndex) {
    const v3d& place = type == "bench"         ? cPlaces::bench[dirIndex]
                       : type == "subEntrance" ? cPlaces::subEntrance[dirIndex]
                                               : cPlaces::tunnel;
    return move(place, 1, jogSpeed, 0);
}

void cPerson::updateEffort(float speed) {
    effort = std::min(effort + speed / maxiSpeed, 1.0f);
}

float cPerson::moveTo(const v3d& pos, float topSpeed) {
    updateEffort(topSpeed);
    return std::max(newRun.moveTo(pos, topSpeed, maxiAccel), 0.01f);
}

float cPerson::moveToX(const v3d& pos, float endSpeed, float topSpeed) {
    updateEffort(topSpeed);
    return std::max(newRun.moveToX(pos, endSpeed, topSpeed, maxiAccel), 0.01f);
}

float cPerson::moveToTime(const v3d& pos, float time) {
    const float duration = newRun.moveToTime(pos, time, maxiAccel);
    updateEffort(newRun.sectionVel(newRun.sectionsCount() - 1).length());
    return std::max(duration, 0.01f);
}

float cPerson::runToPos(const v3d& endPos, float speed, float dist) {
    const v3d own = newRun.position(0);
    const v3d dest = dist > 0 ? v3d::distanceFrom(endPos, dist, own) : endPos;
    if (v3d::dist(own, dest) < 0.9f && newRun.velocity(0).lengthSquared() < 1.5f) {
        newRun.addSection(0.1f, own, {});
        return 0.1f;
    }
    return std::max(newRun.moveToX(dest, 0, speed == 0 ? 9 : speed, 9), 0.1f);
}

float cPerson::headFor(const v3d& pos, float interval, float speed) {
    return interceptPointNew(pos, interval, 0, 0) ? moveToTime(pos, interval) : moveTo(pos, speed);
}
