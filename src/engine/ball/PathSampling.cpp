// People judge a flight by samples of it: what can be played, and where it first meets a line or the frame of
// a goal.
#include "engine/ball/cBall.h"
#include "engine/pitch/Lines.h"

#include "engine/ball/p3d.h"

#include <algorithm>

namespace {

constexpr float HIGHEST_PLAYED = 2.1f;
constexpr float CONTACT = 0.15f; // from the ball's centre to the axis of a post

bool offPitch(const v3d& point) {
    return std::abs(point.x) > GOAL_LINE || std::abs(point.y) > TOUCHLINE;
}

// The earliest contact within one step
struct collideData {
    float ratio = 1;
    v3d pos;
    v3d normal;
    int postIndex = -1;
    cCollisionInfo::Boundary boundary;

    void line(float share, cCollisionInfo::Line kind, bool positive) {
        if (share >= ratio) return;
        ratio = share;
        postIndex = -1;
        boundary = {kind, positive ? 1 : 0};
    }
};

// How far along the step the ball touches a point, or a line when one axis is left out; above 1 when it
// doesn't
float touch(const v3d& step, const v3d& toCentre) {
    constexpr float MISSES = 2;
    const float length = step.length();
    if (length == 0) return MISSES;
    const v3d way = step * (1 / length);
    const float ahead = v3d::dot(way, toCentre);
    const float aside = (toCentre - way * ahead).lengthSquared();
    if (ahead <= 0 || aside >= CONTACT * CONTACT) return MISSES;
    return std::max(ahead - std::sqrt(CONTACT * CONTACT - aside), 0.0f) / length;
}

void sweptSphereVAxis(const v3d& s0, const v3d& s1, const v3d& c, float v3d::*axis, collideData& collide,
                      int postIndex) {
    auto across = [&](v3d v) {
        v.*axis = 0;
        return v;
    };
    const float ratio = touch(across(s1 - s0), across(c - s0));
    if (ratio > 1 || ratio >= collide.ratio) return;
    const v3d pos = v3d::Lerp(s0, s1, ratio);
    if (std::abs(pos.*axis) > c.*axis) return; // beyond the end of the post
    collide = {ratio, pos, v3d::normalize(across(pos - c)), postIndex, {}};
}

void sweptSphereVSphere(const v3d& s0, const v3d& s1, const v3d& c, collideData& collide, int postIndex) {
    const float ratio = touch(s1 - s0, c - s0);
    if (ratio >= collide.ratio) return;
    const v3d pos = v3d::Lerp(s0, s1, ratio);
    collide = {ratio, pos, v3d::normalize(pos - c), postIndex, {}};
}

void meetFrame(const v3d& from, const v3d& to, float line, collideData& collide) {
    const auto [left, right] = std::minmax(from.x, to.x);
    const auto [low, high] = std::minmax(from.y, to.y);
    if (left > line + CONTACT || right < line - CONTACT || low > POST + CONTACT || high < -POST - CONTACT
        || std::min(from.z, to.z) >= BAR + CONTACT) {
        return;
    }
    const v3d top{line, POST, BAR};
    if (std::max(from.z, to.z) > BAR - CONTACT) {
        sweptSphereVAxis(from, to, top, &v3d::y, collide, meConst::KEY_postsBar);
    }
    if (high > POST - CONTACT) {
        sweptSphereVAxis(from, to, top, &v3d::z, collide, meConst::KEY_postsR);
        sweptSphereVSphere(from, to, top, collide, meConst::KEY_postsBar);
    }
    if (low < -POST + CONTACT) {
        const v3d otherTop{line, -POST, BAR};
        sweptSphereVAxis(from, to, otherTop, &v3d::z, collide, meConst::KEY_postsL);
        sweptSphereVSphere(from, to, otherTop, collide, meConst::KEY_postsBar);
    }
}

void crossLines(const v3d& from, const v3d& to, collideData& collide) {
    auto cross = [&](float start, float end, float line, cCollisionInfo::Line kind) {
        if (std::abs(end) <= line || (end > 0 ? end <= start : end >= start)) return;
        collide.line(std::max((std::copysign(line, end) - start) / (end - start), 0.0f), kind, end > 0);
    };
    cross(from.x, to.x, GOAL_LINE, cCollisionInfo::GOAL_LINE);
    cross(from.y, to.y, TOUCHLINE, cCollisionInfo::TOUCHLINE);
}

cCollisionInfo describe(const collideData& collide, float time, const v3d& vel) {
    cCollisionInfo info;
    info.t = time;
    info.vel = info.pVel = vel;
    info.pPos = collide.pos;
    info.boundaryInfo = collide.boundary;
    info.postIndex = collide.postIndex;
    info.hitBoundary = collide.postIndex < 0;
    if (!info.hitBoundary) info.pVel = v3d::bounce(vel, collide.normal) * 0.5f;
    return info;
}

} // namespace

FlightSampler::FlightSampler(const p3d& flight, float timeStep)
    : flight(flight), timeStep(timeStep), time(flight.clock->simTime - flight.t) {
    enterSection();
}

void FlightSampler::enterSection() {
    section = flight.start();
    following = std::min(1, flight.count);
    while (following < flight.count && flight.sections[following].t <= time) ++following;
    if (following > 0) section = flight.sections[following - 1];
    rate = static_cast<double>(section.rolls() ? flight.friction : flight.airFriction) / flight.mass;
    left = std::exp(-rate * (time - section.t));
    leftEachStep = std::exp(-rate * timeStep);
}

// Within a section the drag of each step is the same, so a multiplication takes the place of an exponential.
v3d FlightSampler::next() {
    time += timeStep;
    left *= leftEachStep;
    if (following < flight.count && flight.sections[following].t <= time) enterSection();
    return flight.pointOn(section, time - section.t, static_cast<float>((1 - left) / rate));
}

void p3d::genPoints(cBall& ball, float interval, float timeStep, bool ignoreSideline) const {
    FlightSampler sampler(*this, timeStep);
    ball.posList[0] = kickPosition;
    ball.posListLength = 1;
    for (float time = timeStep; time <= interval + timeStep && ball.posListLength < cBall::POS_LIST_SIZE;
         time += timeStep) {
        v3d& point = ball.posList[ball.posListLength++];
        point = sampler.next();
        if (!ignoreSideline && offPitch(point)) return;
    }
}

std::vector<int> p3d::prunePoints(const cBall& ball, int steps, bool ignoreSideline) {
    std::vector<int> playable;
    playable.reserve(steps);
    for (int i = 1; i < steps; ++i) {
        if (!ignoreSideline && offPitch(ball.posList[i])) break;
        if (ball.posList[i].z < HIGHEST_PLAYED) playable.push_back(i);
    }
    if (playable.empty()) playable.push_back(0);
    return playable;
}

std::optional<cCollisionInfo> p3d::collidePoints(cBall& ball, int steps, bool checkPosts, float timeStep,
                                                 float baseTime, int first) {
    for (int i = first; i < steps; ++i) {
        v3d& from = ball.posList[i - 1];
        const v3d& to = ball.posList[i];
        collideData collide;
        if (checkPosts) {
            meetFrame(from, to, GOAL_LINE, collide);
            meetFrame(from, to, -GOAL_LINE, collide);
        }
        crossLines(from, to, collide);
        if (collide.ratio >= 1) continue;

        const float time = (collide.ratio + static_cast<float>(i - 1)) * timeStep;
        const float contact = (time > 0 ? time : 0.01f) + baseTime;
        if (collide.postIndex < 0) {
            collide.pos = from = v3d::Lerp(from, to, collide.ratio);
            const bool inMouth = std::abs(from.y) < POST && from.z < BAR;
            if (collide.boundary.line == cCollisionInfo::GOAL_LINE && inMouth) {
                collide.boundary.line = cCollisionInfo::GOAL;
            }
        }
        cCollisionInfo info = describe(collide, contact, ball.getVelocity(contact));
        info.p1 = collide.pos;
        info.p2 = to;
        return info;
    }
    return std::nullopt;
}
