// What a player found out about a way or a turn before he decides for it.
#pragma once

#include "core/Foot.h"
#include "engine/ball/v3d.h"

class cPlayer;

// A journey that waits for its start time; -1 means at once
struct cTravel {
    float startTime = -1;
    v3d dest;
    float speed = 0;
};

struct cTurnRes {
    bool success = false;
    float targetAngle = 0;
    float time = 0;
};

// How a player meets the ball to kick, head or control it
struct cFootTurnRes {
    Foot foot = Foot::RIGHT;
    cTurnRes turn;
    v3d offsetFromBall; // where he stands
    v3d playerPos;
    v3d receiverPos;
    cPlayer* receiver = nullptr;
    float interceptTime = 0.1f;
};
