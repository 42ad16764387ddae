// What the computer knows and decides about a side while a match runs. A slot is a place in the line-up, 0 to
// 17; a squad index is a player's place in the list with which his side came to the match.
#pragma once

#include "core/Numbers.h"

#include <array>

struct PlayerOffInfo {
    int plyoff = 0; // squad index
    int time = 0;   // minute
};

// Instructions as both records hold them; takers are slots.
struct SideInstructions {
    std::array<int, 18> plyix{}; // slot -> squad index
    std::array<int, 11> plyrinst{};
    std::array<int, 11> playerRoles{};
    int formationid = 0;
    byte captain = 0, penaltytaker = 0;
    byte deadballtakerleft = 0, deadballtakerright = 0;
    byte cornertakerleft = 0, cornertakerright = 0;
    byte playmaker = 0, targetman = 0;
    byte tacklingstyle = 0, mentality = 0, passingstyleid = 0, attackingstyle = 0, tempoid = 0,
         pressingid = 0;
    bool counterattack = false, menbehindball = false, tightmarking = false;
    bool playoffside = false, useplaymaker = false, usetargetman = false;
    byte width = 0, backline = 0, creativity = 0;
    byte attforwards = 0, attmidfielders = 0, attwingers = 0;
};

// How the side stands.
struct TacticInfo : SideInstructions {
    TacticInfo() {
        tacklingstyle = 1;
        mentality = 3;
        passingstyleid = 2;
        attackingstyle = 1;
        tempoid = 2;
        pressingid = 2;
    }
    std::array<int, 18> fitness{}; // by slot
    int numsubsmade = 0;
    std::array<int, 3> subsmade{}; // squad indexes of the players taken off
    int numinj = 0;
    std::array<PlayerOffInfo, 12> injinfo;
    int numreds = 0;
    std::array<PlayerOffInfo, 12> redinfo;
    int numreds_opp = 0;
};

// What it should do.
struct TacticAction : SideInstructions {};
