// One look at the pitch that many decisions share: where everybody is now, at a moment within the state, and
// at its end, and how far each is from each other.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/timeline/Side.h"

#include <array>
#include <vector>

class cMatch;
class cPlayer;
class cTeam;

struct cMatchGatheredPlayerData {
    v3d stateStartPos;
    v3d stateIntervalPos;
    v3d stateEndPos;
    std::array<float, 11> distancesToOpposition{}; // at the end, by cPlayer::quickTeamPos; 0 for nobody
    std::array<float, 11> distancesToTeammates{};
};

struct cMatchGatheredTeamData {
    float closestTeammateAtInterval = 0; // from the player on the ball; 0 for none, as the next two
    float closestOppositionAtInterval = 0;
    float closestMidfielderDistanceToPoB = 0;
    cPlayer* closestMidfielderToPoB = nullptr;
    cPlayer* closestPlayerToPoB = nullptr;
    std::array<cMatchGatheredPlayerData, 11> playerData; // by cPlayer::quickTeamPos
};

struct cMatchGatheredData {
    float madeAt = 0; // engine time of the state that looked
    v3d ballStartPos;
    v3d ballIntervalPos;
    v3d ballEndPos;
    cTeam* attackingTeam = nullptr;
    std::array<cMatchGatheredTeamData, 2> teams; // by side

    const cMatchGatheredTeamData& GetTeamData(const cTeam& team) const;
    const cMatchGatheredPlayerData& of(const cPlayer& player) const;

    void PopulateMatchData(cMatch& match, float matchTime);

  private:
    void measureDistances(cMatch& match, Side side);
};
