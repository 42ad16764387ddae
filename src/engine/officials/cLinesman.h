// One of the two linesmen: he keeps level with the last defenders of his half. The flag follows what has been
// decided.
#pragma once

#include "engine/people/cPerson.h"
#include "engine/timeline/codes.h"

#include <optional>

class cMatch;

struct cLinesmanState {
    linesmanStates linesmanState = linesmanStates::NONE;
};

class cLinesman : public cPerson {
  public:
    enum PatrolArea { TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT }; // top: y = -40.5; left: x below 0

    cMatch& match;
    const bool isOnLeftOfPitch;
    PatrolArea currentPatrol = TOP_LEFT;
    cTeam* patrolTeam = nullptr; // who defends his half
    linesmanStates lineState = linesmanStates::NONE;

    cLinesman(cMatch& match, bool isOnLeftOfPitch);

    void initState();
    cLinesmanState saveState() const { return {lineState}; }
    void loadState(const cLinesmanState& state) { lineState = state.linesmanState; }
    void update(float liveTime, const cPersonEvent& event) override;
    void alert(alerts type, float liveTime) override;

    // Each moves him and tells when he thinks again
    float linesmanRunState();
    std::optional<v3d> raiseFlag(); // level with an offside in his half; none: there is none
    float followPlay();
    float MoveToThrowInLocation();
    float runToLinePos(const v3d& point, float distance);
    bool CheckIfNeededForThrow();

    cTeam* GetTeamToFollow(); // sets his patrol
    v3d getLastManPos(cTeam& side, float timeOffset);
    v3d getKickoffPosition() const { return {0, GetLinesmanYPosition(), 0}; }
    float GetLinesmanYPosition() const { return currentPatrol <= TOP_RIGHT ? -40.5f : 40.5f; }
};
