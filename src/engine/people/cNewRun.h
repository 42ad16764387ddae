// Where a figure is at any moment of the match: his way in engine time, to which every state of play adds its
// piece. Queries count from the engine clock and go on beyond the end; plans start at the clock and are added
// at the end.
#pragma once

#include "engine/people/cRun.h"
#include "engine/timeline/EngineClock.h"

struct MovePlan;

class cNewRun {
  public:
    float stop; // planned until then, in engine time

    explicit cNewRun(const EngineClock& clock, const v3d& pos = {}, float stopTime = 0)
        : stop(stopTime), clock(&clock), sections{{stopTime, pos, {}, {}}} {}

    v3d position(float t) const;
    v3d velocity(float t) const;

    void addSection(float length, const v3d& pos, const v3d& vel, const v3d& acc = {}); // on the ground
    void addInsideWalls(float length, const v3d& pos, const v3d& vel, const v3d& acc);  // the same, but held
    int sectionsCount() const { return static_cast<int>(sections.size() - forgotten); }
    const v3d& sectionVel(int index) const { return sections[forgotten + index].vel; }

    // Each plans a way from where he is now, and tells how long it takes
    float moveTo(const v3d& to, float topSpeed, float acc);
    float moveToX(const v3d& to, float endSpeed, float maxSpeed, float acc); // arrives at that speed
    float moveToTime(const v3d& to, float t, float acc);
    float withdrawFromPos(float speed); // into the tunnel, where he waits
    void standStill(float t);
    void teleport(const v3d& pos, const v3d& vel, float t);

    bool chopStart(float time); // forgets what ended before that time; true when there was something
    void chopEnd(float time);   // forgets what starts at that time or later
    // Ends at that time, which the clock must show: what was planned beyond is cut, what is missing goes on
    // straight
    bool syncToLiveTime(float liveTime);

  private:
    const EngineClock* clock;
    std::vector<cRunSection> sections; // by engine time; never empty
    std::size_t forgotten = 0;         // so many at the front wait for their removal

    const cRunSection& sectionAt(float engineTime) const;
    void add(const MovePlan& plan, const v3d& from, const v3d& vel);
};
