// One state of play as the match keeps it: enough to show it, to go on from it, and to play its future again.
// Bags are shared with the match: what a state predicts for its successor is the successor's own bag.
#pragma once

#include "engine/cMatchSetup.h"
#include "engine/decisions/cPlayerDecisions.h"
#include "engine/officials/cLinesman.h"
#include "engine/officials/cPhysio.h"
#include "engine/officials/cReferee.h"
#include "engine/shape/cTeam.h"
#include "engine/timeline/Info.h"
#include "engine/timeline/codes.h"
#include "engine/timeline/engineStates.h"

#include <array>
#include <optional>
#include <tuple>

// What kind of play it is, who has the ball, and what is known about it
struct PlayState {
    EngineState engineState = engineStates::NO_STATE;
    Info engineStateInfo{};
    Side teamInPlay = HOME;
    int playerOnBall = 0; // squad number, 0 for none

    auto all() const { return std::tie(engineState, engineStateInfo, teamInPlay, playerOnBall); }
};

struct cState {
    int stateCount = 0; // from 1
    float time = 0;     // engine time, as all here
    float nextStateTime = 0;
    float prevStateTime = 0;
    int currentPeriod = 0;
    PlayState now;
    PlayState next;
    PlayState prev;
    actions action = actions::NO_ACTION;
    actions prevAction = actions::NO_ACTION;
    bool isPass = false;
    bool prevIsPass = false;
    int seed = 0;                      // of the dice, after the state
    DecisionWeights weights;           // as the last man on the ball left them
    cPlayer* playerWithBall = nullptr; // who holds the ball
    Info actionInfo{};
    std::optional<cPlan> plan;
    std::optional<cPlan> planNext;
    v3d lastHoldPos;
    v3d prevBallPos;
    bool halfStart = false;
    int afterGoalmouthDeadball = 0;
    bool afterDirectFreekick = false;
    int freeKickSidekick = -1;
    std::array<cTeamState, 2> teams;
    cRefState referee;
    std::array<cLinesmanState, 2> linesmen;
    cPhysioState physio;
    cMedicState medics;
    std::array<int, 2> shootoutGoals{};

    bool liveUpdated = false; // the picture has reached it
};
