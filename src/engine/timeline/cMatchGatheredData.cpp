#include "engine/timeline/cMatchGatheredData.h"

#include "engine/timeline/cMatch.h"

namespace {

void keepNearer(cPlayer& player, float distance, float& nearest, cPlayer** who) {
    if (nearest != 0 && distance >= nearest) return;
    nearest = distance;
    if (who) *who = &player;
}

} // namespace

const cMatchGatheredTeamData& cMatchGatheredData::GetTeamData(const cTeam& team) const {
    return teams[team.homeAway];
}

const cMatchGatheredPlayerData& cMatchGatheredData::of(const cPlayer& player) const {
    return teams[player.team.homeAway].playerData[player.quickTeamPos];
}

void cMatchGatheredData::PopulateMatchData(cMatch& match, float matchTime) {
    const float interval = matchTime - match.simTime;
    const float length = match.nextStateTime - match.simTime;
    madeAt = match.simTime;
    ballStartPos = match.ball.getPosition(0);
    ballIntervalPos = match.ball.getPosition(interval);
    ballEndPos = match.ball.getPosition(length);
    attackingTeam = match.attackers;
    for (const Side side : bothSides) {
        teams[side] = {};
        for (const auto& [position, player] : match.team(side).teamPos) {
            cMatchGatheredPlayerData& data = teams[side].playerData[player->quickTeamPos];
            data.stateStartPos = player->getPosition(0);
            data.stateIntervalPos = player->getPosition(interval);
            data.stateEndPos = player->getPosition(length);
        }
    }
    for (const Side side : bothSides) measureDistances(match, side);
}

void cMatchGatheredData::measureDistances(cMatch& match, Side side) {
    cMatchGatheredTeamData& data = teams[side];
    const cTeam& own = match.team(side);
    for (const auto& [position, player] : own.teamPos) {
        const bool isOnBall = match.currentlyPlayerWithBall && match.playerWithBall == player;
        cMatchGatheredPlayerData& from = data.playerData[player->quickTeamPos];
        for (const auto& [matePosition, mate] : own.teamPos) {
            if (mate == player) continue;
            const v3d& to = data.playerData[mate->quickTeamPos].stateEndPos;
            const float distance = v3d::dist(from.stateEndPos, to);
            from.distancesToTeammates[mate->quickTeamPos] = distance;
            if (!isOnBall) continue;
            keepNearer(*mate, distance, data.closestTeammateAtInterval, &data.closestPlayerToPoB);
            if (mate->CurrentlyIsOneOfTheseTacticalPos(cFormationConstants::POS_DM_DMLR_MC_MLR))
                keepNearer(*mate, distance, data.closestMidfielderDistanceToPoB,
                           &data.closestMidfielderToPoB);
        }
        for (const auto& [otherPosition, opponent] : own.otherTeam->teamPos) {
            const v3d& to = teams[otherTeam(side)].playerData[opponent->quickTeamPos].stateEndPos;
            const float distance = v3d::dist(from.stateEndPos, to);
            from.distancesToOpposition[opponent->quickTeamPos] = distance;
            if (isOnBall) keepNearer(*opponent, distance, data.closestOppositionAtInterval, nullptr);
        }
    }
}
