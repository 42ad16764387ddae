// A challenge that the referee has still to judge.
#pragma once

#include "engine/timeline/codes.h"

class cPlayer;

struct cFoul {
    cPlayer* tackledPlayer = nullptr; // who lost the ball
    cPlayer* tackler = nullptr;
    tackleTypes type = tackleTypes::NONE;
};
