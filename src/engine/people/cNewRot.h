// Where a figure looks at any moment of the match: the counterpart of cNewRun.
#pragma once

#include "engine/people/cRot.h"
#include "engine/timeline/EngineClock.h"

class cNewRot {
  public:
    float stop; // planned until then, in engine time
    int flag = 0;

    explicit cNewRot(const EngineClock& clock, float angle = 0, float stopTime = 0)
        : stop(stopTime), clock(&clock), sections{{stopTime, angle, 0, 0}} {}

    float angle(float t) const;
    float angvel(float t) const;

    void addSection(float length, float ang, float vel, float acc);
    void constRot(float ang, float vel, float interval) { addSection(interval, ang, vel, 0); }
    float moveToTime(float ang1, float t, float dir, float acc);
    float moveTo(float ang1, float v1, float dir, float vMax, float acc);

    void chopStart(float time); // forgets what ended before that time
    void chopEnd(float time);
    bool syncToLiveTime(float liveTime); // as of a run

  private:
    const EngineClock* clock;
    std::vector<cRotSection> sections; // by engine time; never empty

    const cRotSection& sectionAt(float engineTime) const;
    float add(const cRot& plan);
};
