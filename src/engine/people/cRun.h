// The way a figure goes during one state of play: pieces of constant acceleration. Time 0 is the engine clock
// of the state. A positive `stop` ends the run, later times answer for it; with 0 the last piece goes on for
// ever.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/people/Sections.h"

#include <string_view>

class cRand;

struct cRunSection {
    float t = 0; // start
    v3d pos;
    v3d vel;
    v3d acc;

    v3d positionAt(float time) const {
        float dt = time - t;
        return pos + vel * dt + acc * (dt * dt / 2);
    }
    v3d velocityAt(float time) const { return vel + acc * (time - t); }
};

class cRun {
  public:
    static constexpr float walkSpeed = 2;
    static constexpr float jogSpeed = 6;
    static constexpr float sprintSpeed = 12;
    static constexpr cRange walkRange{1, 4};
    static constexpr cRange jogRange{4, 9};
    static constexpr cRange sprintRange{9, 12};

    Sections<cRunSection, 5> sections; // the first at 0; never empty
    float stop = 0;
    bool used = true; // false: the figure's track in engine time no longer follows it

    explicit cRun(const v3d& pos = {}, const v3d& vel = {}, float stopTime = 0, const v3d& acc = {})
        : stop(stopTime) {
        sections.push_back({0, pos, vel, acc});
    }

    static cRun createRunFromTo(const v3d& from, const v3d& to, float speed);
    static cRun standStill(const v3d& pos, float t);
    static cRun runToStop(const v3d& pos, const v3d& vel, float deceleration);

    // As fast as acceleration and top speed allow. Who stands sets off at 1 m/s, which `vel` then tells.
    static cRun moveTo(const v3d& from, const v3d& to, v3d& vel, float speed, float acc);
    // There at that time; acceleration is used up first, then he coasts
    static cRun moveToTime(const v3d& from, const v3d& to, const v3d& vel, float t, float acc);

    // A jog between a point and the side's bench ("bench") or the tunnel (anything else)
    static cRun leaveOrEnterPitch(const v3d& pos, std::string_view type, int goalDirection, bool enter);
    // A substitute's way from the bench to the halfway line, or a replaced man's off the pitch
    static cRun subApproachPitch(int goalDirection, bool enter);

    // A pace of "walk", "jog" or "sprint"; 4 m/s, without a draw, for anything else
    static float randSpeed(cRand& rand, std::string_view type);

    void addSection(float t, const v3d& pos, const v3d& vel, const v3d& acc = {}) {
        sections.push_back({t, pos, vel, acc});
    }
    // Goes on from the end: transition 1 at that speed, 2 to be there after `time`
    void append(const v3d& dest, float speed, float acc, int transition, float time);
    // Goes on with the other run's first velocity, for as long as that lasts
    void combine(const cRun& next);
    void slowToStop(float deceleration, float pauseTime); // beyond the end
    bool stopAtEnd(float deceleration);                   // at the same end point, but a bit later
    void scale(float factor);                             // the same way in so many times the time
    // Ends outside of the circle, planned anew from `startTime`
    void offsetFromPos(const v3d& centre, float radius, float startTime, float maxAccel);

    // Makes `interval` the new time 0; false, and nothing changes, when the run is over by then
    bool chopStart(float interval);
    void chopEnd(float interval);

    v3d position(float t) const { return at(t).positionAt(held(t)); }
    v3d velocity(float t) const { return at(t).velocityAt(held(t)); }
    v3d endPosition() const { return position(stop); }

    // The largest value of sign * coordinate on the whole way; axis 0 is x, 1 y, 2 z
    float getLimit(float sign, int axis) const;

  private:
    float held(float t) const { return stop > 0 && t > stop ? stop : t; }
    const cRunSection& at(float t) const { return sectionAt(held(t)); }
    const cRunSection& sectionAt(float t) const;
};
