// Where a figure looks during one state of play: pieces of constant angular acceleration, on the same time as
// his run. Angle 0 looks towards -y, pi/2 towards +x; results lie within -pi and pi.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/people/Sections.h"

#include <array>

class cRun;
class cNewRun;

struct cRotSection {
    float t = 0;
    float ang = 0;
    float vel = 0; // radians a second
    float acc = 0;

    float angleAt(float time) const;
    float angvelAt(float time) const { return vel + acc * (time - t); }
};

using Arc = std::array<float, 2>; // from the first angle, growing, to the second

class cRot {
  public:
    static constexpr float maxSpeed = 6;
    static constexpr float maxAcc = 60;

    Sections<cRotSection, 4> sections; // may be empty: he looks towards 0
    float stop = 0;                    // as of a run
    int flag = 0;                      // 1: planned for this state, nobody need turn him

    cRot() = default;
    cRot(float ang, float vel, float acc, float stopTime) : stop(stopTime) {
        sections.push_back({0, ang, vel, acc});
    }

    static cRot constRot(float ang, float vel, float stop) { return {ang, vel, 0, stop}; }
    static cRot slowToStop(float ang, float vel, float acc);
    // To an angle, which is reached with the angular velocity v1; direction 0 takes the quicker way
    static cRot moveTo(float ang, float ang1, float v0, float v1, float dir, float vMax, float acc);
    // At an angle after t seconds
    static cRot moveToTime(float ang, float ang1, float v0, float t, float dir, float acc, float maxAccel);
    // Looks where he runs
    static cRot rotFromRun(const cRun& run, float ang, float timeLimit);
    static cRot rotFromRun(const cNewRun& run, float ang); // for the next 10 seconds

    void addSection(float ang, float vel, float acc, float t, float stop);
    void combine(const cRot& next);
    // Goes on from the end: transition 1 until the spin `speed` is reached there, else within `time`
    void append(float destAng, float speed, float acc, int transition, float time, float maxAccel);
    bool chopStart(float interval);
    void chopEnd(float interval);

    float angle(float t) const;
    float angvel(float t) const;

    static float clamp(float angle); // within -pi and pi
    static float vectorToAngle(const v3d& start, const v3d& end);
    static v3d angleToVector(float angle);
    static float pitchAngle(float angle, int goalDirection); // between a side's attacking frame and the pitch

    static Arc getKickArc(float halfArc, int goalDirection); // around the way to the attacked goal
    static bool insideArc(float ang, float ang0, float ang1);
    static float clampToArc(float ang, float ang0, float ang1);
    static bool arcOverlap(float a0, float a1, float b0, float b1);
    static bool arcIntersection(Arc& a, const Arc& b); // narrows a to what both have

    // The turn by `ang`, or the long way round when the present spin makes that quicker
    static float fastest(float ang, float v0, float acc);
    static float turnTime(float ang, float ang1, float v0, float vMax, float acc, float dir);
    // To the nearer end of the arc, which is told; 0 when he looks into it
    static float turnTimeArc(float ang, float ang0, float ang1, float v0, float& targetAngle, float vMax,
                             float acc);
    static float turnDist(float ang, float v0, float t, float dir, float vMax, float acc);
    static Arc turnDistArc(float ang, float v0, float t, float vMax, float acc); // what he can face by then

  private:
    float held(float t) const { return stop > 0 && t > stop ? stop : t; }
    const cRotSection& sectionAt(float t) const;
};
