#include "engine/ball/p3d.h"

#include "engine/ball/FlightContacts.h"
#include "engine/pitch/Lines.h"

#include <algorithm>

namespace {

constexpr float AT_A_LINE = 0.25f; // a ball this near to a line that moves out leaves the pitch
constexpr float STOPS = 0.01f;     // m/s
constexpr float LOWEST_BOUNCE = 0.05f;
constexpr float ON_THE_ROOF = 0.01f; // above the bar

bool isRolling(const cCurveSection& section) {
    return section.vel.z == 0 && section.pos.z <= 0;
}

bool leavesPitch(const v3d& pos, const v3d& vel) {
    return (std::abs(pos.x) > 52 - AT_A_LINE && pos.x * vel.x > 0)
           || (std::abs(pos.y) > 39 - AT_A_LINE && pos.y * vel.y > 0);
}

bool isInFrame(const v3d& pos) {
    return std::abs(pos.y) <= p3d::pcsPostY && pos.z <= p3d::pcsPostZ;
}
bool isInsideGoal(const v3d& pos) {
    return std::abs(pos.x) >= GOAL_LINE && std::abs(pos.x) <= 53.8f && isInFrame(pos);
}

} // namespace

float cCurveSection::maxHeight() const {
    return force.z < 0 ? vel.z * vel.z / (-2 * force.z) : 0;
}

p3d::p3d(const EngineClock& clock, v3d pos, v3d vel, const v3d& force)
    : kickPosition(pos), kickVelocity(vel), kickForce(force), t(clock.simTime), clock(&clock) {
    kickPosition.z = std::max(pos.z, 0.0f);
    if (kickPosition.z == 0 && vel.z < 0) kickVelocity = bounced(vel);
}

v3d p3d::bounced(const v3d& vel) const {
    return {vel.x * bounceRatios[1], vel.y * bounceRatios[1], -vel.z * bounceRatios[0]};
}

// Drag slows the ball along the ground; up and down it flies like a stone.
v3d p3d::positionOn(const cCurveSection& section, float time) const {
    const bool rolls = section.rolls();
    const float rate = (rolls ? friction : airFriction) / mass;
    return pointOn(section, time, (1 - std::exp(-rate * time)) / rate);
}

v3d p3d::pointOn(const cCurveSection& section, float time, float reach) const {
    const float push = 0.5f * reach * reach;
    const float height =
        section.rolls() ? 0 : section.pos.z + section.vel.z * time + 0.5f * section.force.z * time * time;
    return {section.pos.x + section.vel.x * reach + section.force.x * push,
            section.pos.y + section.vel.y * reach + section.force.y * push, height};
}

v3d p3d::velocityOn(const cCurveSection& section, float time) const {
    const bool rolls = section.rolls();
    const float rate = (rolls ? friction : airFriction) / mass;
    const float left = std::exp(-rate * time);
    if (rolls) return {section.vel.x * left, section.vel.y * left, 0};
    const float push = (left - left * left) / rate;
    return {section.vel.x * left + section.force.x * push, section.vel.y * left + section.force.y * push,
            section.vel.z + section.force.z * time};
}

const cCurveSection& p3d::useSectionAtTime(float time) const {
    int i = 0;
    while (i + 1 < count && sections[i + 1].t <= time) ++i;
    return sections[i];
}

v3d p3d::position(float time) const {
    const float since = clock->simTime - t + time;
    if (!hasSections()) return positionOn(start(), since);
    const cCurveSection& section = useSectionAtTime(since);
    return positionOn(section, since - section.t);
}

v3d p3d::velocity(float time) const {
    const float since = clock->simTime - t + time;
    if (!hasSections()) return velocityOn(start(), since);
    const cCurveSection& section = useSectionAtTime(since);
    return velocityOn(section, since - section.t);
}

float p3d::maxHeight() const {
    return start().maxHeight();
}

float p3d::maxHeight(float time) const {
    return hasSections() ? useSectionAtTime(clock->simTime - t + time).maxHeight() : maxHeight();
}

// Until it lands, or until a rolling ball lies still
float p3d::durationOf(const cCurveSection& section) const {
    if (isRolling(section)) {
        const float speed = section.vel.getLengthXY();
        return speed > STOPS ? std::log(speed / STOPS) * mass / friction : 0;
    }
    const float speed = section.vel.z;
    const float force = section.force.z;
    return (-speed - std::sqrt(speed * speed - 2 * force * std::max(section.pos.z, 0.0f))) / force;
}

void p3d::preCalcSections(bool checkGoal, bool checkSides) {
    if (leavesPitch(kickPosition, kickVelocity)) checkGoal = checkSides = true;
    bool inside = isInsideGoal(kickPosition);
    sections[0] = start();
    count = 1;
    if (kickForce.z >= 0) return; // nothing brings it down

    bool rolling = false;
    for (int bounce = 0; bounce <= MAX_BOUNCES; ++bounce) {
        const cCurveSection from = sections[count - 1];
        float duration = durationOf(from);
        if (!(duration > 0)) return;
        const v3d end = positionOn(from, duration);
        FlightContact contact;
        if (checkGoal) {
            inside = inside || entersGoal(from, duration, end);
            contact =
                inside ? meetNetFromInside(from, duration, end) : meetNetFromOutside(from, duration, end);
        }
        if (checkSides && !contact.happens()) contact = meetWall(from, end);
        if (contact.happens()) duration = timeOf(contact, from, duration);

        cCurveSection next{from.t + duration, positionOn(from, duration), velocityOn(from, duration), {}};
        if (contact.happens())
            next.vel = contact.velocityAfter(next.vel);
        else if (!rolling)
            next.vel = bounced(next.vel);

        const bool wasRolling = rolling;
        next.force.z = from.force.z;
        if (bounce == MAX_BOUNCES && contact.normal.z > 0) { // on the roof of the net: there it lies
            next.pos.z = pcsPostZ + ON_THE_ROOF;
            next.vel = next.force = {};
        } else if (bounce == MAX_BOUNCES
                   || (next.maxHeight() < LOWEST_BOUNCE && next.pos.z < LOWEST_BOUNCE)) {
            next.pos.z = next.vel.z = 0;
            rolling = true;
        }
        if (next.pos.z <= 0 && next.vel.z <= 0) next.force.z = 0;
        sections[count++] = next;
        if (wasRolling && !contact.happens()) return; // it lies still
    }
    if (checkSides) endAtWall(sections[count - 1]);
}

bool p3d::entersGoal(const cCurveSection& from, float duration, const v3d& end) const {
    const float line = std::copysign(GOAL_LINE, end.x);
    if (std::abs(from.pos.x) >= GOAL_LINE || std::abs(end.x) <= GOAL_LINE) return false;
    const float share = (line - from.pos.x) / (end.x - from.pos.x);
    const FlightContact crossing{.share = share, .point = v3d::Lerp(from.pos, end, share)};
    return isInFrame(positionOn(from, timeOf(crossing, from, duration)));
}

bool p3d::passesWalls() const {
    for (int i = 0; i < count; ++i) {
        const cCurveSection& from = sections[i];
        const bool isLast = i + 1 == count;
        if (isLast && !(from.force.z < 0 || isRolling(from))) return false; // nothing brings it down
        const v3d end = isLast ? positionOn(from, durationOf(from)) : sections[i + 1].pos;
        if (meetWall(from, end).happens()) return true;
    }
    return false;
}

// What is left of its way after so many bounces ends at the boards.
void p3d::endAtWall(cCurveSection& lastRoll) const {
    const float duration = durationOf(lastRoll);
    if (!(duration > 0)) return;
    const FlightContact contact = meetWall(lastRoll, positionOn(lastRoll, duration));
    if (contact.happens()) lastRoll.vel *= contact.share;
}

// Drag makes the ball slower on the way there than a straight share of the time tells, and curl leads it
// round a bend.
float p3d::timeOf(const FlightContact& contact, const cCurveSection& from, float duration) const {
    const float rate = (isRolling(from) ? friction : airFriction) / mass;
    const float bend = contact.normal.z == 0 ? v3d::dot(from.force, contact.normal) : 0;
    float left = 1 - rate * v3d::distXY(from.pos, contact.point) / from.vel.getLengthXY();
    if (bend != 0) {
        const float way = v3d::dot(contact.point - from.pos, contact.normal);
        const float speed = v3d::dot(from.vel, contact.normal);
        left = 1 - rate * 2 * way / (speed - std::sqrt(speed * speed + 2 * bend * way));
    }
    return left > 0.00001f && left < 1 ? -std::log(left) / rate : contact.share * duration;
}
