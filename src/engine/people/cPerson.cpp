#include "engine/people/cPerson.h"

#include "engine/people/MatchWorld.h"
#include "engine/people/ReachModel.h"

#include <algorithm>

cPerson::cPerson(MatchWorld& world) : world(world), indyList(world, {}), newRun(world), newRot(world) {
    collisionInfo.index = static_cast<int>(world.persons.size());
    world.persons.push_back(this);
}

cTeam* cPerson::getTeam() {
    return world.homeTeam();
}

void cPerson::loadState(const cPersonState& state) {
    run = state.run;
    rot = state.rot;
}

void cPerson::syncToLiveTime(float liveTime) {
    world.simTime = liveTime;
    newRun.syncToLiveTime(liveTime);
    newRot.syncToLiveTime(liveTime);
}

void cPerson::syncPersonsToTime(MatchWorld& world, float liveTime) {
    for (cPerson* person : world.persons) {
        person->syncToLiveTime(liveTime);
        person->forgetForm();
        person->forgetIndependent(liveTime);
        if (world.updater.removeType(cEvent::PERSON, person)) {
            world.updater.add(liveTime, cEvent::PERSON, person);
        }
    }
}

void cPerson::sendAlert(MatchWorld& world, alerts type, float liveTime) {
    for (cPerson* person : world.persons) person->alert(type, liveTime);
}

void cPerson::setIndependent(indyTypes type, float start, float end) {
    if (end == 0) end = run.stop;
    indyList.chopEnd(start);
    if (indyList.last().type != type) indyList.add({{world.simTime + start}, type, world.simTime});
    indyList.add({{world.simTime + end}, indyTypes::NONE, world.simTime});
}

void cPerson::forgetIndependent(float time) {
    constexpr float soon = 1;
    indyList.removeIf([&](const cIndySection& section) { return section.made >= time; });
    if (indyList.last().type != indyTypes::NONE) indyList.add({{time + soon}, indyTypes::NONE, time});
}

void cPerson::purifyIndependent(float time) {
    run.chopEnd(indyList.last().t - time);
}

float cPerson::getRotationToFaceBall(float time, bool updateRotType) {
    if (updateRotType) currRotationData.method = RotationMethod::BALL;
    const v3d own = getPosition(time);
    const v3d ball = world.ball.getPosition(time);
    return v3d::dist(own, ball) > 0.001f ? cRot::vectorToAngle(own, ball) : rot.angle(time);
}

float cPerson::getRotationFromVel(float time) {
    currRotationData.method = RotationMethod::VELOCITY;
    const v3d vel = getVelocity(time);
    if (std::abs(vel.x) < 0.00001f && std::abs(vel.y) < 0.00001f) return rot.angle(time);
    return cRot::vectorToAngle({}, vel);
}

float cPerson::getRotationToFacePlayer(cPerson& player, float time) {
    currRotationData.method = RotationMethod::PLAYER;
    currRotationData.facingPlayer = &player;
    return cRot::vectorToAngle(getPosition(time), player.getPosition(time));
}

v3d cPerson::getBallPos(float time) {
    const v3d own = getPosition(time);
    return {own.x, own.y, 1};
}

bool cPerson::interceptPoint(const v3d& ballPos, float t, float tolerance, float interval) {
    return interceptPoint(ballPos, t, tolerance, getPosition(interval), getVelocity(interval));
}

bool cPerson::interceptPoint(const v3d& ballPos, float t, float tolerance, v3d pos, v3d vel) {
    tempInterceptDist = OUT_OF_THE_QUESTION;
    if (isIndependent(0)) {
        if (run.stop >= t) return false;
        pos = run.position(run.stop);
        vel = run.velocity(run.stop);
        t -= run.stop;
    }
    return reaches(ballPos, t, tolerance, pos, vel, tempInterceptDist);
}

bool cPerson::interceptPointNew(const v3d& ballPos, float t, float tolerance, float interval) {
    float toSpare;
    return reaches(ballPos, t, tolerance, newRun.position(interval), newRun.velocity(interval), toSpare);
}

bool cPerson::reaches(const v3d& ballPos, float t, float tolerance, const v3d& pos, const v3d& vel,
                      float& toSpare) const {
    const v3d way = v3d::flattenZ(ballPos - pos);
    const float squared = way.lengthSquared();
    if (squared == 0) return true;
    if (maxiSpeed * maxiSpeed * t * t < squared) return false;

    // He may brake and turn back, and still be carried past it
    const float dist = std::sqrt(squared);
    const ReachModel reach(way, dist, vel, maxiSpeed, maxiAccel);
    toSpare = reach.farthest(t) + tolerance - dist;
    const float nearest = reach.speed > 0 ? reach.nearest(t) : 0;
    return toSpare > 0 && nearest - tolerance < dist;
}
