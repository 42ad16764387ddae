// What an action leads to: the next state of play.
#pragma once

#include "engine/timeline/Info.h"
#include "engine/timeline/codes.h"
#include "engine/timeline/engineStates.h"

struct cPlayResult {
    float t = 0; // seconds from now
    EngineState engineState = engineStates::NO_STATE;
    Info engineStateInfo{};
    Side teamInPlay = NO_SIDE;
    actions action = actions::NO_ACTION;
    int playerOnBall = 0; // squad number
    bool backpass = false;
    bool isPass = false; // the ball was played to a team-mate, whoever gets it
};
