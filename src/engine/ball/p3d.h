// One flight of the ball. Nothing is integrated: when it is kicked, its whole future is worked out once as a
// few curves (flights, bounces, nets, walls, the last roll), and any moment of it follows from the curve in
// force.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/meConst.h"
#include "engine/timeline/EngineClock.h"

#include <array>
#include <optional>
#include <vector>

class cBall;
class cPerson;
struct FlightContact;

struct cCurveSection {
    float t = 0; // start, seconds after the kick
    v3d pos;
    v3d vel;
    v3d force; // constant acceleration

    float maxHeight() const; // how much higher the ball rises from here
    bool rolls() const { return pos.z == 0 && vel.z == 0 && force.z <= 0; }
};

// Where a sampled flight first meets a line or the frame of a goal
struct cCollisionInfo {
    enum Line { GOAL_LINE, TOUCHLINE, GOAL };
    struct Boundary {
        Line line = GOAL_LINE;
        int side = 0; // 1: the one at positive x or y
    };

    float t = 0;
    v3d pPos; // the ball there
    v3d pVel; // at a line; after the rebound from a post
    bool hitBoundary = false;
    Boundary boundaryInfo;
    int postIndex = -1; // meConst::KEY_posts...
    v3d p1;             // at a line: the crossing, and the sample after it
    v3d p2;
    v3d vel; // before the rebound
};

class p3d {
  public:
    static constexpr float pcsPostY = 3.66f;
    static constexpr float pcsPostZ = 2.44f;
    static constexpr v3d GRAVITY{0, 0, -meConst::BALL_GRAVITY};

    v3d kickPosition;
    v3d kickVelocity;
    v3d kickForce;
    float friction = meConst::BALL_FRICTION;
    float airFriction = meConst::BALL_AIR_FRICTION;
    float mass = meConst::BALL_MASS;
    std::array<float, 2> bounceRatios{
        0.5f, 0.9f};           // what a bounce leaves of the speed upwards, and along the ground
    float t;                   // engine time of the kick
    cPerson* player = nullptr; // who holds the ball meanwhile

    explicit p3d(const EngineClock& clock, v3d pos = {}, v3d vel = {}, const v3d& force = GRAVITY);

    void addForce(const v3d& force) { kickForce += force; } // curl, until the first bounce
    // Works the future out. Nets and walls count only when asked for, or when the ball starts at a line and
    // leaves.
    void preCalcSections(bool checkGoal, bool checkSides);
    bool hasSections() const { return count > 0; }
    bool passesWalls() const; // worked out without them
    int numSections() const { return count; }
    const cCurveSection& section(int index) const { return sections[index]; }

    // Times are offsets from the engine clock
    v3d position(float time) const;
    v3d velocity(float time) const;
    float maxHeight() const; // of the kick, above its start
    float maxHeight(float time) const;

    // Samples the flight into the ball's posList; ends with the first sample off the pitch
    void genPoints(cBall& ball, float interval, float timeStep, bool ignoreSideline = false) const;
    // Which samples are low enough to be played
    static std::vector<int> prunePoints(const cBall& ball, int steps, bool ignoreSideline = false);
    // What the samples meet first, from one of them on. The ball must be on this flight already; the sample
    // before a line is moved onto it.
    static std::optional<cCollisionInfo> collidePoints(cBall& ball, int steps, bool checkPosts,
                                                       float timeStep, float baseTime, int first = 1);

  private:
    friend class FlightSampler;
    static constexpr int MAX_BOUNCES = 5; // then it rolls

    const EngineClock* clock;
    std::array<cCurveSection, MAX_BOUNCES + 2> sections;
    int count = 0;

    cCurveSection start() const { return {0, kickPosition, kickVelocity, kickForce}; }
    const cCurveSection& useSectionAtTime(float time) const;
    v3d positionOn(const cCurveSection& section, float time) const;
    v3d velocityOn(const cCurveSection& section, float time) const;
    v3d pointOn(const cCurveSection& section, float time,
                float reach) const; // reach: the time, less the drag
    float durationOf(const cCurveSection& section) const;
    void endAtWall(cCurveSection& lastRoll) const;
    bool entersGoal(const cCurveSection& from, float duration, const v3d& end) const;
    float timeOf(const FlightContact& contact, const cCurveSection& from, float duration) const;
    v3d bounced(const v3d& vel) const;
};

// The places of a flight one step after the other, from its kick on, for whoever may stop early
class FlightSampler {
  public:
    FlightSampler(const p3d& flight, float timeStep);
    v3d next();

  private:
    const p3d& flight;
    float timeStep;
    float time;
    cCurveSection section;
    int following = 0; // the section after that
    double rate = 0;
    double left = 0; // of the speed since the section's start, and after each step
    double leftEachStep = 0;

    void enterSection();
};
