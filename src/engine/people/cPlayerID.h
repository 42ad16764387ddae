// Names a player of either side.
#pragma once

#include "engine/timeline/Side.h"

struct cPlayerID {
    int playerNum = 0; // his place in the squad, from 1
    Side team = NO_SIDE;

    friend bool operator==(const cPlayerID&, const cPlayerID&) = default;
};
