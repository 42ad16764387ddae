#include "engine/ball/cBall.h"

#include "engine/people/MatchWorld.h"
#include "engine/people/cPerson.h"

#include <algorithm>

cBall::cBall(MatchWorld& match) : currentP3d(match), match(match) {}

void cBall::move(const v3d& pos) {
    kickP3d(pos, {}, false, false);
}

void cBall::kickP3d(const v3d& pos, const v3d& vel, bool checkGoal, bool checkSides) {
    kick(p3d(match, pos, vel), checkGoal, checkSides);
}

void cBall::stop() {
    player = nullptr; // or it would go on with him
    move(v3d::flattenZ(getPosition(0)));
}

void cBall::kick(p3d flight, bool checkGoal, bool checkSides) {
    chopEnd(flight.t);
    if (!flight.hasSections()) flight.preCalcSections(checkGoal, checkSides);
    if (flight.passesWalls()) flight.preCalcSections(checkGoal, true); // who kicks it reckons with the pitch
    flight.player = player;
    sections.push_back(flight);
    currentP3d = flight;
    kickTime = match.time;
    cPerson::sendAlert(match, alerts::BALL_KICKED, kickTime);
}

v3d cBall::getPosition(float time) const {
    const p3d& flight = findSection(match.simTime + time);
    return flight.player ? flight.player->getBallPos(time) : flight.position(time);
}

v3d cBall::getVelocity(float time) const {
    const p3d& flight = findSection(match.simTime + time);
    return flight.player ? flight.player->getBallVel(time) : flight.velocity(time);
}

v3d cBall::getPositionAbs(float engineTime) const {
    return getPosition(engineTime - match.simTime);
}

cPlayer* cBall::getPlayer(float time) const {
    return getPlayerAbs(match.simTime + time);
}

cPlayer* cBall::getPlayerAbs(float engineTime) const {
    cPerson* holder = findSection(engineTime).player;
    return holder ? holder->asPlayer() : nullptr;
}

const p3d& cBall::findSection(float engineTime) const {
    for (std::size_t i = sections.size(); i-- > 0;) {
        if (sections[i].t <= engineTime) return sections[i];
    }
    return sections.empty() ? currentP3d : sections.front();
}

bool cBall::chopStart(float engineTime) {
    std::size_t over = 0;
    while (over + 1 < sections.size() && sections[over + 1].t < engineTime) ++over;
    sections.erase(sections.begin(), sections.begin() + over);
    return over > 0;
}

void cBall::chopEnd(float engineTime) {
    while (!sections.empty() && sections.back().t > engineTime) sections.pop_back();
    if (sections.empty()) return;
    currentP3d = sections.back();
    kickTime = currentP3d.t;
}
