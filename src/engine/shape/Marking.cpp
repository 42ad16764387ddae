// Who follows whom: in open play every defender picks from the attackers near his place; at dead balls the
// most dangerous attackers are given markers.
#include "engine/cGameutil.h"
#include "engine/shape/ShapeMath.h"
#include "engine/team/FormationParameters.h"
#include "engine/timeline/cMatch.h"

#include <cmath>
#include <limits>

using namespace shape;
using enum Tactics::TacticalPos;

namespace {

// Whom a defender looks at, by his line and by how high the side presses
struct Watch {
    float radius;
    float threat; // at least so dangerous
    float reach;  // not farther ahead of him
};

Watch watchOf(const cPlayer& player, int pressing) {
    constexpr std::array<Watch, 4> forwards{{{8, 0.1f, 8}, {6, 0.2f, 7}, {8, 0.1f, 8}, {10, 0, 10}}};
    constexpr std::array<Watch, 4> backs{{{10, 0.15f, 6}, {10, 0.2f, 5}, {10, 0.15f, 6}, {10, 0.1f, 7}}};
    constexpr std::array<Watch, 4> midfield{
        {{12, 0.175f, 8}, {10, 0.25f, 7}, {12, 0.175f, 8}, {15, 0.1f, 9}}};
    switch (player.currentTacticalPos) {
    case AM:
    case AMLR:
    case FC:
    case FLR:
        return forwards[pressing];
    case DLR:
    case DM:
        return backs[pressing];
    case DC:
        return {10, 0.5f, 5};
    default:
        return midfield[pressing];
    }
}

struct Goalside {
    cTeam& side;
    cMatch& match = side.match;
    float direction = static_cast<float>(side.goalDirection);

    bool isThreat(const v3d& from, const cPlayer& attacker, const Watch& watch) const;
    void collect(cPlayer& defender) const;
    void place(cPlayer& marker) const;
};

bool Goalside::isThreat(const v3d& from, const cPlayer& attacker, const Watch& watch) const {
    constexpr float highFrontline = 67, nearHalfway = 5, dangerousCarrier = 0.8f, share = 0.4f;
    if (cFormationConstants::POS_FC_FLR.contains(attacker.currentTacticalPos)
        && side.otherTeam->formationReport.formationEdges.frontline < highFrontline
        && attacker.stateEndPosition.x * direction < nearHalfway)
        return true;
    const bool hasBall =
        &attacker == match.playerWithBall
        || (attacker.playerNum == match.playerOnBall && attacker.team.homeAway == match.teamInPlay);
    if (hasBall && attacker.threat <= dangerousCarrier) return false;
    const float depth = attacker.startPosition.x * direction + HALF_LENGTH;
    const v3d way = v3d::Lerp(attacker.startPosition, attacker.stateEndPosition, share);
    return attacker.threat > watch.threat && depth > side.formationReport.formationEdges.backline - 2
           && (way.x - from.x) * direction < watch.reach;
}

void Goalside::collect(cPlayer& defender) const {
    constexpr float share = 0.4f;
    const v3d base = defender.formationPosBaseShape.value_or(defender.startPosition);
    const v3d from = v3d::Lerp(defender.startPosition, base, share);
    const Watch watch = watchOf(defender, side.currentStateTactics.inst.pressingid);
    for (cPlayer* attacker : side.otherTeam->GetPlayersInCircleQuick(from, watch.radius, -1, false)) {
        if (!isThreat(from, *attacker, watch)) continue;
        cPlayer::FormationMarking pair{
            .player = attacker,
            .distanceToRun = v3d::dist(defender.stateEndPosition, attacker->stateEndPosition),
            .distanceToFormation = v3d::dist(base, attacker->stateEndPosition),
            .distanceToStart = v3d::dist(defender.startPosition, attacker->startPosition),
            .priority =
                Tactics::GetMarkingPosPriority(defender.currentTacticalPos, attacker->currentTacticalPos)};
        defender.currentFormationData.markingOptions.push_back(pair);
        pair.player = &defender;
        attacker->currentFormationData.markingOptions.push_back(pair);
    }
}

void Goalside::place(cPlayer& marker) const {
    constexpr float tight = 1.5f, loose = 2, follows = 0.3f, behindLine = 1, orderedTight = 0.4f;
    cPlayer::FormationOffsetData& data = marker.currentFormationData;
    const cPlayer& target = *data.formationActionTargetPlayer;
    v2d& place = side.formationReport.formationPositions[marker.teamPos - 1];
    const bool isTight = target.markingRequirement == cPlayer::MarkingType::TIGHT
                         || (side.inst.tightmarking && target.threat > orderedTight);
    const v3d toGoal = cPlaces::goal[side.dirIndex] - target.stateEndPosition;
    const v3d spot = side.pitchPos(target.stateEndPosition + v3d::normScale(toGoal, isTight ? tight : loose));
    const float share = isTight ? 1 : follows;
    place = {lerp(place.x, spot.x, share), lerp(place.y, spot.y, share)};
    const float line = side.formationReport.formationEdges.backline - behindLine - HALF_LENGTH;
    if (cFormationConstants::POS_DC_DLR_DM_DMLR.contains(marker.currentTacticalPos))
        place.x = std::max(place.x, line);
    data.formationAction = formationActions::MARKING;
    const v2d noise = marker.RandomPointInCircle(3.8f, 0.3f, 5, 6);
    const float skill = marker.attributes.marking;
    place = place + v2d{lerp(noise.x, 0, skill), lerp(noise.y, 0, skill)};
}

} // namespace

void cTeam::StayGoalside() {
    const Goalside rules{*this};
    const auto marks = [](const cPlayer& player) {
        return !player.isKeeper()
               && player.currentFormationData.formationAction != formationActions::PRESSURE_POB;
    };
    for (const auto& [position, player] : teamPos) {
        if (marks(*player)) rules.collect(*player);
    }
    closestMarkerSearches = 0;
    for (const auto& [position, attacker] : otherTeam->teamPos) {
        if (position > 1) FindClosestMarkingPlayer(*attacker, true);
    }
    for (const auto& [position, player] : teamPos) {
        if (marks(*player) && player->currentFormationData.formationActionTargetPlayer) rules.place(*player);
    }
}

// A nearer or more important attacker takes a marker away from another one, who then looks again.
cPlayer* cTeam::FindClosestMarkingPlayer(cPlayer& playerToMark, bool firstPass) {
    using namespace FormationParameters;
    constexpr int mostSearches = 24;
    ++closestMarkerSearches;
    cPlayer* marker = nullptr;
    bool displaces = false;
    Tactics::PosPriority priority = Tactics::NONE;
    float score = 0;
    for (const cPlayer::FormationMarking& option : playerToMark.currentFormationData.markingOptions) {
        const float distance = option.distanceToRun * marking_dist_run
                               + option.distanceToFormation * marking_dist_formation
                               + option.distanceToStart * marking_dist_start;
        if (score != 0 && option.priority <= priority && distance >= score) continue;
        const cPlayer::FormationOffsetData& held = option.player->currentFormationData;
        const bool isFree = !held.formationActionTargetPlayer;
        if (!isFree && distance >= held.markingDistanceScore && option.priority <= held.markingPriority)
            continue;
        marker = option.player;
        displaces = !isFree;
        priority = option.priority;
        score = distance;
    }
    if (!marker) return nullptr;
    cPlayer::FormationOffsetData& data = marker->currentFormationData;
    cPlayer* displaced = displaces ? data.formationActionTargetPlayer : nullptr;
    data.markingDistanceScore = score;
    data.markingPriority = priority;
    data.formationActionTargetPlayer = &playerToMark;
    if (displaced && displaced != &playerToMark && closestMarkerSearches <= mostSearches)
        FindClosestMarkingPlayer(*displaced, firstPass);
    return marker;
}

// --- Around dead balls

namespace {

bool isFreeToMark(cPlayer& player) {
    return !player.isKeeper() && (!player.hasRun() || player.runFromFormation);
}

struct Danger {
    cPlayer* attacker;
    float score;
};

constexpr std::array BY_GOAL{0.0f, 1.0f, 5.0f, 1.0f, 10.0f, 0.8f, 20.0f, 0.5f, 100.0f, 0.0f};
constexpr std::array BY_CARRIER{0.0f, 1.0f, 15.0f, 1.0f, 20.0f, 0.8f, 30.0f, 0.4f, 100.0f, 0.0f};

std::vector<Danger> rankAttackers(cTeam& side, const v3d& reference, const cPlayer* carrier, Side nextInPlay,
                                  float time, bool freekick) {
    constexpr float ownHalf = -10, unguarded = 0.5f, hasBall = 1, worthIt = 0.92f;
    const auto direction = static_cast<float>(side.goalDirection);
    std::vector<Danger> dangers;
    for (const auto& [num, attacker] : side.otherTeam->players) {
        const bool isCarrier = attacker == carrier;
        if ((freekick && isCarrier) || attacker->isKeeper() || num == side.match.freeKickSidekick) continue;
        const v3d pos = attacker->getPosition(time);
        if (pos.x * direction > ownHalf) continue;
        float score = cGameutil::scoreFromArray(v3d::distXY(pos, {-53 * direction, 0, 0}), BY_GOAL);
        if (attacker->blockerNum == 0) score += unguarded;
        if (isCarrier) score += hasBall;
        if (nextInPlay == side.otherTeam->homeAway)
            score += cGameutil::scoreFromArray(v3d::distXY(pos, reference), BY_CARRIER);
        if (score > worthIt) dangers.push_back({attacker, score});
    }
    std::ranges::stable_sort(dangers, {}, &Danger::score);
    std::ranges::reverse(dangers);
    return dangers;
}

void sendMarker(cPlayer& marker, const v3d& target, float speed, float time) {
    marker.removeRun();
    const float duration = marker.move(target, 1, speed, 0);
    if (duration > 0 && duration < time) marker.run.scale(time / duration);
}

} // namespace

void cTeam::markPlayers(float time, bool freekick) {
    constexpr float ahead = 0.5f;
    const Side nextInPlay = match.nextTeamInPlay;
    if (nextInPlay == NO_SIDE) {
        match.nextTeamInPlay = match.teamInPlay;
        match.nextPlayerOnBall = match.playerOnBall;
    }
    cPlayer* carrier = match.team(match.nextTeamInPlay).players.find(match.nextPlayerOnBall);
    const v3d reference = carrier ? carrier->getPosition(time) : match.ball.getPosition(0);
    const FormationPoints places = formationToPos(pitchPos(reference), nextInPlay, 0);
    for (const Danger& danger : rankAttackers(*this, reference, carrier, nextInPlay, time, freekick)) {
        v3d target = danger.attacker->getPosition(time) + danger.attacker->getVelocity(time) * ahead;
        const std::vector<cNearest> markers = getMarkers(*danger.attacker, target, freekick);
        if (markers.empty()) continue;
        cPlayer& marker = *markers.front().player;
        if (marker.type == defender && !freekick)
            target.x = places[marker.teamPos - 1].x * static_cast<float>(goalDirection);
        constexpr float wall = cMatchSetup::dimensions.wall;
        if (freekick && tooCloseToDeadBall(wall, reference, target))
            target = reference + v3d::normScale(target - reference, wall);
        sendMarker(marker, target, marker.maxSpeed(true) * (0.8f + 0.2f * marker.attributes.marking), time);
    }
}

std::vector<cNearest> cTeam::getMarkers(cPlayer& attacker, const v3d& point, bool freekick) {
    constexpr float nearHisPlace = 20;
    const float worst = freekick ? 100 : 10;
    std::vector<cNearest> markers;
    for (const auto& [num, player] : players) {
        const bool isFree =
            isFreeToMark(*player) || (!player->isKeeper() && player->getIndyType(0) == indyTypes::OCCUPIED);
        const v3d pos = player->getPosition(0);
        if (!isFree || v3d::dist(pos, player->lastFormationFromBallPos) > nearHisPlace) continue;
        markers.push_back({player, player->getInterceptPointTime(point, 0)
                                       + 0.5f * v3d::dist(pos, attacker.getPosition(0))});
    }
    std::ranges::stable_sort(markers, {}, &cNearest::dist);
    while (markers.size() > 2 && markers.back().dist > worst) markers.pop_back();
    return markers;
}

float cTeam::fixEncroachment(const v3d& ball, float minDist, std::string_view type) {
    constexpr float outside = 0.5f;
    constexpr float frontLine = HALF_LENGTH - cPitch::PENALTY_AREA_LENGTH;
    float longest = 0;
    for (const auto& [num, player] : players) {
        if (!isFreeToMark(*player) || player->isOnGround(0)) continue;
        v3d pos = player->run.endPosition();
        bool moves = false;
        if (type == "pen" && std::abs(pos.x) > frontLine
            && std::abs(pos.y) < cPitch::PENALTY_AREA_HALF_WIDTH) {
            pos.x = signOf(pos.x) * (frontLine - outside);
            moves = true;
        }
        if (tooCloseToDeadBall(minDist, ball, pos)) {
            v3d away = v3d::normScale(v3d::flattenZ(pos - ball), minDist);
            if (std::abs(ball.x + away.x) > HALF_LENGTH) away.x = -away.x;
            if (std::abs(ball.y + away.y) > cSoccerEngine::pitchHalfWidth) away.y = -away.y;
            pos = v3d::flattenZ(ball) + away;
            moves = true;
        }
        if (!moves) continue;
        player->removeRun();
        const float pace = cRun::randSpeed(match.rand, "jog");
        longest = std::max(longest, player->move(pos, 1, pace, 0));
    }
    return longest;
}

void cTeam::fixDeepDefenders(const v3d& kickPos, float time) {
    constexpr float tooDeep = 8, share = 0.25f;
    const auto direction = static_cast<float>(goalDirection);
    const v3d line = otherTeam->getFreeKickLineStart(kickPos);
    for (const auto& [num, player] : players) {
        if (!isFreeToMark(*player)) continue;
        const v3d pos = player->getPosition(time);
        if ((line.x - pos.x) * direction <= tooDeep) continue;
        const float pace = cRun::randSpeed(match.rand, "jog");
        player->removeRun();
        player->move(line + (pos - line) * share, 1, pace, 0);
    }
}
