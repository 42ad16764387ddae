// The referee: where he runs, what he shows, and how much time he adds. His judgement of a challenge is in
// FoulCheck.cpp.
#pragma once

#include "engine/people/cPerson.h"
#include "engine/timeline/Side.h"
#include "engine/timeline/codes.h"
#include "engine/timeline/engineStates.h"

#include <array>
#include <vector>

class cMatch;

struct cStoppage {
    float t = 0;          // engine time from which it counts
    float len = 0;        // seconds
    float recordedAt = 0; // engine time
};

struct cRefState {
    cPersonState personState;
    refStates refState = refStates::NONE;
};

// His verdict on a challenge
struct cFoulResult {
    enum Foul { NO_FOUL, FOUL, WARNING, YELLOW, RED };

    Foul isFoul = NO_FOUL;
    EngineState cardState = engineStates::NO_CARD;
    float dangerLevel = 0;
    refStates refState = refStates::NONE;
};

class cReferee : public cPerson {
  public:
    cMatch& match;
    refStates refState = refStates::NONE; // his posture

    explicit cReferee(cMatch& match);

    void initState();
    cRefState saveState() const;
    void loadState(const cRefState& state);
    void update(float liveTime, const cPersonEvent& event) override;
    void alert(alerts type, float liveTime) override;

    void takePosture(); // what the state of play asks for, wherever he runs

    // Each moves him and tells when he thinks again
    float refRunState();
    float followPlay();
    float runToFoul(const v3d& pos);
    float runToFreeKickPos();
    v3d getDiagPos(Side teamInPlay, const v3d& ball);
    v3d getPlayerApproachPos(const v3d& playerPos); // 2 m in front of him

    // Time lost, by period
    void recordStoppage(float t, float length, int period);
    float getStoppageTime(float t, int period) const;
    int getStoppageMinutes(float t, int period) const; // at most 6
    void resetStoppage();
    void invalidateFuture(float t); // what was recorded from then on

    // FoulCheck.cpp
    cFoulResult checkForFoul(tackleTypes type, cPlayer& tackled, cPlayer& tackler, float time,
                             int yellowCards);

  private:
    std::array<std::vector<cStoppage>, 4> stoppages;
};
