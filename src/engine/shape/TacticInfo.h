// What the computer knows and decides about a side while a match runs. A slot is a place in the line-up, 0 to
// 17; a squad index is a player's place in the list with which his side came to the match.
#pragma once

#include "engine/team/cTactics.h"
#include "platform/Fields.h"

#include <array>

struct PlayerOffInfo {
    int plyoff = 0; // squad index
    int time = 0;   // minute
    FIELDS(plyoff, time)
};

// How the side stands.
struct TacticInfo : cInstructions {
    std::array<int, 18> plyix{};   // slot -> squad index
    std::array<int, 18> fitness{}; // by slot
    int numsubsmade = 0;
    std::array<int, 3> subsmade{}; // squad indexes of the players taken off
    int numinj = 0;
    std::array<PlayerOffInfo, 12> injinfo;
    int numreds = 0;
    std::array<PlayerOffInfo, 12> redinfo;
    int numreds_opp = 0;
    MORE_FIELDS(cInstructions, plyix, fitness, numsubsmade, subsmade, numinj, injinfo, numreds, redinfo,
                numreds_opp)
};

// What it should do.
struct TacticAction : cInstructions {
    std::array<int, 18> plyix{}; // slot -> squad index
    MORE_FIELDS(cInstructions, plyix)
};
