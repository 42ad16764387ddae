// What the sounds of a match go by: the state of play that the picture has just reached.
#pragma once

#include "engine/timeline/Info.h"
#include "engine/timeline/codes.h"
#include "engine/timeline/engineStates.h"

struct cSoundData {
    EngineState engineState = engineStates::NO_STATE;
    EngineState prevEngineState = engineStates::NO_STATE;
    actions action = actions::NO_ACTION;
    Side teamInPlay = NO_SIDE;
    Info engineStateInfo;
    v3d ballStartPos; // on the ground
    v3d ballEndPos;
    float startTime = -1; // engine time; -1: nothing has happened yet
    float endTime = 0;
    bool forcedByReplay = false; // to be heard once more
};
