// A side's line-up with its instructions. The career's tactics screens and the match engine share this
// record.
#pragma once

#include "core/Numbers.h"
#include "platform/Fields.h"

#include <array>

struct cInstructions {
    byte formationid = 0;
    byte attackingstyle = 1; // mixed, both flanks, left, right, middle
    bool counterattack = false;
    bool menbehindball = false;
    byte width = 2;          // narrow, normal, wide
    byte mentality = 3;      // very defensive to very attacking
    byte passingstyleid = 2; // short, mixed, direct, long ball
    bool playoffside = false;
    byte pressingid = 2;    // own area, own half, all over
    byte tacklingstyle = 1; // normal, hard, aggressive
    byte tempoid = 2;       // slow, normal, fast
    bool tightmarking = false;
    bool useplaymaker = false;
    bool usetargetman = false;
    std::array<int, 11> plyrinst{};    // the role that was chosen for the slot, while it waits; 0 for none
    std::array<int, 11> playerRoles{}; // an index into the roles that the slot's position offers
    byte attforwards = 3;              // mixed, work into the box, shoot on sight
    byte attmidfielders = 3;           // mixed, through balls, run at the defence
    byte attwingers = 3;               // mixed, overlapping runs, early crosses, work into the box
    byte backline = 2;                 // deep, normal, very high
    byte creativity = 2;               // disciplined, normal, adventurous

    // Duties belong to a slot of the line-up: whoever stands there has them
    byte captain = 7;
    byte penaltytaker = 7;
    byte deadballtakerleft = 7, deadballtakerright = 7;
    byte cornertakerleft = 7, cornertakerright = 7;
    FIELDS(formationid, attackingstyle, counterattack, menbehindball, width, mentality, passingstyleid,
           playoffside, pressingid, tacklingstyle, tempoid, tightmarking, useplaymaker, usetargetman,
           plyrinst, playerRoles, attforwards, attmidfielders, attwingers, backline, creativity, captain,
           penaltytaker, deadballtakerleft, deadballtakerright, cornertakerleft, cornertakerright)

    bool operator==(const cInstructions&) const = default;
};

struct cTactics {
    cInstructions inst;
    std::array<int, 18>
        lineUp{};   // player ids: 11 starters in formation order, 7 substitutes; 0 is an empty slot
    float time = 0; // of the match, from which it is in force
    bool pending = false;
    FIELDS(inst, lineUp, time, pending)
};
