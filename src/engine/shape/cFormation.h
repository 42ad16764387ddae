// A side's shape as numbers. Points of a formation and all lines are measured from the side's own corner: x
// from its goal line (0 to 104), y from the touchline on its right (0 to 78). The side frame has its origin
// at the centre spot, and every side attacks +x in it.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/timeline/Side.h"

#include <array>
#include <optional>
#include <vector>

class cPlayer;
class cTeam;

using FormationPoints = std::array<v2d, 11>; // by team position - 1; the first is the keeper

namespace cFormation {

// How the players should take up their places
struct cFormationOptions {
    float jiggleDist = 0;             // up to so far from the ball places are shaken a little; 0: everywhere
    float pullScale = 0;              // how much the ball draws them, 0 to 1
    float biasMod = 0;                // shifts the whole shape
    bool destOffside = false;         // stays onside of where the opponents will be, not of where they are
    float maxTime = 0;                // shorter runs are stretched to it
    float speed = 0;                  // not 0: paces by distance instead of top speed
    std::vector<int> playersToIgnore; // team positions
    std::optional<cRange> pause;      // slow down, wait so long, then run
    bool throwin = false;             // nobody keeps away from the man on the ball
    bool freeKick = false;            // the opponents' box draws them, not the ball
};

// What a handler asks of both sides at the end of a state; see cTeam::formationsToBallPos
struct cFormationParams {
    bool isSet = false;
    cTeam* team = nullptr;
    float time = 0; // for the runs
    v3d ballPos;    // around which they stand
    Side teamInPlay = HOME;
    float attackBias = 0;
    float defenceBias = 0;

    void Reset() { isSet = false; }
    void Set(cTeam& side, float seconds, const v3d& ball, Side inPlay, float attack = 0, float defence = 0) {
        *this = {true, &side, seconds, ball, inPlay, attack, defence};
    }
};

struct cFormationEdges {
    float backline = 0;
    float frontline = 0;
    float wideL = 0; // the edge far from y = 0
    float wideR = 0;
};

struct FormationReport {
    cFormationEdges formationEdges;
    float defensiveSqueeze = 0; // 0 to 1, as the others: how close the centre-backs stand
    bool defendersSprint = false;
    float midfieldSqueeze = 0;            // how far the central midfielders drop
    float midfieldPush = 0;               // how far midfielders step up
    float midfieldSway = 0;               // -1 to 1, towards the ball's side
    float forwardPush = 0;                // how far wide players advance
    float forwardsTrackback = 0;          // how far attackers drop
    FormationPoints formationPositions{}; // side frame
};

struct FormationLines { // how many players stand in each line
    int DMC = 0;
    int DMLR = 0;
    int forwards = 0;
    int attackingMidfielders = 0;
    int midfielders = 0;
    int defensiveMidfielders = 0;
    int defenders = 0;
};

// CalculateFormations.cpp: both sides' shapes around the ball, once for each state
void CalculateFormations(cTeam& attackers, cTeam& defenders, const v3d& ball);

// FormationCycle.cpp: one player's place, and his run there
v3d CalculateFormationPosition(cPlayer& player, const v3d& ballInSideFrame, const cFormationOptions& options);
void CalculateKeeperFormationPosition(cPlayer& keeper, const v3d& ballInSideFrame);
float MakeFormationRun(cPlayer& player, const v3d& ballInSideFrame,
                       const cFormationOptions& options); // until when
} // namespace cFormation
